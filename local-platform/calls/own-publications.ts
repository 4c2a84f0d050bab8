/*
 * Lets users manage their own publications and the enrolments around them, from both sides.
 * Changes of a publication go through one lookup that tests right, ownership and state, and then
 * mostly set a new state with today's date. An enrolment can be reached in two ways: by the owner
 * of the publication, or by whoever sent it and that person's colleagues. Contact details of
 * readers and enrolled users also need a service package.
 */
import type { Code } from '../../src/api/call';
import type { ownPublicationCalls } from '../../src/api/own-publications';
import { type Answers, paged, refuse } from '../api';
import type { Data } from '../data';
import { daysAgo } from '../data/ids';
import type { Publication } from '../data/publications';
import type { User } from '../data/users';
import { enrolledIn, enrolmentDetails, readersOf, requirePackage } from '../publication-audience';
import { requireRight } from '../staff';
import { findOwn, inList } from './infomanage';

/**
 * A publication that was never refreshed is ranked by its last change.
 */
const latest = ({ refreshDate, modifyDate }: Publication) => refreshDate || modifyDate;
/**
 * The filter makes a new array, so sorting does not disturb the stored order. The newest come
 * first: one refreshed today stands above one changed yesterday.
 */
const ownRows = ({ publications }: Data, isOwn: (row: Publication) => boolean) =>
  publications
    .filter(isOwn)
    .sort((one, other) => latest(other).localeCompare(latest(one)))
    .map(inList);

/** An own publication, which must be in one of these states. */
function findIn(states: number[], data: Data, infoId: string, user: User, otherwise: string) {
  requireRight(user, 'publications');
  const info = findOwn(data, infoId, user);
  // A state may be held as text or as a number, so it is converted before the comparison.
  if (!states.includes(Number(info.infoState))) throw refuse('infomanage_info_state_busi', otherwise);
  return info;
}

/**
 * The new modifyDate also moves a row up in the lists, unless it has a refreshDate, which goes
 * first.
 */
function change(info: Publication, infoState: Code): void {
  Object.assign(info, { infoState, modifyDate: daysAgo(0) });
}

/**
 * Says nothing about who may see the enrolment. Callers have to test that themselves, through
 * findOwn on its publication or through findOwnEnroll.
 */
function findEnroll({ enrolls }: Data, id: string) {
  const found = enrolls.find(({ enrollId }) => enrollId === id);
  if (!found) throw refuse('infoenroll_notexist_busi', '该报名不存在或已取消');
  return found;
}

/** The user's own one, or that of a colleague. */
function findOwnEnroll(data: Data, id: string, { userId, companyId }: User) {
  const found = findEnroll(data, id);
  const sender = data.users.find((row) => row.userId === found.userId);
  // Without the test for a companyId, two users who both have no company would pass for
  // colleagues, as undefined equals undefined. The company list above guards against the same.
  const isOwn = found.userId === userId || (companyId && sender?.companyId === companyId);
  if (!isOwn) throw refuse('infoenroll_notexist_busi', '该报名不存在或已取消');
  return found;
}

export const ownPublicationAnswers: Answers<typeof ownPublicationCalls> = {
  'infomanage/infomanage/querymyinfolist': (page, data, { user }) =>
    paged(
      ownRows(data, ({ userId }) => userId === user.userId),
      page,
    ),
  'infomanage/infomanage/querycompanyinfolist': (page, data, { user }) =>
    paged(
      ownRows(data, ({ companyId }) => !!companyId && companyId === user.companyId),
      page,
    ),
  'infomanage/infomanage/directrefreshinfo': ({ infoId }, data, { user }) => {
    // Refreshing leaves state and modifyDate alone and needs a publication in state 5.
    const info = findIn([5], data, infoId, user, '只有已发布的信息才能刷新');
    if (data.companiesWithoutPackage.includes(user.companyId ?? '')) {
      throw refuse('info_refresh_nopackage_busi', '您的服务套餐不包含刷新');
    }
    info.refreshDate = daysAgo(0);
  },
  'infomanage/infomanage/inforevoke': ({ infoId }, data, { user }) =>
    change(findIn([2], data, infoId, user, '只有待审核状态才能撤销'), 1),
  'infomanage/infomanage/infoinvalid': ({ infoId }, data, { user }) =>
    change(findIn([5, 6], data, infoId, user, '该信息未发布或已结束'), 7),
  'infomanage/infomanage/deleteinfo': ({ infoId }, data, { user }) => {
    // One in state 2 must first be revoked, which gives 1, and one in 5 or 6 must be ended, which
    // gives 7; both results can be deleted.
    const info = findIn([1, 4, 7, 8], data, infoId, user, '请先撤销或结束该信息');
    data.publications.splice(data.publications.indexOf(info), 1);
  },

  'infomanage/infomanage/queryinfobrowseusers': ({ infoId, ...page }, data, { user }) =>
    paged(readersOf(data, findOwn(data, infoId, user)), page),
  'infomanage/infoenroll/showinfoenrolls': ({ infoId, ...page }, data, { user }) =>
    paged(enrolledIn(data, findOwn(data, infoId, user)), page),
  'infomanage/infomanage/querybrowsercontactsimplify': ({ userId }, data, { user }) => {
    requirePackage(data, user);
    const own = data.publications.filter(({ companyId }) => companyId === user.companyId);
    // The phone number is given only for someone who has read at least one publication of the
    // user's company.
    if (!own.some((info) => readersOf(data, info).some((reader) => reader.userId === userId))) {
      throw refuse('infomanage_browser_notexist_busi', '该用户没有浏览过您的信息');
    }
    return { phone: data.users.find((row) => row.userId === userId)?.phone ?? '' };
  },
  'infomanage/infoenroll/queryenrolledusercontactsimplify': ({ enrollId }, data, { user }) => {
    requirePackage(data, user);
    const { infoId, contactPhone } = findEnroll(data, enrollId);
    // Called for its check alone; the result is not needed.
    findOwn(data, infoId, user);
    return { contactPhone };
  },

  'infomanage/infoenroll/showenrolldetails': ({ enrollId }, data, { user }) => {
    const found = findEnroll(data, enrollId);
    findOwn(data, found.infoId, user);
    return enrolmentDetails(data, found);
  },
  'infomanage/infoenroll/querymyenrolldetails': ({ enrollId }, data, { user }) =>
    enrolmentDetails(data, findOwnEnroll(data, enrollId, user)),
  'infomanage/infoenroll/cancelenroll': ({ enrollId }, data, { user }) => {
    const found = findOwnEnroll(data, enrollId, user);
    // Compared by identity, so exactly the enrolment found above goes.
    data.enrolls = data.enrolls.filter((row) => row !== found);
    const info = data.publications.find(({ infoId }) => infoId === found.infoId);
    // The publication may be gone by now, and a count of 0 or none is left as it is, so it does
    // not turn negative.
    if (info?.enrollNum) info.enrollNum--;
  },
  'infomanage/infoenroll/updateinfoenroll': ({ enrollId, ...sent }, data, { user }) => {
    const found = findOwnEnroll(data, enrollId, user);
    // Only these six fields can change; an infoId or userId in the request is dropped. One that is
    // left out is assigned as undefined and so clears the stored value.
    const { contactPhone, contactName, contactPosition, followNum, bidDesc, bidPicture } = sent;
    // Asks for at least five characters, each a digit, white space, plus or minus: '555-01'
    // passes, '1234' does not, and a missing number is tested as ''.
    if (!/^[\d\s+-]{5,}$/.test(contactPhone ?? '')) throw refuse('infoenroll_phone_busi', '联系电话格式不正确');
    Object.assign(found, { contactPhone, contactName, contactPosition, followNum, bidDesc, bidPicture });
  },
};
