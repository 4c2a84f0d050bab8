/*
 * Keeps one list of what users looked at, goods and publications alike, in `data.footprints`, and
 * answers questions from it. Visits replace older rows for the same thing, and both readers go
 * through `latestFirst`. Days are compared as text cut to ten characters, the boundary included,
 * so 0 days means today alone.
 */
import type { InformationBrowseRecord } from '../src/api/commons';
import type { Data } from './data';
import { daysAgo } from './data/ids';
import { kindName, pageOf, type Seen } from './data/records';
import type { User } from './data/users';

/** Whoever looks again has looked now. */
export function leaveFootprint(data: Data, visitor: User | undefined, seen: Seen): void {
  if (!visitor) return;
  const { userId } = visitor;
  // A row goes only if user, item and publication all match. An id absent from both counts as
  // equal, so goods and publications need no separate handling.
  data.footprints = data.footprints.filter(
    (row) => row.userId !== userId || row.itemId !== seen.itemId || row.infoId !== seen.infoId,
  );
  data.footprints.unshift({ ...seen, userId, date: daysAgo(0) });
}

/**
 * `filter` makes a new array, so sorting leaves the stored order alone.
 */
const latestFirst = ({ footprints }: Data, { userId }: User) =>
  footprints.filter((row) => row.userId === userId).sort((one, other) => other.date.localeCompare(one.date));

/** The ids of the goods that a user has looked at today, and on so many days before. */
export const itemsSeen = (data: Data, user: User, days: number): string[] =>
  latestFirst(data, user)
    .filter(({ date }) => date.slice(0, 10) >= daysAgo(days).slice(0, 10))
    .flatMap(({ itemId }) => itemId ?? []);

export const informationSeen = (data: Data, user: User): InformationBrowseRecord[] =>
  latestFirst(data, user).flatMap((seen) => {
    const info = data.publications.find(({ infoId }) => infoId === seen.infoId);
    // Rows that match no publication are left out of the result.
    if (!info) return [];
    return {
      pageMark: pageOf(info),
      dumpParm: { infoId: info.infoId },
      picturePath: info.companyLogo,
      title: info.infoName,
      abbreviation: info.companyName,
      detialType: kindName(info),
      publishDate: info.passDate,
    };
  });

/**
 * Only the first two characters of the codes count, so '1005' matches 1012. An unknown item id
 * gives false.
 */
export const isOfClass = ({ items }: Data, id: string, code: unknown): boolean =>
  items.some(({ itemId, goodsClassCode }) => itemId === id && goodsClassCode.slice(0, 2) === String(code).slice(0, 2));

/** The clothing lines that goods belong to. */
export const classesAmong = (data: Data, itemIds: string[]) =>
  data.goodsClasses.filter(({ value }) => itemIds.some((id) => isOfClass(data, id, value)));
