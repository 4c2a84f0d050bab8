import type { ContentAlbum, OrderEnroll } from '../../../../api/classroom';
import { formatStrDate } from '../../../shared/text/dates';
import { shortCount } from '../../../shared/text/numbers';
import { relativeTime } from '../../../shared/text/times';
import { albumStateLabel, albumTypeLabel } from '../codes';
import { holdersText } from '../holders-text';

type RowAlbum = Pick<ContentAlbum, 'albumId' | 'albumType' | 'albumClass' | 'albumName' | 'coverPicture'>;

/** An album in the user's classroom: one that he has enrolled in, or one of his company's. */
export interface ClassroomRow {
  /** Of the enrolment, or of the album. */
  id: string;
  album: RowAlbum;
  /** Small words below the name. */
  notes: string[];
  /** Marks what is new to him. */
  badge?: string;
  enroll?: OrderEnroll;
  isTop?: boolean;
  /** Of his company's. */
  albumState?: number;
}

export function enrolledRow(enroll: OrderEnroll): ClassroomRow {
  const { orderEnrollId, sellerInfoId, sellerInfoType, sellerInfoClass, sellerInfoName, sellerInfoPicture } = enroll;
  return {
    id: orderEnrollId,
    album: {
      albumId: sellerInfoId,
      albumType: sellerInfoType,
      albumClass: sellerInfoClass,
      albumName: sellerInfoName,
      coverPicture: sellerInfoPicture,
    },
    // Nothing is "just now" here.
    notes: [albumTypeLabel(sellerInfoType), relativeTime(enroll.createDate, { justNow: '1分钟前' })],
    badge: Number(enroll.isHaveUpdate) === 1 ? '有更新' : '',
    enroll,
    isTop: Number(enroll.isTop) === 1,
  };
}

export function publishedRow(album: ContentAlbum): ClassroomRow {
  const readers = Number(album.scanNum ?? 0);
  return {
    id: album.albumId,
    album,
    notes: [
      formatStrDate(album.createDate, 'YYYY-MM-DD'),
      albumStateLabel(album.albumState),
      holdersText(album),
      readers ? `${shortCount(readers)}人在读` : '',
    ],
    albumState: Number(album.albumState),
  };
}
