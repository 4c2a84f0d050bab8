import { InfoSecondType, InfoState } from '../../../../api/infomanage';
import type { OwnInfo } from '../../../../api/own-publications';
import { UNREACHABLE } from '../../../core/reason-of';
import { daysLeft, isArticle } from '../../feed/detail/enrolling';

/** Ends a publication, takes it back from its review, or deletes it. */
export interface StateChange {
  text: string;
  question?: string;
  call: 'infoinvalid' | 'inforevoke' | 'deleteinfo';
  done: string;
  /** Where the platform doesn't say why. */
  failed: string;
  /** Where that wouldn't be true of a lost line. */
  unanswered?: string;
  /** The state that the publication has then; none once it is deleted. */
  state?: InfoState.DRAFT | InfoState.ENDED;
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
    state: InfoState.ENDED,
  },
  revoke: {
    text: '撤销申请',
    question: '您确定要撤销吗?',
    call: 'inforevoke',
    done: '撤销成功！',
    failed: '网络异常！',
    state: InfoState.DRAFT,
  },
  remove: { text: '删除', question: '您确定要删除吗?', call: 'deleteinfo', done: '删除成功！', failed: '网络异常！' },
};

const ofActivities: Changes = {
  close: {
    text: '取消活动',
    question: '您确定要取消吗?',
    call: 'infoinvalid',
    done: '取消成功！',
    failed: '取消失败！',
    state: InfoState.ENDED,
  },
  revoke: {
    text: '撤销申请',
    call: 'inforevoke',
    done: '撤回成功！',
    failed: '只有待审核状态才能撤回！',
    unanswered: UNREACHABLE,
    state: InfoState.DRAFT,
  },
  remove: { ...ofDemands.remove, failed: '删除失败！' },
};

const { DRAFT, HANDED_IN, REFUSED, PUBLISHED, STARTED, ENDED, CANCELLED } = InfoState;

/** Nothing can be done while somebody reviews it. */
const common = (state: number, { close, revoke, remove }: Changes): FootAction[] => [
  ...([PUBLISHED, STARTED].includes(state) ? [close] : []),
  ...(state === HANDED_IN ? [revoke] : []),
  ...([DRAFT, REFUSED, ENDED, CANCELLED].includes(state) ? [remove] : []),
];

const edit = (changeType: 0 | 1): FootAction => ({ text: '编辑信息', changeType });
const audience: FootAction = { text: '报名阅读清单' };

/** Whether the page names anybody whom the publication has reached: visitors count among its reads alone. */
const hasAudience = ({ enrollNum, browseUserTotal }: OwnInfo) => Number(enrollNum) > 0 || Number(browseUserTotal) > 0;

export function demandActions(info: OwnInfo): FootAction[] {
  const state = Number(info.infoState);
  return [
    ...common(state, ofDemands),
    ...([DRAFT, REFUSED, PUBLISHED].includes(state) ? [edit(0)] : []),
    ...(state >= PUBLISHED && hasAudience(info) ? [audience] : []),
  ];
}

/** Articles and festivals: there is nothing to enrol in. */
export const takesNobody = ({ secondType }: OwnInfo): boolean =>
  isArticle(secondType) || Number(secondType) === InfoSecondType.FESTIVAL;

/** What is published can be changed in two ways as long as it isn't over: with another review, and in place. */
export function activityActions(info: OwnInfo, now: number): FootAction[] {
  const state = Number(info.infoState);
  const isAhead = (daysLeft(info, now)?.end ?? 0) > 0;
  return [
    ...common(state, ofActivities),
    ...([DRAFT, REFUSED].includes(state) || ([PUBLISHED, STARTED].includes(state) && isAhead) ? [edit(0)] : []),
    ...(state === PUBLISHED && (isAhead || takesNobody(info)) ? [edit(1)] : []),
    ...([PUBLISHED, STARTED, CANCELLED].includes(state) && hasAudience(info) ? [audience] : []),
  ];
}
