import { booleanAttribute, Component, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { addIcons } from 'ionicons';
import { chevronBack } from 'ionicons/icons';
import { BackButtons } from '../../core/back-buttons';
import { Pages } from '../../core/pages';

/**
 * The title bar of a page: the way back, the title or what stands in its place with `slot="title"`, and at the ends what
 * the page puts there with `slot="start"` or `slot="end"`.
 */
@Component({
  selector: 'app-page-header',
  imports: [IonButton, IonButtons, IonHeader, IonIcon, IonTitle, IonToolbar],
  template: `
    <ion-header [class.ion-no-border]="plain()">
      <ion-toolbar>
        <ion-buttons slot="start">
          @if (backTo()) {
            <ion-button aria-label="返回" class="back" [attr.id]="backId()" (click)="leave()"
              ><ion-icon name="chevron-back"
            /></ion-button>
          }
          <div class="own"><ng-content select="[slot=start]" /></div>
        </ion-buttons>
        <div slot="end" class="own"><ng-content select="[slot=end]" /></div>
        <ion-title>
          {{ title() }}
          <div><ng-content select="[slot=title]" /></div>
        </ion-title>
      </ion-toolbar>
      <ng-content />
    </ion-header>
  `,
  styleUrl: './page-header.scss',
})
export class PageHeader {
  private readonly pages = inject(Pages);

  readonly title = input('');
  /** Where back leads when there is no page to go back to; null leaves the button out. */
  readonly backTo = input<string | null>('/tabs/index');
  /** The id of that button, where others look for it. */
  readonly backId = input<string>();
  /** Without the line below. */
  readonly plain = input(false, { transform: booleanAttribute });
  /**
   * For a page that decides itself what back does (handing something over, closing a modal): it hears of the tap by
   * `back`. What only asks first belongs to `holdsInput`, which hears of every way out.
   */
  readonly ownBack = input(false, { transform: booleanAttribute });
  readonly back = output<void>();

  constructor() {
    addIcons({ chevronBack });
    inject(BackButtons).add(
      () => this.leave(),
      () => this.ownBack(),
    );
  }

  protected leave(): void {
    if (this.ownBack()) this.back.emit();
    else void this.pages.back(this.backTo() ?? undefined);
  }
}
