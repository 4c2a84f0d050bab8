/*
 * Checks which query each kind of collection hands to the page of its publication, and that a row
 * with unreadable texts still opens.
 */
import { publicationQuery, toCollected } from './collected';

const ids = { demandId: 'd', infoId: 'i', activitiesId: 'a', taskId: 't', activityId: 's' };

it.each([
  [2, { demandId: 'd' }],
  ['3', { infoId: 'i', infoType: 1 }],
  [4, { activitiesId: 'a' }],
  [5, { taskId: 't' }],
  [6, { specialId: 's' }],
  [7, { activitiesId: 'a' }],
  ['8', { infoId: 'i' }],
  [9, { infoId: 'i' }],
  [12, {}],
])('a collection of kind %s opens its page with %o', (collectionType, query) => {
  // Each row carries all five ids, so picking a wrong one fails; kind 6 turns `activityId` into
  // `specialId`.
  const texts = { remarks: '{"infoType":1}', jumpParam: JSON.stringify(ids) };
  expect(publicationQuery(toCollected({ userId: 'u', beColId: 'b', collectionType, ...texts }))).toEqual(query);
});

it('shows a collection of which nothing was kept', () => {
  const row = toCollected({ userId: 'u', beColId: 'b', collectionType: 8, remarks: null, jumpParam: 'lost' });
  expect([row.remarks, publicationQuery(row)]).toEqual([{}, { infoId: undefined }]);
});
