/*
 * Takes publications from draft through review to being published, and answers what the publishing
 * form asks about a company. The saving calls go through save, which checks the right, the form
 * and the current state before it copies the permitted fields. The state itself isn't among those
 * fields: the handlers set it after saving, to 1 for a draft and to 2 for review. Sending to
 * review hands publish over as a callback, which looks at the state again when it runs.
 */
import type { ActivityForm, DemandForm, InvitedObject, publishingCalls } from '../../src/api/publishing';
import { type Answers, paged, refuse } from '../api';
import type { Data } from '../data';
import { daysAgo, newId } from '../data/ids';
import type { Publication } from '../data/publications';
import type { User } from '../data/users';
import { publishersPage, tell } from '../messages';
import { afterReview } from '../review';
import { requireApproved, requireRight } from '../staff';
import { goodsClassNames, ownCompany } from './company';
import { findOwn } from './infomanage';

type Form = ActivityForm | DemandForm;

/** What the publisher says of it. The rest of a record that comes back is the platform's own. */
const written = [
  ...['infoName', 'infoType', 'secondType', 'threeType', 'startDate', 'endDate'],
  ...['province', 'city', 'region', 'address', 'contactName', 'contactPhone', 'companyLogo', 'enrollType'],
  ...['infoBanner', 'infoPicture', 'infoContent', 'infoUrl', 'textContent', 'contentList'],
];

/**
 * These are cut to the day and stored as its midnight.
 */
const DATES = ['startDate', 'endDate'];

/** A publication that nothing has been written of yet. */
function begin(data: Data, { companyId, userId, userType }: User): Publication {
  // The company's names, type and logo are copied into the record, so later changes to the company
  // don't show in it. A user without a company gets blanks.
  const company = data.companies.find((row) => row.companyId === companyId);
  const info: Publication = {
    ...{ infoId: newId(60), infoName: '', infoType: 1, secondType: '', threeType: '' },
    ...{ infoState: 1, userType, userId, companyId: companyId ?? '', failReasion: '' },
    companyName: company?.companyName ?? '',
    companyAbbr: company?.companyAbbreviation ?? '',
    companyType: company?.companyType ?? '',
    companyLogo: company?.companyLogo ?? '',
    logoPath: company?.companyLogo ?? '',
    ...{ province: '', city: '', region: '', address: '', startDate: '', endDate: '', sceneInfo: '' },
    ...{ infoBanner: '', infoPicture: '', infoContent: '', infoUrl: '', textContent: '', contentList: [] },
    ...{ contactName: '', contactPhone: '', enrollType: 1, infoInvite: null, scanNum: 0, enrollNum: 0, seats: 0 },
    ...{ createDate: daysAgo(0), modifyDate: '', passDate: '', refreshDate: '' },
  };
  // The record joins the list before the form's content is in it; save goes on to fill this same
  // object.
  data.publications.push(info);
  return info;
}

/** Criteria come with the values of goods classes, and go out with their names too. */
function inviteOf([criteria]: InvitedObject[], data: Data): Publication['infoInvite'] {
  // Only the first set of criteria is used, and an empty list means no invitation.
  if (!criteria) return null;
  const { ageRange, style, hotPrice, coldPrice, goodsClassValue = '', recommendNum = 0 } = criteria;
  // A class that comes without anything below it gets an empty list, so whoever reads the result
  // can count on an array.
  const goodsClass = Object.fromEntries(
    Object.entries(goodsClassNames(goodsClassValue, data)).map(([name, below]) => [name, below ?? []]),
  );
  return { ageRange, style, hotPrice, coldPrice, goodsClassValue, goodsClass, recommendNum };
}

/** Stores what came, unless it isn't the user's to change at the moment. */
function save(sent: Form, states: number[], data: Data, user: User): Publication {
  requireRight(user, 'publications');
  if (!sent.infoName?.trim() || !sent.secondType) throw refuse('infomanage_param_empty_busi', '请填写类型和标题');
  const info = sent.infoId ? findOwn(data, sent.infoId, user) : begin(data, user);
  // The caller says which states allow a change. A new draft is in state 1, which is among the
  // reviewable ones.
  if (!states.includes(Number(info.infoState))) throw refuse('infomanage_state_error_busi', '该信息当前不能修改');
  // A field must be in the written list and not be null; an empty text does pass and clears what
  // was stored. '2024-06-01T08:30' as a date becomes '2024-06-01 00:00:00', while an empty date
  // stays empty.
  const changes = Object.entries(sent)
    .filter(([name, value]) => written.includes(name) && value !== null)
    .map(([name, value]) => [name, DATES.includes(name) && value ? `${String(value).slice(0, 10)} 00:00:00` : value]);
  Object.assign(info, Object.fromEntries(changes), { modifyDate: daysAgo(0) });
  // The scene information is kept as JSON text, so a list has to be converted. Anything else sent
  // under this name is ignored.
  if (Array.isArray(sent.sceneInfo)) info.sceneInfo = JSON.stringify(sent.sceneInfo);
  // Without the key the old invitation stays; with an empty list it is removed, as inviteOf then
  // gives null.
  if ('inviteCompanyList' in sent) info.infoInvite = inviteOf(sent.inviteCompanyList, data);
  return info;
}

function publish(info: Publication, data: Data) {
  // The state may have changed since the review was asked for: if the user has saved it as a draft
  // meanwhile, it is 1 and stays unpublished. If two reviews were asked for, the first sets 5 and
  // the second stops here, so the publisher is told once.
  if (info.infoState !== 2) return;
  Object.assign(info, { infoState: 5, passDate: daysAgo(0) });
  const news = { title: '信息审核通过', content: `《${info.infoName}》已发布` };
  tell(info.userId, { msgType: 2, ...news, ...publishersPage(info) }, data);
}

/**
 * The states in which updatecheckedinfo may edit. That call doesn't touch the state, so the
 * publication stays published.
 */
const published = [5, 6];
/** Drafts, what waits for its review, what was refused, and what is published and goes through another review. */
const reviewable = [1, 2, 4, ...published];

export const publishingAnswers: Answers<typeof publishingCalls> = {
  'infomanage/infomanage/savedraft': (sent, data, { user }) => {
    const info = save(sent, reviewable, data, user);
    // Set after saving, as save judges by the old state. Something published that is saved as a
    // draft leaves the published states.
    info.infoState = 1;
    return sent.infoId ? {} : { infoId: info.infoId };
  },
  'infomanage/infomanage/savecheck': (sent, data, { user }) => {
    // Approval and package are checked before saving, so a refusal here leaves neither a new
    // record nor a changed one.
    requireApproved(user, data);
    if (data.companiesWithoutPackage.includes(user.companyId ?? '')) {
      throw refuse('info_nopackage_error_busi', '您的服务套餐不包含发布信息');
    }
    const info = save(sent, reviewable, data, user);
    // Has to be 2 before the review is asked for, because publish does nothing in any other state.
    info.infoState = 2;
    afterReview(data, () => publish(info, data));
    return {};
  },
  'infomanage/infomanage/updatecheckedinfo': (sent, data, { user }) => save(sent, published, data, user),

  'company/companyinfo/getcompanyrecommendfield': ({ companyId }, data, context) => {
    const { goodsClass, ageRange, style, hotPrice, coldPrice } = ownCompany({ companyId }, data, context);
    // The company keeps its classes by name, with the names below each one; the form wants their
    // values as well.
    const names = Object.entries((goodsClass ?? {}) as Record<string, string[]>);
    const values = data.goodsClasses
      .flatMap(({ name, value, childList }) => {
        // A top class the company doesn't have gives undefined, which the filter below removes.
        // For one it has, its value comes first and then those of the chosen children: a class 1
        // with child 11 chosen and 12 not gives '1,11'.
        const below = names.find(([known]) => known === name)?.[1];
        return below && [value, ...(childList ?? []).filter((row) => below.includes(row.name)).map((row) => row.value)];
      })
      .filter(Boolean);
    // Missing details are shown as '-'. A 0 isn't missing and becomes '0'.
    return {
      goodsClass: Object.fromEntries(names),
      goodsClassValue: values.join(','),
      ageRange: String(ageRange ?? '-'),
      style: String(style ?? '-'),
      hotPrice: String(hotPrice ?? '-'),
      coldPrice: String(coldPrice ?? '-'),
    };
  },
  'company/companyinfo/querymycontactsbycompanyid': ({ companyId, ...page }, data, context) => ({
    deptContactList: paged(ownCompany({ companyId }, data, context).deptContactList ?? [], page).rows,
  }),
};
