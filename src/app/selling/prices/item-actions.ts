import { inject, Injectable } from '@angular/core';
import { type ApiResult, mayBeDone, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { pause } from '../../core/pause';
import { reasonOf } from '../../core/reason-of';
import { ItemState } from '../codes';
import { refusalText, UNANSWERED } from '../refusal-text';
import { Saved } from '../../shared/loading/saved';
import type { CurrentItem } from './current-item';
import { OfferStoring } from './offer-storing';
import { savingProblem } from './saving-problem';

/** The buttons can't be tapped while the seller is told what is wrong. */
const RESTS_FOR = 2000;

/** Neither on sale nor on its way there: which of these an offer becomes is the platform's choice. */
const TAKEN_BACK = [ItemState.DRAFT, ItemState.REFUSED, ItemState.OFF_SALE, ItemState.CLOSED];

/** What can be done with an offer as it is, after a question, and what it may be then. What is deleted has no state. */
const changes = {
  deldraftitem: { question: '确定要删除？', done: '删除成功', refused: '删除失败', becomes: [undefined] },
  revokecheck: { question: '确定要撤销审核？', done: '撤销成功', refused: '撤销失败', becomes: TAKEN_BACK },
  offshelves: { question: '确定要停止销售？', done: '停止销售成功', refused: '停止销售失败', becomes: TAKEN_BACK },
};

export type ItemChange = keyof typeof changes;

/** What sellers do with their offers. They are told what has become of it; true when it is done. */
@Injectable({ providedIn: 'root' })
export class ItemActions {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly saved = inject(Saved);
  private readonly storing = inject(OfferStoring);

  /** Keeps a draft, or has the offer reviewed. `writing` stands for what is set on the page. */
  async savePrice(item: CurrentItem, state: ItemState.DRAFT | ItemState.WAITING, writing: object): Promise<boolean> {
    const user = this.http.getUserAccess();
    const problem = user ? savingProblem(item, state === ItemState.DRAFT) : '登录失效，请重新登录';
    if (problem || !user) {
      void this.dialogs.showToast(problem!);
      await pause(RESTS_FOR);
      return false;
    }
    const reply = await this.dialogs.covered(() => this.storing.store(item, state, user, writing));
    if (!reply.success) return this.tell(false, refusalText(reply, '新增价格配置失败'));
    return this.tell(true, state === ItemState.DRAFT ? '保存成功' : '提交审核成功');
  }

  async change(itemId: string, change: ItemChange): Promise<boolean> {
    const { question, done, refused, becomes } = changes[change];
    if (!(await this.dialogs.confirm({ message: question, short: true }))) return false;
    const reply = await this.http.doOnce(`product/item/${change}`, { itemId }, () =>
      this.isIn(itemId, (state) => becomes.some((one) => one === state)),
    );
    if (reply.success) return this.tell(true, done);
    const message = change === 'offshelves' && reply.data.message;
    return this.tell(false, message || reasonOf(reply, refused, UNANSWERED));
  }

  /** An offer that the platform refuses to show is gone: it has no state. */
  private async isIn(itemId: string, holds: (state?: ItemState) => boolean): Promise<ApiResult<boolean>> {
    const reply = await this.http.getData('product/spottradeditem/queryitembyid', { itemId });
    if (reply.success) return succeeded(holds(Number(reply.data.itemState)));
    return mayBeDone(reply) ? reply : succeeded(holds());
  }

  private tell(isDone: boolean, message: string): boolean {
    if (isDone) this.saved.add('product');
    void this.dialogs.showToast(message);
    return isDone;
  }
}
