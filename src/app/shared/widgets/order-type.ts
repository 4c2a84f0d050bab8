import { Component, input, NgModule } from '@angular/core';
import { walletRecordLabel } from '../text/labels';

/** What a line of the wallet's ledger is about. */
@Component({ selector: 'order-type', template: '{{ label(typeNum()) }}' })
export class OrderTypeComponent {
  readonly typeNum = input<number | string | null>();
  protected readonly label = walletRecordLabel;
}

@NgModule({ imports: [OrderTypeComponent], exports: [OrderTypeComponent] })
export class OrderTypeModule {}
