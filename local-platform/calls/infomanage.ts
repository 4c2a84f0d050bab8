/*
 * Answers the calls about publications and the enrolments in them: public lists and searches, a
 * publication's details, the owner's edits, and signing up. Public lists start from `published`,
 * drop the long fields with `inList` and are cut into pages last. Single publications come from
 * `find` for readers and from `findOwn` for their owners, and both throw instead of returning
 * nothing. The handlers work on the shared `data` objects themselves, so a raised count or a new
 * text is there for the next call.
 */
import type {
  CompanyInfoSearch,
  FoundInfo,
  infomanageCalls,
  InfoItem,
  KeptEnroll,
  SentEnroll,
} from '../../src/api/infomanage';
import { type Answers, paged, refuse } from '../api';
import type { Data } from '../data';
import type { Album } from '../data/albums';
import { companyById } from '../data/companies';
import { daysAgo, newId } from '../data/ids';
import type { Publication } from '../data/publications';
import type { User } from '../data/users';
import { leaveFootprint } from '../footprints';
import { publishersPage, tell } from '../messages';
import { hasPackage, readersOf, requirePackage } from '../publication-audience';
import { requireRight } from '../staff';
import { findOwnAlbum } from './classroom';

/**
 * A refresh date outranks the date of approval. A publication with neither counts as '' and so
 * sorts last.
 */
const latest = ({ refreshDate, passDate }: Publication) => refreshDate || passDate || '';

/** What everybody may read, the latest first. What was called off or closed is found by those alone who know of it. */
const published = ({ publications }: Data) =>
  publications
    .filter(({ infoState }) => [5, 6].includes(Number(infoState)))
    .sort((one, other) => latest(other).localeCompare(latest(one)));

/** Lists come without what only the single publication shows. */
export const inList = ({
  textContent,
  contentList,
  infoInvite,
  sceneInfo,
  seats,
  failReasion,
  contactName,
  contactPhone,
  ...row
}: Publication): InfoItem => {
  // These names are taken out only to keep them from `row`; naming them here counts as a use for
  // checks on unused variables. A new field for the single publication alone must be added to both
  // lists.
  void [textContent, contentList, infoInvite, sceneInfo, seats, failReasion, contactName, contactPhone];
  return row;
};

/** What companies of one type have published, with their texts. */
function ofCompanyType(sent: CompanyInfoSearch, data: Data) {
  const { companyType, searchTerm = '', secondType, timeSort } = sent;
  // Days are compared as text by their first ten characters. A `passDate` with a time behind the
  // same day is the longer text, so it still counts as reaching that day.
  const day = (age: number) => daysAgo(age).slice(0, 10);
  // 95 stands for everything older than 90 days; another number is the age in days that is still
  // let in, so 30 keeps what passed in the last 30 days. Without a date a row fits only 95 or no
  // limit.
  const isWithin = (date = '') =>
    Number(timeSort) === 95 ? date < day(90) : !timeSort || date >= day(Number(timeSort));
  // Filters that weren't sent let every row through, and an empty search term is found in any
  // name. Once a province, city or region is chosen, a row whose company isn't found drops out.
  const rows = published(data).filter((row) => {
    const company = companyById(data.companies, row.companyId);
    return (
      String(row.companyType) === String(companyType) &&
      (!secondType || String(row.secondType) === String(secondType)) &&
      isWithin(row.passDate ?? '') &&
      (['province', 'city', 'region'] as const).every((part) => !sent[part] || company?.[part] === sent[part]) &&
      [row.infoName, row.companyName].some((text) => text.includes(searchTerm.trim()))
    );
  });
  // Bold tags vanish without a gap because they may stand inside a word, while other tags become a
  // space to keep paragraphs apart: "<p>A<strong>B</strong></p><p>C</p>" gives "AB C".
  return rows.map((row) => ({
    ...inList(row),
    infoContent: row.textContent
      ?.replace(/<\/?strong>/g, '')
      .replace(/<[^>]+>/g, ' ')
      .replace(/\s+/g, ' ')
      .trim(),
  }));
}

/**
 * Gives an album the shape of a found publication, so that both fit in one result list; `mainType`
 * 2 tells it from the publications, which get 1.
 */
const asFound = (album: Album): FoundInfo => ({
  mainType: 2,
  infoId: album.albumId,
  infoType: album.albumType,
  secondType: '',
  infoName: album.albumName,
  infoBanner: album.coverPicture,
  companyName: album.publishCompanyName,
  scanNum: album.scanNum,
  passDate: album.createDate,
});

/**
 * Accepts states above 6 too, which `published` leaves out, so a link to a cancelled activity
 * still opens. Enrolling in one is stopped later by `isOver`.
 */
function find({ publications }: Data, infoId: string) {
  const found = publications.find((row) => row.infoId === infoId && Number(row.infoState) >= 5);
  if (!found) throw refuse('infomanage_info_notexist_busi', '该信息不存在或已下架');
  return found;
}

/** A publication of the user's own company, whatever its state. */
export function findOwn({ publications }: Data, infoId: string, { companyId, userId }: User) {
  // With a company, the company decides, so colleagues can edit each other's publications; the
  // user's own id counts only when he has none. An unknown id and a foreign one get the same
  // refusal.
  const found = publications.find((row) => row.infoId === infoId);
  const isOwn = found && (companyId ? found.companyId === companyId : found.userId === userId);
  if (!isOwn) throw refuse('infomanage_info_notexist_busi', '该信息不存在或已删除');
  return found;
}

/** An activity lasts until the end of its last day, unless it was called off. */
const isOver = ({ endDate, infoState }: Publication) =>
  Number(infoState) > 6 || (!!endDate && endDate.slice(0, 10) < daysAgo(0).slice(0, 10));

/** Whether somebody is told whom to call: for an activity everybody, for a demand those companies that may look it up. */
function knowsContact(data: Data, info: Publication, visitor: User | undefined): boolean {
  // Type 2 is the demand. Its contact needs a signed-in visitor who is from the same company or
  // holds a package.
  if (Number(info.infoType) !== 2) return true;
  return !!visitor && (info.companyId === visitor.companyId || hasPackage(data, visitor));
}

/** Who has no account is known by his phone alone. */
const isSentBy = (visitor: User | undefined, { userId, contactPhone }: KeptEnroll) =>
  userId ? userId === visitor?.userId : !visitor || visitor.phone === contactPhone;

const colleagues = ({ users }: Data, { companyId, userId }: User) =>
  companyId ? users.filter((row) => row.companyId === companyId).map((row) => row.userId) : [userId];

/** Enrolments of some users, the latest first: in activities of the platform, or in all others. */
const enrolmentsOf = ({ enrolls, publications }: Data, userIds: string[], isPlatforms: boolean): SentEnroll[] =>
  enrolls
    .filter(({ userId, infoType }) => userIds.includes(userId ?? '') && (Number(infoType) === 3) === isPlatforms)
    .reverse()
    .map((row) => {
      // An enrolment stays in the list even if its publication is no longer found; the fields
      // taken from it are then undefined.
      const info = publications.find(({ infoId }) => infoId === row.infoId);
      return {
        ...row,
        infoCompanyLogo: info?.companyLogo,
        infoCompanyType: info?.companyType,
        infoState: info?.infoState,
        bannerPath: info?.infoBanner,
      };
    });

export const infomanageAnswers: Answers<typeof infomanageCalls> = {
  'infomanage/infomanage/showinfolist': ({ threeType, ...page }, data) =>
    paged(
      published(data)
        .filter((row) => !threeType || String(row.threeType) === String(threeType))
        .map(inList),
      page,
    ),
  'infomanage/infomanage/infosearch': (sent, data) => {
    // The fields that were sent choose the kind of search. `companyType` must be tested first,
    // since such a search may carry a `secondType` as well.
    if ('companyType' in sent) return paged(ofCompanyType(sent, data), sent);
    if ('secondType' in sent) {
      const rows = published(data).filter(({ secondType }) => String(secondType) === String(sent.secondType));
      return paged(rows.map(inList), sent);
    }
    const holds = (...texts: (string | undefined)[]) => texts.some((text) => text?.includes(sent.searchTerm.trim()));
    const infos = published(data).filter(({ infoName, companyName }) => holds(infoName, companyName));
    const albums = data.albums.filter(({ albumName, albumState }) => Number(albumState) === 5 && holds(albumName));
    // Publications come before albums and paging runs over the joined list, so albums start only
    // after the last matching publication.
    return paged([...infos.map((row) => ({ ...inList(row), mainType: 1 })), ...albums.map(asFound)], sent);
  },
  'infomanage/infomanage/showhotinfosincycle': (page, data) =>
    paged(
      published(data)
        .sort((one, other) => other.scanNum - one.scanNum)
        .map(inList),
      page,
    ),
  'infomanage/infomanage/showtradebulletinlist': (page, data) =>
    paged(
      published(data)
        .filter(({ secondType }) => Number(secondType) === 9)
        .map(inList),
      page,
    ),
  'infomanage/infomanage/showcompanyinfolist': ({ companyId, ...page }, data) =>
    paged(
      published(data)
        .filter((row) => row.companyId && row.companyId === companyById(data.companies, companyId)?.companyId)
        .map(inList),
      page,
    ),
  'infomanage/infomanage/queryhotbroadcastword': (_, { hotWords }) => hotWords,

  'infomanage/infomanage/showinfodetails': ({ infoId }, data, { visitor }) => {
    // `find` throws for an unknown id, so neither the count nor the footprint changes then.
    const info = find(data, infoId);
    info.scanNum++;
    leaveFootprint(data, visitor, { infoId });
    // Comparing the objects themselves works because `published` and `find` both hand out the rows
    // stored in `data`.
    const others = published(data).filter((row) => row.companyId === info.companyId && row !== info);
    // Without a visitor this stays false, even where guests have enrolled without a user id.
    const hasEnrolled = data.enrolls.some((row) => row.infoId === infoId && visitor && row.userId === visitor.userId);
    return {
      ...info,
      ...(!knowsContact(data, info, visitor) && { contactName: '', contactPhone: '' }),
      isErolled: hasEnrolled ? 1 : 0,
      infoList: info.companyId ? others.slice(0, 8).map(inList) : [],
    };
  },
  'infomanage/infomanage/queryinfocontactsimplify': (_, data, { user }) => requirePackage(data, user),

  'infomanage/infomanage/querymyinfodetails': ({ infoId }, data, { user }) => {
    // Works in any state and, unlike the public details, doesn't raise `scanNum`. The total counts
    // all readers, while the list shows the first three.
    const info = findOwn(data, infoId, user);
    const readers = readersOf(data, info);
    return { ...info, browseUserTotal: readers.length, userList: readers.slice(0, 3) };
  },
  'infomanage/infomanage/savecontent': ({ infoId, textContent }, data, { user }) => {
    requireRight(user, 'publications');
    const info = findOwn(data, infoId, user);
    // A missing text keeps the old one; an empty text clears it.
    info.textContent = textContent ?? info.textContent;
  },
  'infomanage/infomanage/saveinfocontentlist': ({ infoId, contentList }, data, context) => {
    requireRight(context.user, 'publications');
    // The id may belong to an album or a publication, and each has its own check of ownership.
    const isAlbum = data.albums.some(({ albumId }) => albumId === infoId);
    const owner = isAlbum ? findOwnAlbum(data, infoId, context) : findOwn(data, infoId, context.user);
    owner.contentList = contentList;
  },

  // A visitor finds the sessions again that were chosen under a number, but neither name nor address.
  'infomanage/infoenroll/queryenrollbycondition': ({ infoId, contactPhone, ...page }, { enrolls }, { visitor }) =>
    paged(
      enrolls
        .filter((row) => row.infoId === infoId && row.contactPhone === contactPhone && isSentBy(visitor, row))
        .map((row) =>
          visitor ? row : { infoId, contactPhone, contactName: '', enrollId: row.enrollId, sceneInfo: row.sceneInfo },
        ),
      page,
    ),
  'infomanage/infoenroll/querymyinfoenrolls': ({ infoType, ...page }, data, { user }) =>
    paged(enrolmentsOf(data, [user.userId], Number(infoType) === 3), page),
  'infomanage/infoenroll/querycompanyinfoenrolls': ({ infoType, ...page }, data, { user }) =>
    paged(enrolmentsOf(data, colleagues(data, user), Number(infoType) === 3), page),
  'infomanage/specialactivities/queryactivitiesenrollbyuserid': (page, { goodsEnrolls }, { user }) =>
    paged(
      goodsEnrolls.filter(({ userId }) => userId === user.userId),
      page,
    ),
  'infomanage/specialactivities/queryactivitiesenrollbycompanyid': (page, data, { user }) =>
    paged(
      data.goodsEnrolls.filter(({ userId }) => colleagues(data, user).includes(userId)),
      page,
    ),
  'infomanage/infoenroll/addinfoenroll': ({ sceneInfo, ...sent }, data, { visitor }) => {
    const info = find(data, sent.infoId);
    // An earlier enrolment by the same sender under the same phone number. Sending again replaces
    // it instead of adding a second.
    const known = data.enrolls.find(
      (row) => row.infoId === sent.infoId && row.contactPhone === sent.contactPhone && isSentBy(visitor, row),
    );
    if (Number(info.enrollType) !== 1) throw refuse('infoenroll_info_closed_busi', '该信息不接受报名');
    if (isOver(info)) throw refuse('infoenroll_info_ended_busi', '该信息已结束或取消，不能报名');
    // No `seats`, or 0, means no limit. With 30 seats and 30 enrolled a newcomer is refused, but
    // somebody already enrolled may still change his sessions.
    if (info.seats && info.enrollNum >= info.seats && !known) {
      throw refuse('infoenroll_info_full_busi', '报名人数已满，请关注下一期');
    }
    // All refusals come before this, so a refused call changes nothing. The list is replaced, not
    // altered in place, which is why it is reached through `data`. The new row goes to the end,
    // where the reversed lists find the latest.
    data.enrolls = data.enrolls.filter((row) => row !== known);
    data.enrolls.push({
      ...sent,
      userId: visitor?.userId,
      sceneInfo: JSON.stringify(sceneInfo),
      enrollId: known?.enrollId ?? newId(63),
      createDate: daysAgo(0),
    });
    // A replaced enrolment keeps its id and its seat, so the number rises only for a new one. The
    // publisher is told in both cases.
    if (!known) info.enrollNum++;
    const content = `${sent.contactName}报名了《${info.infoName}》`;
    tell(info.userId, { msgType: 2, title: '收到新的报名', content, ...publishersPage(info) }, data);
    return { sendSmsFlag: false };
  },
};
