/*
 * Tables of cases for what an activity or a demand shows its reader: the progress text and the
 * foot bar. Each case lays a few changed fields over one base activity and, where time matters,
 * hands in a fixed moment, so that no result depends on the clock. Codes are numbers in some rows
 * and strings in others, because the functions under test must read both alike.
 */
import type { InfoItem } from '../../../../api/infomanage';
import type { UserAccess } from '../../../../api/user';
import { activityBar, demandBar, progressText } from './enrolling';

const at = (time: string) => new Date(time).getTime();
const studio: UserAccess = { userId: 'u', companyId: 'mine', companyType: '2' };
/**
 * Published by a company other than the studio's, open to enrolment and lasting from 1 to 3 May; a
 * row names only what it changes.
 */
const fair: InfoItem = {
  infoId: '1',
  infoType: '1',
  secondType: 1,
  infoState: '5',
  companyId: 'c',
  companyType: 1,
  enrollType: '1',
  isErolled: 0,
  startDate: '2024-05-01 00:00:00',
  endDate: '2024-05-03 00:00:00',
};
const nobody = '0'.repeat(24);
/**
 * This is 2.5 days before the start, which the countdown rounds up to 3.
 */
const before = '2024-04-28T12:00';
/**
 * Four hours are left here: the last day runs to its midnight, although endDate itself says 00:00.
 */
const during = '2024-05-03T20:00';
const after = '2024-05-04T08:00';

// State 7 reads as called off while more than a day is left (5.5 days at the first moment) and as
// ended from the last day on, while 8 reads as called off even afterwards. An article's kind or an
// empty endDate gives no text at all.
it.each<[string, Partial<InfoItem>, string]>([
  [before, {}, '倒计时：3天'],
  [during, {}, '进行中...'],
  [after, {}, '已结束'],
  [after, { infoState: 6 }, ''],
  [before, { infoState: 7 }, '已取消'],
  [during, { infoState: 7 }, '已结束'],
  [after, { infoState: 7 }, '已结束'],
  [after, { infoState: '8' }, '已取消'],
  [before, { secondType: '9' }, ''],
  [before, { endDate: '' }, ''],
])('tells at %s where an activity with %o stands', (time, fields, text) =>
  expect(progressText({ ...fair, ...fields }, at(time))).toBe(text),
);

const enrol = { text: '我要报名', action: 'enrol' };
const refuse = { text: '我要报名', action: 'refuse' };
const over = { text: '报名结束' };

// For toEqual a key that is undefined equals a missing one, so "enrolling: undefined" means a bar
// without the big button, while a bare undefined means no bar at all.
it.each<[string, Partial<InfoItem>, UserAccess | null, object | undefined]>([
  [during, {}, null, { hasPublisher: true, enrolling: enrol }],
  [during, { isErolled: 1 }, null, { hasPublisher: true, enrolling: enrol }],
  [after, {}, null, { hasPublisher: true, enrolling: over }],
  [after, { isErolled: '1' }, null, { hasPublisher: true, enrolling: undefined }],
  [before, { infoState: 7 }, null, { hasPublisher: true, enrolling: over }],
  [before, { infoState: 8, isErolled: 1 }, null, { hasPublisher: true, enrolling: undefined }],
  [before, { endDate: null }, null, { hasPublisher: true, enrolling: undefined }],
  [before, { enrollType: 0 }, null, { hasPublisher: true, enrolling: refuse }],
  [before, { companyType: 2 }, studio, { hasPublisher: true, enrolling: refuse }],
  [before, { companyType: 2, secondType: '3' }, studio, { hasPublisher: true, enrolling: enrol }],
  [before, { companyId: 'mine' }, studio, undefined],
  [before, { companyId: '' }, { userId: 'u', companyId: '' }, { hasPublisher: true, enrolling: enrol }],
  [before, { companyId: nobody }, { userId: 'u', companyId: nobody }, { hasPublisher: true, enrolling: enrol }],
  [during, { infoState: 7 }, null, { hasPublisher: true, enrolling: over }],
  [before, { secondType: 8 }, null, undefined],
  [before, { infoType: 3, secondType: 21 }, null, { hasPublisher: false, enrolling: enrol }],
  [after, { infoType: 3, secondType: 21 }, null, { hasPublisher: false, enrolling: over }],
  [after, { infoType: 3, isErolled: 1 }, null, { hasPublisher: false, enrolling: { text: '我已报名' } }],
  [before, { infoType: 3, enrollType: 0 }, null, undefined],
])('offers at %s for an activity with %o', (time, fields, viewer, bar) =>
  expect(activityBar({ ...fair, ...fields }, viewer, at(time))).toEqual(bar),
);

const answer = { text: '我要合作', action: 'enrol' };

// No moment is handed in, since demandBar goes by infoState and never by the dates. A row's own
// fields are spread last, so that infoType 3 can turn the demand into one of the platform's.
it.each<[Partial<InfoItem>, UserAccess | null, object | undefined]>([
  [{}, null, { hasPublisher: true, enrolling: answer }],
  [{ isErolled: '1' }, null, { hasPublisher: true, enrolling: { text: '我要合作' } }],
  [{ infoState: 7 }, null, { hasPublisher: true, enrolling: over }],
  [{ companyType: '2' }, studio, { hasPublisher: true, enrolling: { text: '我要合作' } }],
  [{ companyId: 'mine' }, studio, undefined],
  [{ infoType: 3, secondType: 22 }, null, { hasPublisher: false, enrolling: answer }],
  [{ infoType: 3, companyType: 2 }, studio, undefined],
  [{ infoType: 3, enrollType: 0 }, null, undefined],
])('offers for a demand with %o', (fields, viewer, bar) =>
  expect(demandBar({ ...fair, infoType: 2, secondType: 11, ...fields }, viewer)).toEqual(bar),
);
