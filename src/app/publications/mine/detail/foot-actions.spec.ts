/*
 * Checks which foot buttons a publisher is offered, in their order, for each state of a demand and
 * for activities of several kinds and end dates.
 */
import type { OwnInfo } from '../../../../api/own-publications';
import { activityActions, demandActions, type FootAction } from './foot-actions';

/**
 * No enrolments but two readers: that is enough for the audience button.
 */
const info: OwnInfo = { infoId: '1', infoType: 1, secondType: 1, scanNum: 3, enrollNum: 0, browseUserTotal: '2' };
const now = new Date('2027-03-05 18:00').getTime();
/**
 * Glues `changeType` to the text, so that the two edit buttons can be told apart.
 */
const texts = (actions: FootAction[]) => actions.map((one) => one.text + ('changeType' in one ? one.changeType : ''));

it.each([
  [1, ['删除', '编辑信息0']],
  [2, ['撤销申请']],
  [3, []],
  ['4', ['删除', '编辑信息0']],
  [5, ['结束关闭', '编辑信息0', '报名阅读清单']],
  [6, ['结束关闭', '报名阅读清单']],
  [7, ['删除', '报名阅读清单']],
  [8, ['删除', '报名阅读清单']],
])('offers for a demand in state %s: %s', (infoState, offered) => {
  expect(texts(demandActions({ ...info, infoState }))).toEqual(offered);
});

const lastDay = '2027-03-05 00:00:00';
const dayBefore = '2027-03-04 20:00:00';

// At 18:00 on 5 March an activity ending that day can still be edited, one that ended the day
// before can't. Kind '7' without an end date keeps the edit in place alone.
it.each([
  [1, 1, '', ['删除', '编辑信息0']],
  [2, 1, lastDay, ['撤销申请']],
  [3, 1, lastDay, []],
  ['5', 1, lastDay, ['取消活动', '编辑信息0', '编辑信息1', '报名阅读清单']],
  [5, 1, dayBefore, ['取消活动', '报名阅读清单']],
  [5, '7', '', ['取消活动', '编辑信息1', '报名阅读清单']],
  [6, 1, lastDay, ['取消活动', '编辑信息0', '报名阅读清单']],
  [6, 1, dayBefore, ['取消活动', '报名阅读清单']],
  [7, 1, lastDay, ['删除']],
  [8, 1, lastDay, ['删除', '报名阅读清单']],
])('offers for an activity in state %s of kind %s that ends on "%s": %s', (infoState, secondType, endDate, offered) => {
  expect(texts(activityActions({ ...info, infoState, secondType, endDate }, now))).toEqual(offered);
});
