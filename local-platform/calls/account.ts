/*
 * Answers calls about the signed-in user's own record and assets, companies and suppliers, help
 * articles and the shopping cart. Each entry maps a path to a function that gets what was sent,
 * the platform's data and the caller's context, and returns the reply's content. A few entries
 * change the stored objects in place.
 */
import { calls, page, paged, refuse } from '../api';
import type { Call } from '../api';
import { userRecord } from './session';

/** The company that belongs to the id, as its own people see it: with the reviewer's reason. */
const ownCompany: Call = ({ companyId }, { companies }) => {
  // Five paths share this lookup; an unknown id is refused rather than answered with nothing.
  const company = companies.find((row) => row.companyId === companyId);
  if (!company) throw refuse('company_company_notexist_busi', '没有这家公司');
  return company;
};

/** What a user may change of the own record. */
const changeable = ['userName', 'fullName', 'userPhoto', 'address'] as const;

export const accountCalls = calls({
  'user/userinfo/getmyuserinfo': (_, data, { user }) => userRecord(user, data),
  'user/userinfo/modifyuserinformation': (changes, _, { user }) => {
    // Goes by the list and not by what was sent, so other fields are ignored. A field that's sent
    // empty still overwrites the old value.
    for (const field of changeable) if (field in changes) Object.assign(user, { [field]: changes[field] });
  },
  'user/security/sharecode': (_, __, { user }) => ({ userCode: user.userCode, shareTocken: `share-${user.userCode}` }),

  'company/brandsinfo/querybrandbycompanyid': ownCompany,
  'company/studio/checkstudiobycompanyid': ownCompany,
  'company/channelsinfo/querychannelsinfovbycompanyid': ownCompany,
  'company/mall/querymycompany': ownCompany,
  'company/brandsshow/selectallbrandsnewbybrandid': () => [],

  'pay/cashaccount/myassets': (_, __, { user }) => user.assets,
  'user/userrelate/spotuserinfo': (_, __, { user }) => ({ communityNum: user.communityNum }),

  'product/productsuppliermanagement/selectallsupplier': (request, { companies }) => {
    const { companyId, supplierCode, supplierName, pageNum } = request;
    // Companies without a supplier code are no suppliers. A filter left empty lets all through;
    // the name may match any part of `companyName`, although the reply shows the abbreviation as
    // `supplierName`.
    const rows = companies
      .filter(
        (company) =>
          company.supplierCode &&
          (!supplierCode || company.supplierCode === supplierCode) &&
          (!supplierName || company.companyName.includes(supplierName)) &&
          (!companyId || company.companyId === companyId),
      )
      .map((company) => ({
        ...company,
        supplierName: company.companyAbbreviation,
        supplierLogo: company.companyLogo,
      }));
    // Without a page number the whole list comes at once.
    return pageNum ? paged(rows, request) : page(rows, rows.length);
  },

  'user/feedback/queryhelpcenterlistforuser': (request, { helpArticles }) => paged(helpArticles, request),
  'user/feedback/queryhelpcenterbyhelpid': ({ helpId }, { helpArticles }) =>
    helpArticles.find((article) => article.helpId === Number(helpId)),
  'user/feedback/feedbackhelpcenter': ({ helpId, resolved, unsolved }, { helpArticles }) => {
    const article = helpArticles.find((row) => row.helpId === Number(helpId));
    // One number holds both votes: `resolved` 1 adds one, `unsolved` 1 takes one away.
    if (article) article.resolved += Number(resolved ?? 0) - Number(unsolved ?? 0);
  },

  // One group for each seller.
  'order/ordertruck/getmytruck': (_, { truck, items }, { user }) => {
    // The cart line is spread last, so its own fields win over the item's.
    const lines = truck
      .filter(({ userId }) => userId === user.userId)
      .map((line) => ({ ...items.find(({ itemId }) => itemId === line.itemId)!, ...line }));
    // The set keeps the order of first appearance: lines of A, B and A give the groups A and B.
    // Each group has at least one line, from which its name is read.
    return [...new Set(lines.map(({ companyId }) => companyId))].map((companyId) => {
      const truckItemList = lines.filter((line) => line.companyId === companyId);
      return { goodsCompanyId: companyId, goodsCompanyName: truckItemList[0].companyName, truckItemList };
    });
  },
});
