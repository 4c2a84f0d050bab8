import { type Album } from './albums';
import { daysAgo, idOf } from './ids';
import { people, type User } from './users';

/** A user's enrolment in an album of the classroom, or his subscription to it. */
export interface AlbumEnroll {
  orderEnrollId: string;
  userId: string;
  albumId: string;
  /** The album's `chargeType` at that time. */
  orderEnrollType: number;
  isPaid: boolean;
  isTop: 0 | 1;
  isHaveUpdate: 0 | 1;
  createDate: string;
}

/** The first users have enrolled in each album, as many as it counts; the retailer holds nearly everything there is. */
export function createAlbumEnrolls(albums: Album[], users: User[]): AlbumEnroll[] {
  const retailer = users.find(({ phone }) => phone === people.retailer)!;
  const published = albums.filter(({ albumState }) => Number(albumState) === 5);
  const holders = ({ enrollNum, publishCompanyId }: Album) => {
    const others = users.filter((user) => user !== retailer && user.companyId !== publishCompanyId);
    return [retailer, ...others.slice(0, Math.max(Number(enrollNum) - 1, 0))];
  };
  return published
    .slice(0, -1)
    .flatMap((album, index) => holders(album).map((user, place) => ({ album, index, user, place })))
    .map(({ album, index, user, place }, number) => ({
      orderEnrollId: idOf(66, number + 1),
      userId: user.userId,
      albumId: album.albumId,
      orderEnrollType: Number(album.chargeType),
      isPaid: Number(album.chargeAmount) > 0,
      isTop: index === 4 ? 1 : 0,
      isHaveUpdate: index % 5 === 2 ? 1 : 0,
      createDate: daysAgo(index * 2 + place / 3),
    }));
}
