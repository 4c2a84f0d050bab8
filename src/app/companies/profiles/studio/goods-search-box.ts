import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';

/**
 * In a title bar, in place of the title: looks like a field, and leads to the page that searches the studio's goods.
 * `--ends` is the width of what stands beside it.
 */
@Component({
  selector: 'button[appGoodsSearchBox]',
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
    .filled {
      color: var(--ink);
    }
    ion-icon {
      flex: none;
      font-size: 0.32rem;
    }
  `,
  host: { type: 'button' },
})
export class GoodsSearchBox {
  /** What the goods are searched for at the moment. */
  readonly keyword = input('');

  constructor() {
    addIcons({ searchOutline });
  }
}
