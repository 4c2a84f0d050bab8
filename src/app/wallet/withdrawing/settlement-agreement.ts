/*
 * Asks for two confirmations and emits signed once both are ticked. The ticks are bound both ways
 * to the statements; what signing leads to is up to the parent.
 */
import { Component, inject, output } from '@angular/core';
import { settings } from '../../../settings/settings';
import { Dialogs } from '../../core/dialogs';
import { openInApp } from '../../phone/in-app-browser';
import { Statement } from './statement';

/** What the user has to confirm before his first withdrawal. */
@Component({
  selector: 'app-settlement-agreement',
  imports: [Statement],
  template: `
    <app-statement name="我已阅读、理解并同意" [(isTrue)]="statement1">
      我已阅读、理解并同意《<a (click)="platformIntroduce($event)">Tamsora结算协议</a
      >》，个人所得税由个人承担，平台负责代扣
    </app-statement>
    <app-statement name="我声明" [(isTrue)]="statement2">
      我声明：我不属于“军人、公职人员等国家法律法规和纪律规定禁止从事兼职或经商的人员”，否则我接受平台的损失赔偿以及国家相应的处罚
    </app-statement>
    <button type="button" class="button full" (click)="signContract()">确定</button>
  `,
  styleUrl: './box.scss',
})
export class SettlementAgreement {
  private readonly dialogs = inject(Dialogs);
  readonly signed = output<void>();

  protected statement1 = false;
  protected statement2 = false;

  /**
   * The link lies within the statement's text, where a tap flips the tick. Stopping the event lets
   * the user open the rules without changing it.
   */
  protected platformIntroduce(tap: Event): void {
    tap.stopPropagation();
    void openInApp(settings.settlementRuleUrl);
  }

  /**
   * With neither ticked, the user hears of the agreement first.
   */
  protected signContract(): void {
    if (!this.statement1) void this.dialogs.showToast('请确认阅读Tamsora结算协议');
    else if (!this.statement2) void this.dialogs.showToast('请确认声明');
    else this.signed.emit();
  }
}
