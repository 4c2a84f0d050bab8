import {
  booleanAttribute,
  Component,
  type ComponentRef,
  DestroyRef,
  inject,
  input,
  inputBinding,
  type OnInit,
  output,
  outputBinding,
  signal,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { idle } from '../../core/pause';
import { CommonUtil } from '../common-util';
import type { PreparedItem } from '../goods/prepared-item';

const loadPopup = () => import('./join-ordercard/join-ordercard.component').then((part) => part.JoinOrdercardComponent);
/** As long as a sheet takes to sink. */
const WAY_BACK = 200;

/**
 * The place of the add-to-cart popup on a page, at its end: `<app-buying-popup #popup [item]="item()" />` with
 * `popup.open()`, or with `opened` from the start. The popup comes when it is first needed. Closed it is only hidden, so
 * that the chosen pieces stay for as long as this does.
 */
@Component({
  selector: 'app-buying-popup',
  template: '<ng-container #place />',
  styles: `
    :host {
      display: contents;
    }
    :host(.closed) {
      display: none;
    }
  `,
  host: { '[class]': 'state()' },
})
export class BuyingPopup implements OnInit {
  readonly item = input.required<PreparedItem>();
  readonly opened = input(false, { transform: booleanAttribute });
  readonly closed = output<void>();

  protected readonly state = signal<'open' | 'leaving' | 'closed'>('closed');
  private hiding?: ReturnType<typeof setTimeout>;
  private readonly place = viewChild.required('place', { read: ViewContainerRef });
  private readonly common = inject(CommonUtil);
  private readonly page = inject(DestroyRef);
  private popup?: ComponentRef<unknown>;

  ngOnInit(): void {
    if (this.opened()) void this.open();
    // At hand for the first tap.
    else void idle().then(() => loadPopup().catch(() => undefined));
  }

  async open(): Promise<void> {
    const component = await this.common.arrival(loadPopup);
    if (!component || this.page.destroyed) return;
    this.popup ??= this.place().createComponent(component, {
      bindings: [inputBinding('productDetailData', this.item), outputBinding('close', () => this.close())],
    });
    clearTimeout(this.hiding);
    this.state.set('open');
  }

  private close(): void {
    this.state.set('leaving');
    this.hiding = setTimeout(() => this.state.set('closed'), WAY_BACK);
    this.closed.emit();
  }
}
