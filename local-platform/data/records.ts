/*
 * Builds rows of what users collect, follow, look at and enroll in, and turns such rows into what
 * the client receives. The create functions find the retailer by phone and work on users, items,
 * publications and companies that must already exist, since their rows point to these by id. Dates
 * are counted in days from now, and list positions set their spacing. asRecord, asFollower and
 * publicPage work on a single row: the first serialises it, the others look up the user or company
 * behind its ids. The tests for demands and the table of public pages are shared, so links to the
 * same kind of thing agree.
 */
import type { Code } from '../../src/api/call';
import type { CollectionRecord, ConcernRecord, Follower } from '../../src/api/commons';
import type { KeptEnroll, SpecialActivityEnroll } from '../../src/api/infomanage';
import { type Company, companyById } from './companies';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';
import type { Publication } from './publications';
import { typeIds } from './registrations';
import { people, type User } from './users';

/** Something collected, as the client described it. */
export interface Collection {
  userId: string;
  beColId: string;
  /**
   * The rows built here use "1" for goods, "8" for publications, "9" for demands and "10" for
   * suppliers. inTab and idNames depend on these codes.
   */
  collectionType: string;
  companyId?: string;
  targetUrl?: string;
  /**
   * Kept as a plain value here; asRecord turns it into a JSON string on the way out.
   */
  remarks: unknown;
  createDate: string;
}

export interface Follow {
  userId: string;
  caredId: string;
  caredType: Code;
  createDate: string;
}

/** What a user has looked at: goods or a publication. */
export type Seen = { itemId: string; infoId?: undefined } | { infoId: string; itemId?: undefined };
/**
 * Exactly one of the two ids is set. The other is declared as undefined, so both can be read
 * without first telling the cases apart.
 */
export type Footprint = Seen & { userId: string; date: string };

/**
 * Keyed by secondType. A code without an entry, such as 4, or a missing one falls through to the
 * general name in kindName.
 */
const kinds: Record<number, string> = {
  ...{ 1: '订货会', 2: '会展', 3: '论坛', 5: '其他活动', 6: '培训报名', 7: '行业动态', 8: '节日', 9: '交易快报' },
  ...{ 11: '找品牌商', 12: '找原创设计', 13: '找零售商', 14: '找购物中心', 32: '穿衣搭配', 33: '销售技巧' },
};
export const kindName = ({ secondType }: Publication): string => kinds[Number(secondType)] ?? '平台营销活动';

/**
 * Either code alone makes a publication a demand. Both go through Number because they may arrive
 * as strings. The answer decides the collection type as well as the page, so the two stay in step.
 */
const isDemand = ({ infoType, secondType }: Publication) => Number(infoType) === 2 || Number(secondType) === 22;
/** The name of the page that shows a publication. */
export const pageOf = (info: Publication) => (isDemand(info) ? 'DemandDetailPage' : 'newActivityDetailPage');

/**
 * The phone must belong to one of the users; without a match this throws instead of returning
 * undefined.
 */
const idOfPhone = (users: User[], phone: string) => users.find((user) => user.phone === phone)!.userId;

/** The retailer has collected enough of everything to fill more than a page. */
export function createCollections(
  users: User[],
  items: Item[],
  publications: Publication[],
  companies: Company[],
): Collection[] {
  const userId = idOfPhone(users, people.retailer);
  // Takes positions 2, 7, 12 and so on, so 113 items are needed to reach the full 23. In price
  // mode 7 the final price is the one remembered as shown.
  const goods = items
    .filter((_, index) => index % 5 === 2)
    .slice(0, 23)
    .map((item) => ({
      beColId: item.itemId,
      collectionType: '1',
      companyId: item.companyId,
      targetUrl: 'ProductDetailComponent',
      remarks: {
        productName: item.productName,
        picturePath: item.briefPath,
        showPrice: item.priceMode === 7 ? item.finalPrice : item.showPrice,
        priceMode: item.priceMode,
        minAmount: item.minAmount,
      },
    }));
  // The index is the position in the whole list, not among the published ones: positions 1, 4, 7
  // and so on are left out even if they pass the other tests.
  const information = publications
    .filter(({ infoState, secondType }, index) => Number(infoState) === 5 && secondType !== 23 && index % 3 !== 1)
    .slice(0, 12)
    .map((info) => ({
      beColId: info.infoId,
      collectionType: isDemand(info) ? '9' : '8',
      companyId: info.companyId,
      targetUrl: pageOf(info),
      remarks: {
        title: kindName(info),
        des: info.infoName,
        address: `${info.province ?? ''}${info.city ?? ''}`,
        picturePath: info.companyLogo,
        date: info.passDate,
      },
    }));
  // A company without a supplier code yields an empty list, which flatMap drops. These rows carry
  // neither companyId nor targetUrl.
  const suppliers = companies.flatMap(({ supplierCode, companyAbbreviation, companyLogo }) =>
    supplierCode
      ? {
          beColId: supplierCode,
          collectionType: '10',
          remarks: { supplierName: companyAbbreviation, supplierLogo: companyLogo },
        }
      : [],
  );
  const all: Omit<Collection, 'userId' | 'createDate'>[] = [...goods, ...information, ...suppliers];
  // The first row is the oldest and the last is one day old: with 40 rows, the ages run from 40
  // days down to 1. Adding rows to any group therefore shifts the dates of those before it.
  return all.map((row, index) => ({ userId, createDate: daysAgo(all.length - index), ...row }));
}

/** Who else follows the first two companies: people of other companies, and people of none. */
const fans: (keyof typeof people)[] = [
  ...(['mallOwner', 'thirdParty', 'factoryOwner', 'secondStudioOwner', 'thirdStudioOwner'] as const),
  ...(['secondBrandOwner', 'distributor', 'userWithLongName', 'fabricSupplier', 'trimsSupplier'] as const),
];

/** The retailer follows a company of each type that has a public page. */
export function createConcerns(users: User[], companies: Company[]): Follow[] {
  const { userId, companyId: own } = users.find((user) => user.phone === people.retailer)!;
  // Each of the ten fans follows both companies on the same day, which makes 20 rows when there
  // are at least two companies. The first fan began 2 days ago, the tenth 11 days ago.
  const others = fans.flatMap((name, index) =>
    companies.slice(0, 2).map(({ companyId, companyType }) => ({
      userId: idOfPhone(users, people[name]),
      caredId: companyId,
      caredType: companyType,
      createDate: daysAgo(index + 2),
    })),
  );
  // The types let through are the keys of publicPages, so each followed company has a page to jump
  // to. The index counts after filtering, which leaves no gaps in the dates: today, yesterday, and
  // so on.
  const followed = companies
    .filter(({ companyId }) => companyId !== own)
    .filter(({ companyType, companyState }) => companyState === 5 && [1, 2, 3, 4, 9].includes(companyType))
    .map(({ companyId, companyType }, index) => ({
      userId,
      caredId: companyId,
      caredType: companyType,
      createDate: daysAgo(index),
    }));
  return [...followed, ...others];
}

/** The retailer has looked at some things today, and at more on the days before. */
export function createFootprints(users: User[], items: Item[], publications: Publication[]): Footprint[] {
  const userId = idOfPhone(users, people.retailer);
  // The first 13 goods count as seen today. From there on three goods share roughly a day:
  // position 13 is 4.33 days old and position 63 is 21.
  const goods = items.slice(0, 64).map(({ itemId }, index) => ({ itemId, age: index < 13 ? 0 : index / 3 }));
  // Two publications a day, from today back to 9.5 days for the twentieth.
  const information = publications
    .filter(({ infoState, secondType }) => Number(infoState) === 5 && secondType !== 23)
    .slice(0, 20)
    .map(({ infoId }, index) => ({ infoId, age: index / 2 }));
  // Reversing puts the goods first, from oldest to newest, and then the publications in the same
  // way. The list as a whole is not in order of date. The age serves only to work out the date and
  // is taken off the row.
  return [...information, ...goods].reverse().map(({ age, ...seen }) => ({ ...seen, userId, date: daysAgo(age) }));
}

/** The retailer has enrolled in activities that are to come, running and over, and has answered demands. */
export function createEnrolls(users: User[], publications: Publication[]): KeptEnroll[] {
  const { userId, userName, phone, companyId } = users.find((user) => user.phone === people.retailer)!;
  // The retailer's own publications are left out, and those of infoType 1 need a start date. Ids
  // are numbered before the reversal, so the last matching publication comes first and has the
  // highest number.
  return publications
    .filter((info) => info.companyId !== companyId && info.secondType !== 23)
    .filter(({ infoState, startDate, infoType }) => Number(infoState) === 5 && (startDate || Number(infoType) !== 1))
    .map((info, index) => ({
      enrollId: idOf(63, index + 1),
      infoId: info.infoId,
      userId,
      infoCompanyId: info.companyId,
      infoName: info.infoName,
      infoType: info.infoType,
      infoSecondType: info.secondType,
      infoStartDate: info.startDate ?? '',
      infoEndDate: info.endDate ?? '',
      contactPhone: phone,
      contactName: userName,
      sceneInfo: '[]',
      createDate: info.passDate ?? '',
    }))
    .reverse();
}

/** Name, state, state of the payment, and the days from now until the activity begins and ends. */
const goodsActivities: [name: string, state: number, payState: number, start: number, end: number][] = [
  ['早秋女装联合订货：五十家工厂同场报价', 1, 1, 4.5, 7],
  ['针织专场组货，满三百件减运费', 5, 2, -1, 3],
  ['童装开学季集中组货', 2, 2, 9, 12],
  ['羽绒服反季订货会', 3, 2, 15, 18],
  ['牛仔源头组货', 4, 4, 6, 8],
  ['夏装清仓组货', 6, 5, -6, -3],
  ['春季大衣尾货专场', 0, 1, -40, -36],
];

export function createGoodsEnrolls(
  users: User[],
  publications: Publication[],
): (SpecialActivityEnroll & { userId: string })[] {
  const userId = idOfPhone(users, people.retailer);
  const banners = publications.flatMap(({ infoBanner }) => infoBanner || []);
  // Banners are reused in turn when there are fewer than activities. The days are negated because
  // daysAgo counts backwards: a start of 4.5 becomes daysAgo(-4.5), in the future, and -40 becomes
  // daysAgo(40), in the past.
  return goodsActivities.map(([activitiesName, state, payState, start, end], index) => ({
    ...{ enrollId: idOf(64, index + 1), userId, activitiesName, state, payState },
    activitiesBanner: banners[index % banners.length],
    startDate: daysAgo(-start),
    endDate: daysAgo(-end),
  }));
}

/** Whether a collection is listed under a tab: "2" stands for publications of every kind. */
export const inTab = (type: string, tab: string): boolean =>
  tab === '2' ? Number(type) >= 2 && Number(type) <= 9 : type === tab;

/**
 * Names the parameter under which a page expects the id of what was collected. Types not listed
 * here, such as "10", get no jumpParam at all.
 */
const idNames: Record<string, string> = { 1: 'itemId', 8: 'infoId', 9: 'infoId' };

/**
 * For type "1" and beColId "x" the jumpParam is {"itemId":"x"}. The remarks are taken out of the
 * row first and put back as JSON text.
 */
export const asRecord = ({ remarks, ...row }: Collection): CollectionRecord => ({
  ...row,
  collectionState: '1',
  remarks: JSON.stringify(remarks),
  ...(idNames[row.collectionType] && { jumpParam: JSON.stringify({ [idNames[row.collectionType]]: row.beColId }) }),
});

/**
 * By company type. Looking up another type gives undefined, which leaves the jumpId unset.
 */
const publicPages: Record<string, string> = {
  1: 'BrandDetailePage',
  2: 'StudioDetailComponent',
  3: 'ChannelsDetailPage',
  4: 'MallDetailPage',
  9: 'ThirdPartyDetailPage',
};

/** Somebody who follows a company. His own has a page, unless it is of a type without one. */
export function asFollower({ userId }: Follow, users: User[], companies: Company[]): Follower[] {
  // The result is a list of one, or an empty one if the user no longer exists. A user without a
  // known company appears under his own name and photo, with company type 8 and no page.
  const user = users.find((row) => row.userId === userId);
  if (!user) return [];
  const company = companies.find(({ companyId }) => companyId === user.companyId);
  return [
    {
      followerId: userId,
      followerName: company?.companyName ?? user.userName,
      followerPicture: company?.companyLogo ?? user.userPhoto,
      followerCompanyType: company?.companyType ?? 8,
      followerJumpId: company && publicPages[company.companyType],
      followerJumpParam: company?.companyId,
    },
  ];
}

/** What the platform knows of a company that somebody follows. */
export function publicPage(companies: Company[], { caredId, caredType }: Follow): Partial<ConcernRecord> {
  // Undefined for types without an id name of their own, such as 9. The cast only lets the name
  // index a Company below; at run time it is "brandId", "studioId" and so on.
  const idName = typeIds[Number(caredType) as keyof typeof typeIds] as 'companyId' | undefined;
  const company = companyById(companies, caredId);
  const query = { companyId: company?.companyId ?? caredId };
  // The parameters hold companyId and, where the type has one, its own id too: type 1 gives
  // companyId and brandId. An id that the company lacks is replaced by caredId, so the link has a
  // value even if no company was found.
  return {
    caredName: company?.companyName,
    caredPicture: company?.companyLogo,
    jumpId: publicPages[caredType],
    jumpParam: JSON.stringify(idName ? { ...query, [idName]: company?.[idName] ?? caredId } : query),
  };
}
