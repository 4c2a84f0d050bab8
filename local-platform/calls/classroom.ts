/*
 * Answers the classroom's calls: visitors read published albums and programs, companies write
 * their own, and users enrol. An album goes from draft (1) to waiting (2) and, by the callback
 * given to `afterReview`, to published (5); deleting sets 0. Calls of a company reach their album
 * or program through `findOwnAlbum` or `findOwnProgram`, which throw if it isn't theirs.
 * Everything works on the objects in `data`, so a change shows in the next call.
 */
import type { AlbumForm, AlbumProgram, classroomCalls, ContentAlbum, ProgramForm } from '../../src/api/classroom';
import type { ContentBlock } from '../../src/api/infomanage';
import { cancelEnroll, enroll } from '../album-enrolling';
import { type Answers, type Context, paged, refuse } from '../api';
import type { Data } from '../data';
import type { AlbumEnroll } from '../data/album-enrolls';
import type { Album } from '../data/albums';
import { daysAgo, idOf, newId } from '../data/ids';
import type { Program } from '../data/programs';
import type { User } from '../data/users';
import { tellCompany } from '../messages';
import { afterReview } from '../review';
import { requireApproved } from '../staff';
import { firstPictureOf } from './filemanage';

/**
 * Albums and programs share this value.
 */
const PUBLISHED = 5;
/** The right to publish for the classroom. */
const PUBLISHES = '101201';

const isPublished = ({ albumState }: Album) => Number(albumState) === PUBLISHED;
/**
 * A visitor has no company, so an album with a company id isn't his.
 */
const isOwn = ({ publishCompanyId }: Album, user: User | undefined) => publishCompanyId === user?.companyId;

const noAlbum = () => refuse('infomanage_album_notexist_busi', '该专辑不存在或已删除');
const noProgram = () => refuse('infomanage_program_notexist_busi', '该节目不存在或已删除');

/**
 * Somebody else's album gets the same refusal as an unknown one, so the reply doesn't tell that it
 * exists. The state isn't looked at: callers that need a certain one check it themselves.
 */
export function findOwnAlbum({ albums }: Data, albumId: string, { user }: Context): Album {
  const found = albums.find((row) => row.albumId === albumId && isOwn(row, user));
  if (!found) throw noAlbum();
  return found;
}

/**
 * A program names no company of its own: it belongs to whoever owns its album, so the album's
 * check decides.
 */
function findOwnProgram(data: Data, programId: string, context: Context): Program {
  const found = data.programs.find((row) => row.programId === programId);
  if (!found) throw noProgram();
  findOwnAlbum(data, found.albumId, context);
  return found;
}

/** The programs of an album in their order: to others than its company those alone that are published. */
const programsOf = ({ programs }: Data, album: Album, visitor: User | undefined) =>
  programs
    .filter((row) => row.albumId === album.albumId)
    .filter(({ programState }) => isOwn(album, visitor) || Number(programState) === PUBLISHED)
    .sort((one, other) => Number(one.programSerialNumber) - Number(other.programSerialNumber));

/**
 * Lists go out without the content blocks; those come with the details of a single program.
 */
const inList = ({ contentList, ...row }: Program): AlbumProgram => {
  void contentList;
  return row;
};

/** Every film with the address of its first picture. */
const withCovers = (blocks: ContentBlock[], origin: string) =>
  Promise.all(
    blocks.map(async (block) =>
      Number(block.contentType) === 3
        ? { ...block, videoPicture: await firstPictureOf(String(block.contentData), origin) }
        : block,
    ),
  );

/**
 * The total counts what the caller may see: of 5 programs with 2 drafts a visitor gets 3, the
 * album's company 5. The result is a copy, so the pictures added to films aren't stored.
 */
async function detailsOf(album: Album, data: Data, { visitor, origin }: Context): Promise<ContentAlbum> {
  const programList = programsOf(data, album, visitor).map(inList);
  const contentList = await withCovers(album.contentList, origin);
  return { ...album, contentList, programList, programTotal: programList.length };
}

async function detailsOfProgram(program: Program, { albums }: Data, { origin }: Context): Promise<AlbumProgram> {
  const albumName = albums.find(({ albumId }) => albumId === program.albumId)?.albumName;
  return { ...program, contentList: await withCovers(program.contentList, origin), albumName };
}

/**
 * Splitting at the commas compares whole codes; a search in the text would also find the right
 * inside a longer code.
 */
const mayPublish = ({ judgeId }: User) => judgeId.split(',').includes(PUBLISHES);

/** What a form has sent, in the place of what was there. */
function write(album: Album, sent: AlbumForm, data: Data): void {
  const { albumType, albumClass, albumName, coverPicture, albumAbstract, contentList, chargeType, chargeAmount } = sent;
  // Takes the named fields alone, so an id or a state in the form changes nothing. Content that's
  // missing empties the album, and an amount that can't be read becomes 0. The state is left to
  // the caller.
  Object.assign(album, {
    ...{ albumName, coverPicture, albumAbstract, contentList: contentList ?? [] },
    ...{ albumType: Number(albumType), albumClass: Number(albumClass) },
    ...{ chargeType: Number(chargeType), chargeAmount: Number(chargeAmount) || 0 },
    modifyDate: daysAgo(0),
  });
  for (const { programId, programChargeType } of sent.programList ?? []) {
    // Both ids have to match, so a form can't change the programs of another album.
    const program = data.programs.find((row) => row.programId === programId && row.albumId === album.albumId);
    if (program) program.programChargeType = Number(programChargeType);
  }
}

/**
 * Needed before others can read an album. A draft gets by with name and class, which `saveAlbum`
 * checks.
 */
function checkWhole({ albumName, albumClass, coverPicture, contentList }: AlbumForm): void {
  if (albumName && albumClass && coverPicture && contentList?.length) return;
  throw refuse('infomanage_album_param_busi', '请填写完整的专辑信息');
}

/** A draft, or one that was refused: whatever else the platform's reviewers have had in hand can't be changed. */
const isOpen = ({ albumState }: Album) => [1, 4].includes(Number(albumState));

/**
 * Creates an album or changes an open one, and gives it the state asked for. The refusals all come
 * before the first change. A refused album, in state 4, is back at 1 or 2 after this.
 */
function saveAlbum(sent: AlbumForm, albumState: 1 | 2, data: Data, context: Context): Album {
  const { companyId } = context.user;
  const company = data.companies.find((row) => row.companyId === companyId);
  if (!company || !mayPublish(context.user)) throw refuse('gateway_access_schoolknowledge_busi', '没有学院管理权限');
  if (!sent.albumName || !sent.albumClass) throw refuse('infomanage_album_param_busi', '请填写专辑名称和分类');
  const known = sent.albumId ? findOwnAlbum(data, sent.albumId, context) : undefined;
  if (known && !isOpen(known)) throw refuse('infomanage_album_state_busi', '当前状态不能修改');
  // The id comes from the length of the list. `deletealbum` keeps the row and just sets its state,
  // so deleting doesn't make a number come up twice.
  const album = known ?? {
    ...{ albumId: idOf(62, data.albums.length + 1), albumType: 1, albumName: '', coverPicture: '', albumAbstract: '' },
    ...{ albumClass: 1, contentList: [], chargeType: 1, chargeAmount: 0, albumState, reason: '' },
    ...{ scanNum: 0, enrollNum: 0, subscribeNum: 0, createDate: daysAgo(0), modifyDate: daysAgo(0) },
    publishCompanyId: company.companyId,
    publishCompanyType: company.companyType,
    publishCompanyName: company.companyName,
    publishCompanyLogo: company.companyLogo,
  };
  write(album, sent, data);
  album.albumState = albumState;
  // A new album is stored after it's filled, and at the front, where the lists begin.
  if (!known) data.albums.unshift(album);
  return album;
}

function publish(album: Album, data: Data): void {
  // The company may have called `inforevoke` in the meantime: then the state is 1, and the album
  // stays a draft without any message.
  if (Number(album.albumState) !== 2) return;
  album.albumState = PUBLISHED;
  const { albumId, albumName, coverPicture: picture } = album;
  const news = { title: '专辑审核通过', content: `《${albumName}》已发布`, picture };
  const target = { page: 'PublishFashionClassroomDetailPage', query: { albumId } };
  tellCompany(album.publishCompanyId, { msgType: 2, ...news, ...target }, data);
}

/**
 * Creates a program, or changes a known one by whatever fields are sent. Title and serial number
 * are required for a new one alone, as a known one has them already.
 */
function saveProgram(sent: Partial<ProgramForm>, programState: 1 | 5, data: Data, context: Context) {
  const { albumId = '', programId } = sent;
  const album = findOwnAlbum(data, albumId, context);
  const known = programId ? findOwnProgram(data, programId, context) : undefined;
  if (!known && (!sent.programTitle || !sent.programSerialNumber)) {
    throw refuse('infomanage_program_param_busi', '请填写节目序号和标题');
  }
  const program: Program = known ?? {
    programId: newId(68),
    ...{ albumId, programSerialNumber: 1, programTitle: '', contentList: [], scanNum: 0, createDate: daysAgo(0) },
  };
  // The id is put last because `sent` may hold an empty one, which would otherwise replace that of
  // a new program.
  Object.assign(program, sent, { programId: program.programId });
  // The editor of blocks sends the content alone: that publishes nothing, and takes nothing back.
  if (sent.programTitle || !known) program.programState = programState;
  // The place in the list doesn't matter, since `programsOf` sorts by serial number.
  if (!known) data.programs.push(program);
  return { albumId: album.albumId, programId: program.programId };
}

/**
 * Only the user's own enrolments are found; the id of another user's is refused like an unknown
 * one.
 */
function findOwnEnroll({ albumEnrolls }: Data, id: string, { user }: Context): AlbumEnroll {
  const found = albumEnrolls.find(({ orderEnrollId, userId }) => orderEnrollId === id && userId === user.userId);
  if (!found) throw refuse('infomanage_orderenroll_notexist_busi', '没有这条报名记录');
  return found;
}

export const classroomAnswers: Answers<typeof classroomCalls> = {
  'infomanage/contentalbum/showalbumlist': (page, { albums }) => paged(albums.filter(isPublished), page),
  'infomanage/contentalbum/showalbumsinfodetail': async ({ albumId }, data, context) => {
    const album = data.albums.find((row) => row.albumId === albumId && isPublished(row));
    if (!album) throw noAlbum();
    // Counted before the details are copied, so the reply includes this visit.
    album.scanNum++;
    const { visitor } = context;
    // Stays undefined for visitors, who can hold nothing.
    const held = visitor && data.albumEnrolls.find((row) => row.albumId === albumId && row.userId === visitor.userId);
    // State, reviewer's reason and date of change are taken out, as they concern the publishing
    // company alone.
    const { albumState, reason, modifyDate, ...shown } = await detailsOf(album, data, context);
    void [albumState, reason, modifyDate];
    // True for an enrolment as well as a subscription. The id, needed for cancelling, is there
    // only if the user holds the album.
    return { ...shown, isSubscribe: !!held, ...(held && { orderEnrollId: held.orderEnrollId }) };
  },
  'infomanage/contentalbum/showprogramsdetails': ({ programId }, data, context) => {
    const program = data.programs.find((row) => row.programId === programId && Number(row.programState) === PUBLISHED);
    if (!program) throw noProgram();
    program.scanNum = Number(program.scanNum) + 1;
    return detailsOfProgram(program, data, context);
  },
  'infomanage/contentalbum/showalbumprogramlist': ({ albumId, ...page }, data, { visitor }) => {
    // An unknown album gives an empty page instead of a refusal.
    const album = data.albums.find((row) => row.albumId === albumId);
    return paged(album ? programsOf(data, album, visitor).map(inList) : [], page);
  },

  'infomanage/contentalbum/querymyalbums': (page, data, { user }) => {
    requireApproved(user, data);
    if (!mayPublish(user)) throw refuse('gateway_access_schoolknowledge_busi', '没有学院管理权限');
    // State 0 marks deleted albums, which stay in the data.
    return paged(
      data.albums.filter((album) => isOwn(album, user) && Number(album.albumState) !== 0),
      page,
    );
  },
  'infomanage/contentalbum/queryalbumsinfodetail': ({ albumId }, data, context) =>
    detailsOf(findOwnAlbum(data, albumId, context), data, context),
  'infomanage/contentalbum/queryprogramsdetails': ({ programId }, data, context) =>
    detailsOfProgram(findOwnProgram(data, programId, context), data, context),
  'infomanage/contentalbum/directrefreshalbum': ({ albumId }, data, context) => {
    const album = findOwnAlbum(data, albumId, context);
    if (!isPublished(album)) throw refuse('infomanage_album_state_busi', '只有已发布的专辑才能刷新');
    if (data.companiesWithoutPackage.includes(String(album.publishCompanyId))) {
      throw refuse('info_refresh_nopackage_busi', '刷新次数已用完');
    }
    // Refreshing moves the album to the front. `showalbumlist` keeps the order of this array, so
    // the album then leads the public list.
    data.albums = [album, ...data.albums.filter((row) => row !== album)];
  },
  'infomanage/contentalbum/deletealbum': ({ albumId }, data, context) => {
    const album = findOwnAlbum(data, albumId, context);
    if (!isOpen(album)) throw refuse('infomanage_album_state_busi', '当前状态不能删除');
    // The row stays and is marked; programs, in contrast, are really taken out of their list.
    album.albumState = 0;
  },
  'infomanage/contentalbum/deleteprograms': ({ programId }, data, context) => {
    const program = findOwnProgram(data, programId, context);
    data.programs = data.programs.filter((row) => row !== program);
  },
  'infomanage/contentalbum/inforevoke': ({ albumId }, data, context) => {
    const album = findOwnAlbum(data, albumId, context);
    if (Number(album.albumState) !== 2) throw refuse('infomanage_album_state_busi', '只有待审核状态才能撤回');
    // Back to a draft, which can be changed or deleted again. A review still on its way finds this
    // state in `publish` and stops.
    album.albumState = 1;
  },

  'infomanage/contentalbum/savedraft': (sent, data, context) => {
    // Looked up before saving, because afterwards a new album couldn't be told from a known one:
    // only a new one has its id sent back.
    const known = sent.albumId ? findOwnAlbum(data, sent.albumId, context) : undefined;
    // What people read already changes by `publishedalbumedit` alone.
    if (known && Number(known.albumState) >= PUBLISHED) return {};
    const { albumId } = saveAlbum(sent, 1, data, context);
    return known ? {} : { albumId };
  },
  'infomanage/contentalbum/saveforcheck': (sent, data, context) => {
    requireApproved(context.user, data);
    checkWhole(sent);
    // The callback holds this same object, so it sees the state as it is when the review ends.
    const album = saveAlbum(sent, 2, data, context);
    afterReview(data, () => publish(album, data));
  },
  'infomanage/contentalbum/publishedalbumedit': (sent, data, context) => {
    // A published album changes at once, without another review, and keeps its state. It has to be
    // complete all the same.
    const album = findOwnAlbum(data, sent.albumId, context);
    if (!isPublished(album)) throw refuse('infomanage_album_state_busi', '当前状态不能修改');
    checkWhole(sent);
    write(album, sent, data);
  },
  'infomanage/contentalbum/saveprograms': (sent, data, context) => saveProgram(sent, 1, data, context),
  'infomanage/contentalbum/publishprograms': (sent, data, context) => {
    // Content is asked for in this request, even if the program has some stored. A draft may go
    // without.
    if (!sent.contentList?.length) throw refuse('infomanage_program_param_busi', '请填写节目内容');
    return saveProgram(sent, 5, data, context);
  },

  'infomanage/orderenroll/infoenroll': enroll,
  'infomanage/orderenroll/infosubscribe': enroll,
  'infomanage/orderenroll/cancelorderenroll': ({ orderEnrollId }, data, context) =>
    cancelEnroll(findOwnEnroll(data, orderEnrollId, context), data),
  'infomanage/orderenroll/querysuccessorderenrolls': (page, { albums, albumEnrolls }, { user }) => {
    // Rows on top come first, and within each group the newest. If `isTop` is equal the difference
    // is 0, and the dates decide.
    const rows = albumEnrolls
      .filter(({ userId }) => userId === user.userId)
      .sort((one, other) => other.isTop - one.isTop || other.createDate.localeCompare(one.createDate))
      .flatMap(({ orderEnrollId, orderEnrollType, albumId, isTop, isHaveUpdate, createDate }) => {
        const album = albums.find((row) => row.albumId === albumId);
        // An enrolment whose album is gone drops out here, before paging, so the total doesn't
        // count it.
        if (!album) return [];
        return {
          ...{ orderEnrollId, orderEnrollType, isTop, isHaveUpdate, createDate },
          sellerInfoId: albumId,
          sellerInfoType: album.albumType,
          sellerInfoClass: album.albumClass,
          sellerInfoName: album.albumName,
          sellerInfoPicture: album.coverPicture,
        };
      });
    return paged(rows, page);
  },
  'infomanage/orderenroll/toporderenroll': ({ orderEnrollId }, data, context) => {
    findOwnEnroll(data, orderEnrollId, context).isTop = 1;
  },
  'infomanage/orderenroll/canceltoporderenroll': ({ orderEnrollId }, data, context) => {
    findOwnEnroll(data, orderEnrollId, context).isTop = 0;
  },
  'infomanage/orderenroll/queryorderenrollusers': ({ sellerInfoId, ...page }, data, context) => {
    // Called for its refusal alone: who has enrolled is shown to the album's company and nobody
    // else.
    findOwnAlbum(data, sellerInfoId, context);
    const rows = data.albumEnrolls
      .filter(({ albumId }) => albumId === sellerInfoId)
      .map(({ userId, createDate }) => {
        const { companyId, companyType, phone, userName } = data.users.find((user) => user.userId === userId)!;
        const company = data.companies.find((row) => row.companyId === companyId);
        // A user without a company appears under the own name, with an empty logo. The date given
        // is that of the enrolment.
        return {
          companyName: company?.companyName ?? userName,
          companyType: company?.companyType ?? companyType ?? '',
          companyLogo: company?.companyLogo ?? '',
          contactPhone: phone,
          modifyDate: createDate,
        };
      });
    return paged(rows, page);
  },
};
