/*
 * Docks up to three buttons at the foot of the page. Going home is handled here, while the talk
 * and the contacts are only reported as outputs, because the page knows which company they
 * concern.
 */
import { Component, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chatbubbleEllipsesOutline, homeOutline } from 'ionicons/icons';
import { Pages } from '../../core/pages';

/** The foot of a company's page: the way home, to a talk with the company and to its phones. */
@Component({
  selector: 'app-profile-bar',
  imports: [IonIcon],
  template: `
    <div class="dock">
      <button type="button" class="way" (click)="goHomePage()"><ion-icon name="home-outline" />首页</button>
      <button type="button" class="way" (click)="chat.emit()">
        <ion-icon name="chatbubble-ellipses-outline" />留言
      </button>
      @if (hasContacts()) {
        <button type="button" class="button full" (click)="contact.emit()">联系信息</button>
      }
    </div>
  `,
  styles: `
    .way {
      display: grid;
      flex: 1 0 0.92rem;
      justify-items: center;
      min-height: 0.8rem;
      color: var(--ink-2);
      font-size: var(--text-tiny);
    }
    ion-icon {
      font-size: 0.4rem;
    }
    .button.full {
      flex: 5;
    }
  `,
})
export class ProfileBar {
  /**
   * Without contacts the wide button is left out, and the other two share the row evenly through
   * their equal flex values.
   */
  readonly hasContacts = input(true);
  readonly chat = output<void>();
  readonly contact = output<void>();

  private readonly pages = inject(Pages);

  /**
   * Registers the two icons under the names that the template uses, such as home-outline for
   * homeOutline.
   */
  constructor() {
    addIcons({ chatbubbleEllipsesOutline, homeOutline });
  }

  protected goHomePage(): void {
    void this.pages.beginWith('/tabs/index');
  }
}
