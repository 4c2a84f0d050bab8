/*
 * Lets users enrol in or subscribe to albums, and leave them again. `enroll` prepares the row:
 * without a price it's stored at once through `addEnroll`, otherwise it travels on a bill and
 * isn't stored here. The counts on the album move together with the rows in `data.albumEnrolls`.
 */
import type { NewOrderEnroll } from '../src/api/classroom';
import type { Payable } from '../src/api/pay';
import { type Context, refuse } from './api';
import { addBill } from './bills';
import type { Data } from './data';
import type { AlbumEnroll } from './data/album-enrolls';
import { daysAgo, newId } from './data/ids';
import { tellCompany } from './messages';

/** From now on the user holds the album. */
export function addEnroll(enroll: AlbumEnroll, data: Data): void {
  // The row is stored even if the album is gone; then there's no count to raise and no company to
  // tell.
  const album = data.albums.find(({ albumId }) => albumId === enroll.albumId);
  if (album) album[countOf(enroll)] = Number(album[countOf(enroll)]) + 1;
  data.albumEnrolls.unshift(enroll);
  if (!album) return;
  const { albumId, albumName, coverPicture: picture, publishCompanyId } = album;
  const target = { page: 'PublishFashionClassroomDetailPage', query: { albumId } };
  const news = { title: '收到新的报名', content: `有人报名或订阅了《${albumName}》`, picture };
  tellCompany(publishCompanyId, { msgType: 2, ...news, ...target }, data);
}

/**
 * What was paid for can't be given up. Otherwise the row goes and the same count falls that
 * `addEnroll` raised.
 */
export function cancelEnroll(enroll: AlbumEnroll, data: Data): void {
  if (enroll.isPaid) throw refuse('not_allow_refund_busi', '付费信息不支持退订');
  const album = data.albums.find(({ albumId }) => albumId === enroll.albumId);
  if (album) album[countOf(enroll)] = Number(album[countOf(enroll)]) - 1;
  data.albumEnrolls = data.albumEnrolls.filter((row) => row !== enroll);
}

/**
 * Types 1 and 2 count as enrolments, 3 and above as subscriptions.
 */
const countOf = ({ orderEnrollType }: AlbumEnroll) => (orderEnrollType < 3 ? 'enrollNum' : 'subscribeNum');

/** What the user has to pay for an album. One without a price is his at once. */
export function enroll({ sellerInfoId }: NewOrderEnroll, data: Data, { user }: Context): Partial<Payable> {
  const album = data.albums.find((row) => row.albumId === sellerInfoId && Number(row.albumState) === 5);
  if (!album) throw refuse('infomanage_album_notexist_busi', '该专辑不存在或已下架');
  const { albumId, albumName, chargeType } = album;
  const { userId } = user;
  if (data.albumEnrolls.some((row) => row.albumId === albumId && row.userId === userId)) {
    throw refuse('infomanage_orderenroll_exist_busi', '您已报名或订阅');
  }
  // An amount that can't be read gives NaN, which counts as no price, just like 0: the album is
  // free and `isPaid` false.
  const price = Number(album.chargeAmount);
  const begun: AlbumEnroll = {
    orderEnrollId: newId(67),
    ...{ userId, albumId, isPaid: price > 0, isTop: 0, isHaveUpdate: 0 },
    orderEnrollType: Number(chargeType),
    createDate: daysAgo(0),
  };
  if (!price) {
    addEnroll(begun, data);
    return {};
  }
  // Nothing but the bill holds the row now, so the album's count hasn't moved.
  return addBill({ userId, itemName: albumName, payAbleAmount: price, enrolls: begun }, data);
}
