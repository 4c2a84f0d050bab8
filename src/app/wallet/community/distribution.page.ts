/*
 * A form that takes a phone number and a choice, 1 to grant and 0 to withdraw, and sends both in
 * one request. Submitting checks the form first: a problem ends it with a toast and nothing is
 * sent. Otherwise the request runs and a second toast tells how it went. Problems and refusals
 * stay for `REFUSAL_TIME`, while a success gets the usual time.
 */
import { Component, inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { reasonOf } from '../../core/reason-of';
import { field, problemOf } from '../../shared/forms/field';
import { Forms } from '../../shared/forms/forms';
import { PageHeader } from '../../shared/page-header/page-header';

/** Time to read why it wasn't done. */
const REFUSAL_TIME = 3000;

/** Makes one of the user's people a second-level distributor, or an ordinary user again. */
@Component({
  selector: 'app-distribution',
  imports: [IonContent, PageHeader, Forms],
  template: `
    <app-page-header title="设置二级分销，一起赚钱" backTo="/tabs/my" />
    <ion-content>
      <form [formGroup]="form" (ngSubmit)="grantSecondDistribution()">
        <div class="form">
          <div class="field">
            <input
              formControlName="phone"
              type="tel"
              maxlength="30"
              inputFilter
              mobile="true"
              placeholder="请输入二级分销手机号(需已通过分享注册)"
              aria-label="手机号"
            />
          </div>
        </div>
        <p class="note">请单击下面选项:</p>
        <div class="form">
          <label class="field"><input type="radio" formControlName="operate" value="1" />授权分销</label>
          <label class="field"><input type="radio" formControlName="operate" value="0" />取消分销</label>
        </div>
        <button class="button full">提交</button>
      </form>
      <div class="note">
        提示:
        <p>1.在【我的】-【社群人数】-【社群用户】查看下级及等级；</p>
        <p>2.二级分销手机号必须是自己的下级手机号；</p>
        <p>3.有问题，请联系客服；</p>
      </div>
    </ion-content>
  `,
  styles: `
    .field > input[type='radio'] {
      flex: none;
      align-self: center;
      width: 0.36rem;
      height: 0.36rem;
      margin: 0 0.2rem 0 0;
      accent-color: var(--accent);
    }
    .button {
      width: calc(100% - 2 * var(--edge));
      margin: 0.48rem var(--edge) 0.16rem;
    }
    .note p {
      padding-left: 0.48rem;
      line-height: 1.7;
    }
  `,
})
export default class DistributionPage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);

  /**
   * The names of the controls are also the names of the request's fields, because the raw value is
   * sent as it stands; renaming one changes the request. `operate` begins empty, so neither option
   * is chosen in advance and the user has to decide.
   */
  protected readonly form = new FormGroup({
    phone: field('', '手机号不能为空!', (phone) => phone !== ''),
    operate: field('', '未选择操作方式!'),
  });

  /** Each tap counts: the platform ends up in the state that was asked for last. */
  protected async grantSecondDistribution(): Promise<void> {
    // Only an empty number is caught by the check given here. Whether the number belongs to one of
    // the user's people is for the platform to answer.
    const problem = problemOf(this.form);
    if (problem) return this.dialogs.showToast(problem, REFUSAL_TIME);
    const reply = await this.dialogs.covered(() =>
      this.http.getData('user/userrelate/grantseconddistribution', this.form.getRawValue()),
    );
    // The form keeps its values either way, so after a refusal the number can be corrected and
    // sent again.
    return reply.success
      ? this.dialogs.showToast('操作成功')
      : this.dialogs.showToast(reasonOf(reply, '网络异常'), REFUSAL_TIME);
  }
}
