/*
 * Builds what the sharing sheet needs for an album or for one program of it: title, digest,
 * picture and a path into the mini program. Both functions only put values together and ask the
 * server for nothing.
 */
import { type AlbumProgram, AlbumType, type ContentAlbum } from '../../../../api/classroom';
import type { ShareOptions } from '../../../shared/sharing/page-sharing';
import { albumClassLabel, albumTypeLabel } from '../codes';

/**
 * Keyed by the album's type. A program is shared through the page of single contents, whatever the
 * type of its album.
 */
const miniPages: Readonly<Record<string, string>> = {
  [AlbumType.SINGLE]: 'fashion_classroom_show_detail/fashion_classroom_show_detail',
  [AlbumType.ALBUM]: 'fashion-classroom-detail/fashion-classroom-detail',
};

/**
 * Only these fields are read, so a partly loaded album can be shared as well.
 */
type SharedAlbum = Pick<ContentAlbum, 'albumId' | 'albumType' | 'albumClass' | 'albumName' | 'coverPicture'>;

/** An album, or a single content. */
export const sharedAlbum = (album: SharedAlbum): ShareOptions => ({
  title: album.albumName,
  digest: `${albumTypeLabel(album.albumType)}：${albumClassLabel(album.albumClass)}`,
  picture: album.coverPicture,
  miniPath: `${miniPages[album.albumType]}?albumId=${album.albumId}`,
});

/** One program, with the cover of its album. */
export const sharedProgram = (
  { programId, programTitle }: AlbumProgram,
  albumId: string,
  picture: string | null | undefined,
): ShareOptions => ({
  title: programTitle,
  digest: '节目',
  picture,
  miniPath: `${miniPages[AlbumType.SINGLE]}?albumId=${albumId}&programId=${programId}`,
});
