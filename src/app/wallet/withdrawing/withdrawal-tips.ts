/*
 * Lists what a user should know before asking for money. The texts are fixed, apart from the
 * member name that the parent passes in.
 */
import { Component, input } from '@angular/core';

/** What makes a withdrawal go through at once. */
@Component({
  selector: 'app-withdrawal-tips',
  template: `
    <h2>记住下面的小贴士</h2>
    <p class="aim">大幅提升提现成功率</p>
    <ol>
      <li>
        提现需要审核，每个月的<b>10日和25日</b>，是提现审核日
        <small>(审核日当天17:00前提交审核，可在当日审核)</small>
      </li>
      <li>
        提现可以选择<b>银行卡</b>，收款账户信息需要和你的会员名称保持一致
        @if (name(); as name) {
          <small>(您的会员名称：{{ name }})</small>
        }
      </li>
      <li>审核成功后，需要等待<b>3-5个工作日</b>，资金才会到达账户哦</li>
    </ol>
    <button type="button" class="button full">知道了</button>
  `,
  styleUrl: './box.scss',
})
export class WithdrawalTips {
  readonly name = input('');
}
