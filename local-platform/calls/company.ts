/*
 * Runs the life of a company's registration, from its founding through review to approval or
 * withdrawal, and lets users ask to join a company. A draft has `companyState` 1, a submitted one
 * 2, an approved one 5; in state 3 neither registration nor introduction can be changed. Changes
 * to an existing company pass `changedCompany`, which checks ownership and then the right, and
 * they alter the stored row in place. Hence `keepApproved` has to copy an approved row before
 * anything is assigned to it. `review` sets state 2 and leaves the approval to a callback that may
 * find the state changed.
 */
import type {
  companyCalls,
  GoodsClassNames,
  RegistrationIds,
  SavedIntroduction,
  SavedRegistration,
} from '../../src/api/company';
import { paged, refuse } from '../api';
import type { Answers, Context } from '../api';
import type { Data } from '../data';
import type { Company } from '../data/companies';
import { daysAgo, idOf } from '../data/ids';
import type { StoredJoinRequest } from '../data/join-requests';
import { typeIds } from '../data/registrations';
import { companyRights } from '../data/users';
import { drawn } from '../pictures';
import { codeScene } from '../pictures/scenes';
import { tell, tellCompany } from '../messages';
import { afterReview } from '../review';
import { managedCompany, requireRight, takeIn, waitingRequests } from '../staff';

/** A company as its own people see it: with the reviewer's reason, its licence and its owner's identity card. */
export function ownCompany({ companyId }: { companyId?: string }, { companies }: Data, { user }: Context) {
  // Searches by `companyId` alone; the other ids of a company don't work here. The stored row
  // itself is returned, so what callers assign to it is saved.
  const company = companies.find((row) => row.companyId === companyId);
  if (!company) throw refuse('company_company_notexist_busi', '没有这家公司');
  if (company.companyId !== user.companyId) throw refuse('company_company_foreign_busi', '这不是您的企业');
  return company;
}

/** Those for everybody, and one more for some company types. */
const advisers = [
  {
    adviserPhone: '4008000000',
    weixinPath: drawn('codes/service.png', () => codeScene('https://u.example.com/service')),
  },
  { adviserPhone: '13800000018', weixinPath: '' },
];
const advisersByType: Record<string, string> = { 1: '0571-85000001', 2: '0571-85000002' };

/** … to be changed by those of them who may. */
function changedCompany(sent: { companyId?: string }, data: Data, context: Context): Company {
  const company = ownCompany(sent, data, context);
  requireRight(context.user, 'registration');
  return company;
}

/** A new company. Whoever registers it runs it. */
function found(companyType: number, data: Data, { user }: Context): Company {
  // A user belongs to one company at most, so this is refused before anything is written.
  if (user.companyId) throw refuse('company_company_exist_busi', '您已有所属企业');
  // Others may have been deleted.
  const number = Math.max(...data.companies.map(({ companyId }) => Number(companyId.slice(-4)))) + 1;
  // Not each type has an id of its own. Where `typeIds` has no entry, the spread below adds
  // nothing.
  const typeId = typeIds[companyType as keyof typeof typeIds];
  // The ids share one number and differ in the first argument to `idOf`. If the highest ending so
  // far is 0007, all of them are built from 8.
  const company: Company = {
    companyId: idOf(10, number),
    contactId: idOf(11, number),
    deptId: idOf(12, number),
    ...(typeId && { [typeId]: idOf(13, number) }),
    companyType,
    companyState: 1,
    companyName: '',
    companyAbbreviation: '',
    companyLogo: '',
    province: '',
    city: '',
    modifyDate: '',
    reasonType: '',
    reason: '',
  };
  // The stored object and the returned one are the same, so the fields that `save` assigns
  // afterwards reach the list.
  data.companies.push(company);
  Object.assign(user, { companyId: company.companyId, judgeId: companyRights, jobPosition: '总经理', isOwner: true });
  return company;
}

/** The names of goods classes that arrive by their values. */
export function goodsClassNames(values: string, { goodsClasses }: Data): GoodsClassNames {
  // Expects the values joined by commas. If 女装 has the value "1" and children "11" and "12", then
  // "11" gives 女装 with the one child's name, and "1" alone gives 女装 with an empty list.
  const chosen = values.split(',');
  return Object.fromEntries(
    goodsClasses
      .map(({ name, value, childList }) => {
        // A child counts even if its parent's value wasn't sent; the filter below keeps a class
        // for either reason.
        const below = (childList ?? []).filter((child) => chosen.includes(child.value)).map((child) => child.name);
        return [name, below, chosen.includes(value)] as const;
      })
      .filter(([, below, isChosen]) => isChosen || below.length)
      .map(([name, below]) => [name, below]),
  );
}

/** Which fields of a retailer's registration make up what it looks for. */
const intentionFields = [
  'intentionBrand',
  'brandGoodsClass',
  'brandAgeRanger',
  'intentionStyle',
  'cooperationMode',
  'studioGoodsClass',
  'studioAgeRanger',
  'studioHotPrice',
  'studioColdPrice',
];

/** What came, in the form in which it is kept. Null changes nothing, and no id is the client's to give. */
function kept(sent: SavedRegistration, company: Company, data: Data): Partial<Company> {
  // The token is taken out so that it isn't stored with the company, and the contacts change their
  // name to `deptContactList`.
  const { token, deptContactJson, ...fields } = sent;
  // An empty string passes the filter and so clears a field, unlike null. Fields with "goodsclass"
  // in their name, in any case, turn from values into names, but an empty one stays empty.
  const changes = Object.entries({ ...fields, deptContactList: deptContactJson })
    .filter(([name, value]) => !name.endsWith('Id') && value !== null && value !== undefined)
    .map(([name, value]) => [name, /goodsclass/i.test(name) && value ? goodsClassNames(String(value), data) : value]);
  // Only retailers, type 3, keep part of their fields in a nested object; for the others the
  // changes are complete here.
  if (company.companyType !== 3) return Object.fromEntries(changes);
  const isIntention = ([name]: unknown[]) => intentionFields.includes(String(name));
  const intention = Object.fromEntries(changes.filter(isIntention));
  // The intention is merged over the stored one. Sending only `intentionStyle` therefore keeps
  // `intentionBrand`, which a plain assignment of the nested object would lose.
  return {
    ...Object.fromEntries(changes.filter((change) => !isIntention(change))),
    cooperationIntention: { ...company.cooperationIntention, ...intention },
  };
}

/** Keeps what the reviewers have approved, for a company that gives its changes up. */
function keepApproved(company: Company, { approvedCompanies }: Data): void {
  // A deep copy is needed because the row is changed in place right afterwards. In other states
  // nothing is copied, so an earlier copy survives.
  if (company.companyState === 5) approvedCompanies.set(company.companyId, structuredClone(company));
}

/** Saves a registration, unless the platform is looking at it or it isn't the user's. */
function save(companyType: number, sent: SavedRegistration, data: Data, context: Context): Company {
  // Studios may send their name as `studioName`. Trimming comes first, so a name of spaces counts
  // as empty.
  const name = String(sent.companyName ?? sent.studioName ?? '').trim();
  if (!name) throw refuse('company_param_empty_busi', '请填写企业名称');
  // The company's own row is left out of the comparison, or saving again under the same name would
  // be refused.
  const namesake = data.companies.find((row) => row.companyName === name && row.companyId !== sent.companyId);
  if (namesake) throw refuse('company_companyname_exist_busi', '该企业名称已被注册');
  // The name is checked before this line because `found` already writes the company and ties the
  // user to it. A refusal between the two would leave an empty company behind.
  const company = sent.companyId ? changedCompany(sent, data, context) : found(companyType, data, context);
  // Factories and suppliers register as studios do.
  const formType = [5, 6, 7].includes(company.companyType) ? 2 : company.companyType;
  // A company of type 6 is treated as 2 and passes the studio form, while a brand, type 1, sent
  // through that form is refused.
  if (formType !== companyType) throw refuse('company_companytype_error_busi', '企业类型不符');
  // In state 2 the user has to take the registration back first, which returns it to 1.
  if ([2, 3].includes(company.companyState)) throw refuse('companyinfo_state_error', '审核中的资料不能修改');
  // Must run before the assignment below, while the row still holds the old values.
  keepApproved(company, data);
  const changes = kept(sent, company, data);
  // The derived fields stand last and so win over the raw ones: the trimmed name replaces the sent
  // one. For the abbreviation the first non-empty candidate counts; a new company that sends none
  // gets the first six characters of its name.
  return Object.assign(company, changes, {
    companyName: name,
    companyAbbreviation:
      changes.abbreviation ||
      changes.brandName ||
      changes.projectName ||
      company.companyAbbreviation ||
      name.slice(0, 6),
    companyLogo: changes.logoPath || changes.projectLogo || company.companyLogo,
    modifyDate: daysAgo(0),
  });
}

/** The client's pages on which companies of each type see how their registration stands. */
const previews: Record<number, string> = {
  ...{ 1: 'BrandRegPreviewPage', 2: 'StudioRegPreviewPage', 3: 'RetailersPreviewPage', 4: 'MallPublishDetailPage' },
  9: 'ThirdPartyPreviewPage',
};

function review(company: Company, data: Data): void {
  company.companyState = 2;
  afterReview(data, () => {
    // The company may have been taken back in the meantime, and then nothing is approved or
    // announced. If it was handed in again, the first callback to run approves it and a later one
    // stops here at state 5.
    if (company.companyState !== 2) return;
    // `passDate` keeps the day of the first approval; later ones only clear the reason and set the
    // state.
    Object.assign(company, { companyState: 5, passDate: company.passDate ?? daysAgo(0), reason: '', reasonType: '' });
    const { companyId, companyName, companyLogo: picture, companyType } = company;
    const news = { title: '企业资料审核通过', content: `${companyName}可以在平台上经营了`, picture };
    tellCompany(companyId, { msgType: 2, ...news, page: previews[companyType], query: { companyId } }, data);
  });
}

const saveDraft =
  (companyType: number) =>
  (sent: SavedRegistration, data: Data, context: Context): RegistrationIds => {
    // The client learns the ids here, which a first save has just created, and sends `companyId`
    // with the next save to change the same company.
    const { companyId, contactId = '', deptId = '', ...rest } = save(companyType, sent, data, context);
    const typeId = typeIds[companyType as keyof typeof typeIds];
    return { companyId, contactId, deptId, ...(typeId && { [typeId]: rest[typeId] }) };
  };

const submit =
  (companyType: number) =>
  (sent: SavedRegistration, data: Data, context: Context): void => {
    // Looks at what was sent, not at what an earlier draft stored, and comes before `save`, so an
    // incomplete form changes nothing.
    if (!sent.address || !sent.licensePath) throw refuse('company_param_empty_busi', '请完善企业资料');
    // `save` throws on any refusal, so a review starts only for a registration that was stored.
    review(save(companyType, sent, data, context), data);
  };

/** Takes what a company says of itself. Most types have that reviewed too; a company that waits for a review may add it. */
const introduce =
  (isReviewed: boolean) =>
  (sent: SavedIntroduction, data: Data, context: Context): { companyId: string } => {
    const company = changedCompany(sent, data, context);
    // Unlike `save`, this lets state 2 through; only state 3 is closed.
    if (company.companyState === 3) throw refuse('companyinfo_state_error', '审核中的资料不能修改');
    if (isReviewed) keepApproved(company, data);
    // With null for the contacts, `kept` drops them from the changes and the stored contact list
    // stays.
    Object.assign(company, kept({ ...sent, deptContactJson: null }, company, data), { modifyDate: daysAgo(0) });
    // A reviewed introduction puts the company back into state 2, even if it was approved. Without
    // review the state stays and the new text counts at once.
    if (isReviewed) review(company, data);
    return { companyId: company.companyId };
  };

/** Takes a registration back from the reviewers, who mustn't have begun yet. */
function revoke(sent: { companyId: string }, data: Data, context: Context): { companyState: number } {
  const company = changedCompany(sent, data, context);
  // Needs exactly state 2. The callback of the review isn't cancelled; it finds state 1 and does
  // nothing.
  if (company.companyState !== 2) throw refuse('companyinfo_state_error', '企业状态已变更，不能撤销');
  return { companyState: (company.companyState = 1) };
}

/** Gives up what was changed since the last approval. A company that was never approved goes altogether. */
function discard(sent: { companyId: string }, data: Data, context: Context): void {
  const company = changedCompany(sent, data, context);
  if (![1, 4].includes(company.companyState)) throw refuse('companyinfo_state_error', '企业状态错误');
  const approved = data.approvedCompanies.get(company.companyId);
  // The copy was taken in state 5, so assigning it brings back that state along with the old
  // values. The row stays the same object in the list.
  if (approved) return void Object.assign(company, approved);
  data.companies.splice(data.companies.indexOf(company), 1);
  // Everybody in the company is released, not only the user who gives it up. Without a `companyId`
  // they can found a company or ask to join one again.
  for (const user of data.users.filter(({ companyId }) => companyId === company.companyId)) {
    Object.assign(user, { companyId: undefined, judgeId: '1005', jobPosition: '', isOwner: undefined });
  }
}

/**
 * The number handed to `saveDraft` and `submit` is the company type of the form, which `save`
 * compares with the stored type. Of the introductions only the retailers' goes unreviewed.
 */
export const companyAnswers: Answers<typeof companyCalls> = {
  'company/brandsinfo/querybrandbycompanyid': ownCompany,
  'company/studio/checkstudiobycompanyid': ownCompany,
  'company/studio/querystudioforproduct': ({ studioId }, { companies }) => {
    const studio = companies.find((row) => row.companyId === studioId && row.companyType === 2);
    if (!studio) throw refuse('company_studio_notexist_busi', '没有这个工作室');
    const { companyName, companyAbbreviation: studioName, companyLogo: logoPath } = studio;
    const { studioDesc, appearence, productDisplayPath } = studio;
    // The banner is the first picture of a list with commas: "a,b" gives "a". The display pictures
    // come first, then `appearence`, and with neither the path is empty.
    const [bannerPath] = (productDisplayPath || appearence || '').split(',');
    return { studioId, studioName, companyName, studioDesc, logoPath, bannerPath };
  },
  'company/channelsinfo/querychannelsinfovbycompanyid': (sent, data, context) => {
    const company = ownCompany(sent, data, context);
    return { ...company, channelName: company.companyAbbreviation };
  },
  // Shopping centres hand in the name and the logo of their project.
  'company/mall/querymycompany': (sent, data, context) => {
    const company = ownCompany(sent, data, context);
    return { ...company, abbreviation: company.companyAbbreviation, logoPath: company.companyLogo };
  },
  'company/thirdparty/querythirdpartydetails': ownCompany,

  'company/brandsinfo/brandsavedraft': saveDraft(1),
  'company/studio/studiosavedraft': saveDraft(2),
  'company/channelsinfo/channelsavedraft': saveDraft(3),
  'company/mall/mallsavedraft': saveDraft(4),
  'company/thirdparty/thirdpartysavedraft': saveDraft(9),

  'company/brandsinfo/brandsubmit': submit(1),
  'company/studio/studiosubmit': submit(2),
  'company/channelsinfo/channelsubmit': submit(3),
  'company/mall/mallsubmit': submit(4),
  'company/thirdparty/thirdpartysubmit': submit(9),

  'company/brandsinfo/modifybrandsintroductioninformation': introduce(true),
  'company/studio/modifystudiointroductioninformation': introduce(true),
  'company/channelsinfo/modifychannelsintroductioninformation': introduce(false),
  'company/mall/modifymallintroductioninformation': introduce(true),

  'company/joincompany/querycompanylist': ({ companyName, ...request }, { companies, joinRequests }, { user }) =>
    paged(
      companies
        .filter((row) => row.companyState === 5 && row.companyName.includes(companyName))
        .map(({ companyId, companyLogo, companyType, province, city, ...row }) => ({
          ...{ companyId, companyLogo, companyType, province, city, companyName: row.companyName },
          applyState: joinRequests.find((wish) => wish.companyId === companyId && wish.userId === user.userId)
            ?.applyState,
        })),
      request,
    ),
  'company/joincompany/addapply': ({ companyId }, { joinRequests }, { user }) => {
    if (user.companyId) throw refuse('company_company_exist_busi', '您已有所属企业');
    // Only requests in state 1 still wait. One that was answered doesn't stand in the way of a new
    // one to the same company.
    const isMine = (row: StoredJoinRequest) => row.userId === user.userId && row.applyState === 1;
    if (joinRequests.some((row) => isMine(row) && row.companyId === companyId)) {
      throw refuse('company_joinapply_exist_busi', '您已提交过申请，请等待企业审核');
    }
    // An answer changes a request's state and leaves the row in the list, so the length gives the
    // next number.
    const applyId = idOf(92, joinRequests.length + 1);
    joinRequests.push({ applyId, userId: user.userId, companyId, applyState: 1, createDate: daysAgo(0) });
  },
  'company/joincompany/queryapplylist': (_, data, context) =>
    waitingRequests(data, managedCompany(context)).flatMap(({ applyId, userId, createDate }) => {
      const user = data.users.find((row) => row.userId === userId);
      // A request whose user can't be found is left out of the list.
      if (!user) return [];
      const { userName, userPhoto, phone } = user;
      return [{ applyId, createDate, userName, userPhoto, phone }];
    }),
  'company/joincompany/answerapply': ({ applyId, applyState }, data, context) => {
    const company = managedCompany(context);
    // Searches only what still waits at the user's own company, so a request that was answered or
    // went to another company is refused.
    const wish = waitingRequests(data, company).find((row) => row.applyId === applyId);
    if (!wish) throw refuse('company_joinapply_notexist_busi', '该申请已处理');
    // State 2 accepts: the user is taken into the company before the request is marked. Any other
    // state only marks it, and the message then says that it was declined.
    if (Number(applyState) === 2)
      takeIn(
        data.users.find((row) => row.userId === wish.userId)!,
        company,
      );
    wish.applyState = Number(applyState);
    const title = wish.applyState === 2 ? '您已加入企业' : '加入申请未通过';
    const { companyName: content, companyLogo: picture } = ownCompany({ companyId: company }, data, context);
    tell(wish.userId, { msgType: 2, title, content, picture, page: 'MyInvitationPage', query: {} }, data);
  },

  'company/adviser/getadviser': ({ adviserType }) => {
    const adviserPhone = advisersByType[adviserType];
    // Builds a new array for types 1 and 2, so the shared `advisers` don't grow with each call.
    return adviserPhone ? [...advisers, { adviserPhone }] : advisers;
  },
  'company/companyinfo/cancelexaminecompany': revoke,
  'company/companyinfo/cancelupdatecompany': discard,

  'company/companyinfo/queryothercompanybycompanyid': ({ companyId }, { companies, users }) => {
    const company = companies.find((row) => row.companyId === companyId);
    if (!company) throw refuse('company_company_notexist_busi', '没有这家公司');
    // The company's names, logo and licence come from its row; the first approval date, 700 days
    // back, and the scores are the same for all companies.
    return {
      companyId,
      companyName: company.companyName,
      abbreviation: company.companyAbbreviation,
      userId: users.find((user) => user.companyId === companyId)?.userId,
      logoPath: company.companyLogo,
      licensePath: company.licensePath,
      firstPassDate: daysAgo(700).slice(0, 10),
      extJson: JSON.stringify({ scoreQuality: 4.9, scoreLogistics: 4.8, scoreService: 4.9 }),
    };
  },

  'company/brandsshow/selectallbrandsnewbybrandid': () => [],
};
