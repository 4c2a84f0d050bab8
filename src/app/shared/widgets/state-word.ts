import { Component, computed, input } from '@angular/core';
import { reader } from '../text/labels';

type Viewer = 'buyer' | 'seller' | 'onlooker';

/** What one side has to do next; to everybody else it is under way. */
const dueOf = reader<Viewer | 'all', undefined>(
  {
    ...{ 待付款: 'buyer', 超时未付款: 'buyer', 待退货: 'buyer', 待发货: 'seller', 待确认: 'seller', 待退款: 'seller' },
    ...{
      审核不通过: 'all',
      审核未通过: 'all',
      不通过: 'all',
      不同意: 'all',
      下架失败: 'all',
      提现失败: 'all',
      冻结: 'all',
    },
  },
  undefined,
);
const underWay = ['待审核', '审核中', '待收货', '已反馈付款', '订单修改中', '待上架', '待处理', '处理中'];
const fine = [
  ...['审核通过', '订单完成', '已退款', '已换货', '报名成功', '提现成功'],
  ...['已发布', '已开始', '销售中', '已上架'],
];

/** The colour of a state: it waits for the viewer, is under way or is fine. What is over, or not yet begun, is grey. */
export function stateColour(word: string, viewer: Viewer = 'buyer'): string {
  const due = dueOf(word);
  if (due === 'all' || due === viewer) return 'var(--accent)';
  if (due || underWay.includes(word)) return 'var(--warn)';
  return fine.includes(word) ? 'var(--ok)' : 'var(--ink-3)';
}

/** How far an order, a review or a publication is. */
@Component({
  selector: 'app-state',
  template: '{{ word() }}<ng-content />',
  styles: `
    :host {
      flex: none;
      white-space: nowrap;
    }
  `,
  host: { '[style.color]': 'colour()' },
})
export class StateWord {
  readonly word = input.required<string>();
  readonly viewer = input<Viewer>('buyer');
  protected readonly colour = computed(() => stateColour(this.word(), this.viewer()));
}
