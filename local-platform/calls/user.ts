/*
 * Answers calls about the user's own record, the staff of a company, feedback and help articles.
 * Most handlers read or change the shared data directly, with the calling user taken from the
 * context. The staff calls first ask managedCompany which company the caller acts for and keep to
 * its people. Adding staff shares the SMS check and the creation of users with the session calls.
 */
import type { Feedback, userCalls } from '../../src/api/user';
import { paged, refuse } from '../api';
import type { Answers } from '../api';
import { managedCompany, takeIn } from '../staff';
import { addUser, checkSmsCode, userRecord } from './session';

/** What a user may change of the own record. */
const changeable = ['userName', 'fullName', 'userPhoto', 'address'] as const;

/**
 * Where a handler starts with void, it drops the length that push returns, so the call answers
 * with nothing.
 */
export const userAnswers: Answers<typeof userCalls> = {
  'user/login/bootrecord': (record, { bootRecords }) => void bootRecords.push(record),
  'user/click/addclickrecordlist': ({ recordList }, { clickRecords }) => void clickRecords.push(...recordList),

  'user/userinfo/getmyuserinfo': (_, data, { user }) => userRecord(user, data),
  'user/userinfo/modifyuserinformation': (changes, _, { user }) => {
    // Fields outside the list are ignored. The test is for presence, not for content: an empty
    // address sent along is stored, an absent one leaves the old value.
    for (const field of changeable) if (field in changes) Object.assign(user, { [field]: changes[field] });
  },
  'user/userinfo/updateusertemporarystatus': () => undefined,
  'user/security/sharecode': (_, __, { user }) => ({ userCode: user.userCode, shareTocken: `share-${user.userCode}` }),

  'user/userinfo/queryinneruser': (_, { users }, context) => {
    const company = managedCompany(context);
    return users
      .filter(({ companyId }) => companyId === company)
      .map(({ userId, userName, userPhoto, phone, jobPosition, judgeId, isOwner = false }) => ({
        ...{ userId, userName, userPhoto, phone, jobPosition, judgeId, isOwner },
      }));
  },
  'user/userinfo/addinneruser': (request, data, context) => {
    const company = managedCompany(context);
    const { phone, userName, jobPosition, judgeId, verifyCode } = request;
    if (!phone || !userName) throw refuse('user_param_empty_busi', '请填写姓名和手机号');
    const known = data.users.find((user) => user.phone === phone);
    // Refused before checkSmsCode runs, so the code isn't used up. A known user without a company
    // passes and is taken in with the existing record.
    if (known?.companyId) throw refuse('user_inneruser_exist_busi', '该用户已有所属企业');
    checkSmsCode(data, phone, 2, verifyCode);
    const user = known ?? addUser(data, phone);
    takeIn(user, company, { userName, jobPosition, judgeId });
  },
  'user/userinfo/changeinneruserinfo': (request, { users }, context) => {
    const company = managedCompany(context);
    const { innerUserId, userNme, jobPosition, judgeId } = request;
    // Both conditions are needed: the id of somebody in another company finds nobody.
    const user = users.find((row) => row.userId === innerUserId && row.companyId === company);
    if (!user) throw refuse('user_inneruser_notexist_busi', '该用户不属于贵企业');
    // The owner's name and position may change, but judgeId has to be sent exactly as stored.
    if (user.isOwner && judgeId !== user.judgeId) throw refuse('user_inneruser_owner_busi', '不能修改企业创建者的权限');
    // The request spells the name userNme; the record keeps it as userName.
    Object.assign(user, { userName: userNme, jobPosition, judgeId });
  },

  'user/userspecial/queryspecialuserinfo': (_, { specialBuyers }, { user }) => (user ? specialBuyers : []),

  'user/feedback/addfeedback': (sent, { feedback }) => void feedback.push(sent),
  'user/feedback/queryFeedbackListByUserId': ({ opinionType, ...request }, { feedback }, { user }) => {
    // Numbered before the order is turned, so an entry keeps its id when later ones arrive: three
    // entries come out as 3, 2, 1. The map makes a new array, which leaves the stored order alone.
    const numbered = feedback.map((row, index) => ({ ...row, opinionId: index + 1 })).reverse();
    // Compared as numbers, so a type sent as '2' matches a stored 2.
    const isWanted = (row: Feedback) => row.userId === user.userId && Number(row.opinionType) === Number(opinionType);
    return paged(numbered.filter(isWanted), request);
  },
  'user/feedback/queryhelpcenterlistforuser': (request, { helpArticles }) => paged(helpArticles, request),
  'user/feedback/queryhelpcenterbyhelpid': ({ helpId }, { helpArticles }) => {
    const article = helpArticles.find((row) => row.helpId === Number(helpId));
    if (!article) throw refuse('user_helpcenter_notexist_busi', '文章不存在');
    return article;
  },
  'user/feedback/feedbackhelpcenter': ({ helpId, resolved, unsolved }, { helpArticles }) => {
    const article = helpArticles.find((row) => row.helpId === Number(helpId));
    // Keeps one balance: resolved 1 adds one, unsolved 1 takes one off, and a value not sent
    // counts as 0. An unknown article is passed over without a refusal.
    if (article) article.resolved += Number(resolved ?? 0) - Number(unsolved ?? 0);
  },
};
