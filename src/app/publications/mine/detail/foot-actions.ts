import type { OwnInfo } from '../../../../api/own-publications';
import { daysLeft } from '../../feed/detail/enrolling';

/** Ends a publication, takes it back from its review, or deletes it. */
export interface StateChange {
  text: string;
  question?: string;
  call: 'infoinvalid' | 'inforevoke' | 'deleteinfo';
  done: string;
  /** Where the platform doesn't say why. */
  failed?: string;
  /** The state that the publication has then; none once it is deleted. */
  state?: 1 | 7;
}

/** A button at the foot of a publication's page: changes its state, opens its form, or shows whom it has reached. */
export type FootAction = StateChange | { text: '编辑信息'; changeType: 0 | 1 } | { text: '报名阅读清单' };

type Changes = Record<'close' | 'revoke' | 'remove', StateChange>;

const ofDemands: Changes = {
  close: {
    text: '结束关闭',
    question: '您是否确认结束关闭?',
    call: 'infoinvalid',
    done: '关闭成功！',
    failed: '关闭失败！',
    state: 7,
  },
  revoke: { text: '撤销申请', question: '您确定要撤销吗?', call: 'inforevoke', done: '撤销成功！', state: 1 },
  remove: { text: '删除', question: '您确定要删除吗?', call: 'deleteinfo', done: '删除成功！' },
};

const ofActivities: Changes = {
  close: {
    text: '取消活动',
    question: '您确定要取消吗?',
    call: 'infoinvalid',
    done: '取消成功！',
    failed: '取消失败！',
    state: 7,
  },
  revoke: {
    text: '撤销申请',
    call: 'inforevoke',
    done: '撤回成功！',
    failed: '只有待审核状态才能撤回！',
    state: 1,
  },
  remove: { ...ofDemands.remove, failed: '删除失败！' },
};

/** Nothing can be done in state 3, while somebody reviews it. */
const common = (state: number, { close, revoke, remove }: Changes): FootAction[] => [
  ...([5, 6].includes(state) ? [close] : []),
  ...(state === 2 ? [revoke] : []),
  ...([1, 4, 7, 8].includes(state) ? [remove] : []),
];

const edit = (changeType: 0 | 1): FootAction => ({ text: '编辑信息', changeType });
const audience: FootAction = { text: '报名阅读清单' };

/** Whether the page names anybody whom the publication has reached: visitors count among its reads alone. */
const hasAudience = ({ enrollNum, browseUserTotal }: OwnInfo) => Number(enrollNum) > 0 || Number(browseUserTotal) > 0;

export function demandActions(info: OwnInfo): FootAction[] {
  const state = Number(info.infoState);
  return [
    ...common(state, ofDemands),
    ...([1, 4, 5].includes(state) ? [edit(0)] : []),
    ...(state >= 5 && hasAudience(info) ? [audience] : []),
  ];
}

/** Articles and festivals: there is nothing to enrol in. */
export const takesNobody = ({ secondType }: OwnInfo): boolean => [7, 8, 9, 32, 33].includes(Number(secondType));

/** What is published can be changed in two ways as long as it isn't over: with another review, and in place. */
export function activityActions(info: OwnInfo, now: number): FootAction[] {
  const state = Number(info.infoState);
  const isAhead = (daysLeft(info, now)?.end ?? 0) > 0;
  return [
    ...common(state, ofActivities),
    ...([1, 4].includes(state) || ([5, 6].includes(state) && isAhead) ? [edit(0)] : []),
    ...(state === 5 && (isAhead || takesNobody(info)) ? [edit(1)] : []),
    ...([5, 6, 8].includes(state) && hasAudience(info) ? [audience] : []),
  ];
}
