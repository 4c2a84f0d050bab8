/*
 * Works out who has read or enrolled in a publication, and whether a user may see whom to call.
 * Readers, enrolments and details find the person's company through `senderOf`, and both lists
 * pass phone numbers through `masked`. Everything is computed from `Data` at each call and nothing
 * in it is changed. `requirePackage` is the throwing form of `hasPackage`, for calls that must
 * stop there.
 */
import type { EnrollDetails, EnrolledUser, InfoBrowseUser } from '../src/api/own-publications';
import type { KeptEnroll } from '../src/api/infomanage';
import { refuse } from './api';
import type { Data } from './data';
import type { Publication } from './data/publications';
import type { User } from './data/users';

/** The company of a user, or what he is without one. */
function senderOf({ users, companies }: Data, userId: string | undefined) {
  // An unknown id isn't an error: the fields fall back from the company to the user and then to
  // fixed values. The name uses `||` for the user, so an empty user name becomes 游客 too.
  const user = users.find((row) => row.userId === userId);
  const company = companies.find(({ companyId }) => companyId === user?.companyId);
  return {
    user,
    companyId: company?.companyId ?? '',
    companyType: company?.companyType ?? user?.companyType ?? '',
    companyName: company?.companyName ?? (user?.userName || '游客'),
    companyLogo: company?.companyLogo ?? '',
  };
}

/** Lists don't tell whom to call. */
export const masked = (phone = '') => phone.replace(/^(\d{3})\d{4}/, '$1****');

/** Whoever has looked at a publication, the latest first. Its own company's people don't count. */
export function readersOf(data: Data, { infoId, companyId }: Publication): InfoBrowseUser[] {
  // One person can be in both lists and several times in each.
  const seen = [...data.footprints, ...data.readers].filter((row) => row.infoId === infoId);
  const latest = new Map<string, string>();
  // Dates are compared as text, so their format has to sort like time. A row with an empty date
  // never gets in.
  for (const { userId, date } of seen) if (date > (latest.get(userId) ?? '')) latest.set(userId, date);
  return [...latest]
    .sort(([, one], [, other]) => other.localeCompare(one))
    .map(([userId, modifyDate]) => {
      // Takes the user's record out of the spread, so that only chosen fields of it reach the
      // answer. The filter has to come after this step, which finds the company; readers without
      // one have '' and stay.
      const { user, ...company } = senderOf(data, userId);
      return { userId, ...company, userPhoto: user?.userPhoto ?? '', phone: masked(user?.phone), modifyDate };
    })
    .filter((row) => !companyId || row.companyId !== companyId);
}

/** Whoever has enrolled, the latest first. */
export const enrolledIn = (data: Data, { infoId }: Publication): EnrolledUser[] =>
  data.enrolls
    .filter((row) => row.infoId === infoId)
    .sort((one, other) => (other.createDate ?? '').localeCompare(one.createDate ?? ''))
    .map(({ enrollId, infoType, userId, contactName, contactPhone, createDate }) => {
      const { user, ...company } = senderOf(data, userId);
      // For an unknown sender `senderOf` would say 游客; the name left with the enrolment tells
      // more.
      const companyName = user ? company.companyName : contactName;
      return {
        enrollId,
        infoType,
        ...company,
        companyName,
        contactPhone: masked(contactPhone),
        modifyDate: createDate,
      };
    });

/** An enrolment with its sender and with what it is for. */
export function enrolmentDetails(data: Data, enroll: KeptEnroll): EnrollDetails {
  // The publication may be missing; its fields are then undefined.
  const info = data.publications.find(({ infoId }) => infoId === enroll.infoId);
  // Spread after the enrolment, these win over fields of the same name. Nothing is masked here,
  // unlike in the lists.
  const { companyId, companyType, companyName } = senderOf(data, enroll.userId);
  return {
    ...enroll,
    companyId,
    companyType,
    companyName,
    infoCompanyName: info?.companyName,
    infoCompanyLogo: info?.companyLogo,
    infoCompanyType: info?.companyType,
    companyAbbr: info?.companyAbbr,
    infoState: info?.infoState,
  };
}

/** Whom to call is part of the service packages, which are for approved companies. */
export const hasPackage = ({ companies, companiesWithoutPackage }: Data, user: User): boolean =>
  companies.some(({ companyId, companyState }) => companyId === user.companyId && companyState === 5) &&
  !companiesWithoutPackage.includes(user.companyId!);

/**
 * Returns nothing when the company is approved and not listed as without a package; `openPackage`
 * takes it off that list.
 */
export function requirePackage(data: Data, user: User): void {
  if (!hasPackage(data, user)) {
    throw refuse('info_nopackage_error_busi', '您的服务套餐不包含查看联系信息');
  }
}
