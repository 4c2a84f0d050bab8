import type { Code } from '../../../../api/call';

type AlbumPage = '/infomodule/FashionClassroomShowDetailPage' | '/infomodule/FashionClassroomDetailPage';

const pages: Record<string, AlbumPage> = {
  1: '/infomodule/FashionClassroomShowDetailPage',
  2: '/infomodule/FashionClassroomDetailPage',
};

/** The page that shows something of the classroom: a single lesson (1) or an album of several (2). */
export const albumRoute = (albumType: Code | undefined): AlbumPage | undefined => pages[String(albumType)];
