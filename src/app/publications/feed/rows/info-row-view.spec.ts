/*
 * Checks how a publication becomes a row and which page it opens. The row cases lay a few fields
 * over one base record and compare only the named parts of the view.
 */
import type { InfoItem } from '../../../../api/infomanage';
import { infoDetailRoute } from '../../../shared/publications/info-detail-route';
import { infoRowView } from './info-row-view';

const info: InfoItem = { infoId: '1', infoType: '1', secondType: 2 };

// Three pictures are the threshold: five give the first three, two give only the first beside the
// title. A banner displaces both.
it.each<[string, Partial<InfoItem>, object]>([
  ['five pictures', { infoPicture: 'a,b,c,d,e' }, { pictures: ['a', 'b', 'c'], picture: undefined }],
  ['two pictures', { infoPicture: 'a,b' }, { pictures: [], picture: 'a' }],
  ['a banner beside pictures', { infoPicture: 'a', infoBanner: 'x' }, { banner: 'x', picture: undefined }],
  ['the platform', { userType: '2' }, { company: undefined }],
  ['an activity of the platform', { infoType: '3' }, { company: undefined }],
])('shows a row with %s', (_, fields, view) => expect(infoRowView({ ...info, ...fields })).toMatchObject(view));

// Type and kind may come as numbers or strings. An unknown pair gives undefined, for which
// PublicationOpener opens nothing.
it.each([
  [1, 2, '/infomodule/newActivityDetailPage'],
  ['3', '21', '/infomodule/newActivityDetailPage'],
  [2, 11, '/infomodule/DemandDetailPage'],
  [3, 22, '/infomodule/DemandDetailPage'],
  [3, 23, undefined],
])('opens type %s, kind %s', (infoType, secondType, page) =>
  expect(infoDetailRoute({ infoType, secondType })).toBe(page),
);
