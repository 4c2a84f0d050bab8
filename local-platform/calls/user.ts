import type { userCalls } from '../../src/api/user';
import { paged, refuse } from '../api';
import type { Answers } from '../api';
import { userRecord } from './session';

/** What a user may change of the own record. */
const changeable = ['userName', 'fullName', 'userPhoto', 'address'] as const;

export const userAnswers: Answers<typeof userCalls> = {
  'user/login/bootrecord': (record, { bootRecords }) => void bootRecords.push(record),
  'user/click/addclickrecordlist': ({ recordList }, { clickRecords }) => void clickRecords.push(...recordList),

  'user/userinfo/getmyuserinfo': (_, data, { user }) => userRecord(user, data),
  'user/userinfo/modifyuserinformation': (changes, _, { user }) => {
    for (const field of changeable) if (field in changes) Object.assign(user, { [field]: changes[field] });
  },
  'user/userinfo/updateusertemporarystatus': () => undefined,
  'user/security/sharecode': (_, __, { user }) => ({ userCode: user.userCode, shareTocken: `share-${user.userCode}` }),

  'user/feedback/queryhelpcenterlistforuser': (request, { helpArticles }) => paged(helpArticles, request),
  'user/feedback/queryhelpcenterbyhelpid': ({ helpId }, { helpArticles }) => {
    const article = helpArticles.find((row) => row.helpId === Number(helpId));
    if (!article) throw refuse('user_helpcenter_notexist_busi', '文章不存在');
    return article;
  },
  'user/feedback/feedbackhelpcenter': ({ helpId, resolved, unsolved }, { helpArticles }) => {
    const article = helpArticles.find((row) => row.helpId === Number(helpId));
    if (article) article.resolved += Number(resolved ?? 0) - Number(unsolved ?? 0);
  },
};
