/*
 * Finds the page that shows an album by its type; `undefined` stands for types without one.
 */
import { AlbumType } from '../../../../api/classroom';
import { reader } from '../../text/labels';

type AlbumPage = '/infomodule/FashionClassroomShowDetailPage' | '/infomodule/FashionClassroomDetailPage';

/**
 * The `Record` type demands an entry for every `AlbumType`.
 */
const pages: Record<AlbumType, AlbumPage> = {
  [AlbumType.SINGLE]: '/infomodule/FashionClassroomShowDetailPage',
  [AlbumType.ALBUM]: '/infomodule/FashionClassroomDetailPage',
};

export const albumRoute = reader(pages, undefined);
