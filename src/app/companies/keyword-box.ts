import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';

/**
 * Looks like a field, and leads to the page on which a keyword is typed. In a title bar it stands in place of the title:
 * `--ends` is the width of what is beside it.
 */
@Component({
  selector: 'button[appKeywordBox]',
  imports: [IonIcon],
  template: `
    <span [class.filled]="keyword()">
      <ion-icon name="search-outline" /><span class="ellipsis">{{ keyword() || '请输入关键字' }}</span>
    </span>
  `,
  styles: `
    :host {
      width: calc(min(100vw, 450px) - 0.88rem - var(--ends, var(--edge)));
      height: 0.88rem;
      padding: 0;
    }
    :host > span {
      display: flex;
      gap: 0.12rem;
      align-items: center;
      height: 0.64rem;
      padding: 0 0.24rem;
      border-radius: 0.32rem;
      color: var(--ink-3);
      background: var(--ground);
      font-size: 0.26rem;
    }
    :host > .filled {
      color: var(--ink);
    }
    ion-icon {
      flex: none;
      font-size: 0.32rem;
    }
  `,
  host: { type: 'button' },
})
export class KeywordBox {
  /** What the list is searched for at the moment. */
  readonly keyword = input('');

  constructor() {
    addIcons({ searchOutline });
  }
}
