/*
 * Answers the calls for lists, collections, browsing history and concerns from the shared `data`
 * object. Collections and concerns are stored as one row per user and target: a write first
 * filters the user's old row out, then pushes a new one if the state asks for it. Reads start from
 * the rows of the calling user, narrow them and hand them to `paged`. A company can be followed
 * under either of two ids, so whatever touches concerns compares ids through `isSame` and not with
 * `===`.
 */
import type { commonsCalls } from '../../src/api/commons';
import { paged, refuse } from '../api';
import type { Answers } from '../api';
import type { Data } from '../data';
import { companyById } from '../data/companies';
import { daysAgo } from '../data/ids';
import { asFollower, asRecord, inTab, publicPage } from '../data/records';
import { classesAmong, informationSeen, isOfClass, itemsSeen } from '../footprints';

/** Plain lists that forms and filters offer, by type. */
const staticLists: Record<string, string[]> = {
  design_style: ['通勤', '甜美', '休闲', '复古', '运动', '学院'],
  rang_price_ss: ['0-100', '100-300', '300-500', '500-1000', '1000-99999'],
  rang_price_fw: ['0-200', '200-500', '500-1000', '1000-2000', '2000-99999'],
  batch_price_ss: ['0-50', '50-100', '100-200', '200-500', '500-99999'],
  batch_price_fw: ['0-100', '100-200', '200-500', '500-1000', '1000-99999'],
  range_age: ['0-3岁', '3-12岁', '18-35岁', '35-50岁'],
  company_type: ['品牌商', '原创设计', '零售商', '购物中心', '加工厂', '面料供应商', '辅料供应商', '个人', '第三方'],
};
/**
 * A missing or unlisted type gives an empty list, not a refusal. Values count from 1 in list
 * order, so 甜美 in `design_style` gets "2"; an entry inserted in the middle would shift the values
 * of those behind it.
 */
const staticList = ({ type }: { type?: string }) =>
  (staticLists[type ?? ''] ?? []).map((name, index) => ({
    name,
    // Products hold the value of an age range, and buyers read it there.
    value: type === 'range_age' ? name : String(index + 1),
    type,
  }));

const hotTerms = [
  '连衣裙',
  '西装',
  '碎花',
  '牛仔',
  '针织',
  '童装',
  '风衣',
  '阔腿裤',
  '卫衣',
  '羽绒服',
  '衬衫',
  '半身裙',
];

/** The company may be named by either of its ids. */
const isSame = ({ companies }: Data, one: string, other: string) =>
  one === other || (companyById(companies, one)?.companyId ?? one) === companyById(companies, other)?.companyId;

/**
 * The answers that write take `data` whole, because they assign a new array to `data.collections`
 * or `data.concerns`. Assigning to a destructured name would leave the store as it was.
 */
export const commonsAnswers: Answers<typeof commonsCalls> = {
  'commons/version/compareversion': (_, { offeredVersion }) => offeredVersion,
  'commons/constant/queryconstantdatabyname': ({ constantName }, { constants }) => {
    const value = constants[constantName];
    // Only `undefined` is refused; a constant that is 0, false or empty still gets its answer.
    if (value === undefined) throw refuse('commons_constant_notexist_busi', '没有这个常量');
    // A string goes out as it is, since JSON would wrap it in quotes. Other values become JSON
    // text, so 5 turns into "5".
    return { constantName, constantValue: typeof value === 'string' ? value : JSON.stringify(value) };
  },

  'commons/staticdata/querystaticdatabytype': staticList,
  'commons/staticdata/querystaticdatabykey': staticList,
  'commons/staticdata/querygoodsclass': (_, { goodsClasses }) =>
    goodsClasses.map(({ name, value, childList }) => ({
      name,
      value,
      extern: '1',
      childList: (childList ?? []).map((child) => ({ name: child.name, value: child.value, parent: name })),
    })),
  'commons/staticdata/queryspotgoodsclass': (_, { goodsClasses }) => goodsClasses,
  'commons/searchhistory/showhotsearchtermbypage': (page) =>
    paged(
      hotTerms.map((seachValue) => ({ seachValue })),
      page,
    ),

  'commons/collection/docollection': (request, data, { user }) => {
    const { beColId, companyId, targetUrl, collectionType, collectionState, remarks } = request;
    // A row stays if it is another user's or has another target. This one step serves both
    // directions: it removes the collection, and it prevents a second row when the same target is
    // collected again.
    data.collections = data.collections.filter((row) => row.userId !== user.userId || row.beColId !== beColId);
    // The state may come as 1 or "1". With any other value the removal above is all that happens.
    if (String(collectionState) === '1') {
      const createDate = daysAgo(0);
      data.collections.push({
        userId: user.userId,
        beColId,
        companyId,
        targetUrl,
        collectionType,
        remarks,
        createDate,
      });
    }
  },
  'commons/collection/dobatchcollection': (
    { beColIdStr, companyId, targetUrl, collectionType, remarksStr },
    data,
    { user },
  ) => {
    const ids = beColIdStr.split(',');
    // There is no state to switch off here: old rows for these ids go, and the loop below adds
    // each id afresh, with the remark at the same position in `remarksStr`.
    data.collections = data.collections.filter((row) => row.userId !== user.userId || !ids.includes(row.beColId));
    // The type is turned into a string because the class query further down compares it strictly
    // with '1'; a stored number 1 would be missed there.
    data.collections.push(
      ...ids.map((beColId, index) => ({
        userId: user.userId,
        beColId,
        companyId,
        targetUrl,
        collectionType: String(collectionType),
        remarks: remarksStr[index],
        createDate: daysAgo(0),
      })),
    );
  },
  // Whatever isn't "0" says that it is.
  'commons/collection/iscollection': ({ beColId }, { collections }, { user }) =>
    collections.some((row) => row.userId === user.userId && row.beColId === beColId) ? 'Y' : '0',
  'commons/collection/getcollectionlistbyuserid': ({ collectionType, beSpecialType, ...page }, data, { user }) => {
    const rows = data.collections.filter(
      (row) => row.userId === user.userId && inTab(row.collectionType, collectionType),
    );
    // Both branches hold an array that `filter` has just made. The `reverse` below works in place,
    // so on `data.collections` itself it would flip the stored order at each call.
    const inClass = beSpecialType ? rows.filter((row) => isOfClass(data, row.beColId, beSpecialType)) : rows;
    // New rows are pushed at the end, so reversing puts the latest collection first.
    return paged(inClass.reverse().map(asRecord), page);
  },
  'commons/collection/querycollectionspecialtype': (_, data, { user }) => {
    // Only rows of type '1' count, as their `beColId` is what gets looked up as goods to find the
    // classes.
    const goods = data.collections.filter((row) => row.userId === user.userId && row.collectionType === '1');
    const classes = classesAmong(
      data,
      goods.map(({ beColId }) => beColId),
    );
    return { specialTypeList: classes.map(({ name, value }) => ({ beSpecialTypeName: name, beSpecialType: value })) };
  },

  'commons/browsehistory/showitembrowsehistory': ({ timeSort, specialType, ...page }, data, { user }) => {
    const ids = itemsSeen(data, user, Number(timeSort)).filter(
      (id) => !specialType || isOfClass(data, id, specialType),
    );
    // Looks the items up one by one to keep the order of the ids. An id without an item becomes an
    // empty array, which `flatMap` drops, so the list can be shorter than the history.
    const seen = ids.flatMap((id) => data.items.find(({ itemId }) => itemId === id) ?? []);
    // With price mode 7 the final price takes the place of `showPrice`; in other modes `showPrice`
    // goes out unchanged.
    const rows = seen.map(({ itemId, briefPath, priceMode, productName, showPrice, finalPrice }) => ({
      itemInfo: { itemId, briefPath, priceMode, productName, showPrice: priceMode === 7 ? finalPrice : showPrice },
      dumpParm: { itemId },
    }));
    return { itemList: paged(rows, page).rows };
  },
  'commons/browsehistory/querybrowsehistoryspecialtype': (_, data, { user }) => ({
    specialTypeList: classesAmong(data, itemsSeen(data, user, 0)).map(({ name, value }) => ({
      specialTypeName: name,
      specialType: value,
    })),
  }),
  'commons/browsehistory/showinformationbrowsehistory': (page, data, { user }) =>
    paged(informationSeen(data, user), page),

  'commons/concern/doconcern': ({ caredId, caredType, concernState }, data, { user }) => {
    // Following a company by one id and then by the other must not leave two rows, hence `isSame`.
    // It resolves both to the `companyId`; an id that belongs to no company matches only itself.
    data.concerns = data.concerns.filter((row) => row.userId !== user.userId || !isSame(data, row.caredId, caredId));
    if (String(concernState) === '1') {
      // The id is stored as it was sent, not resolved, so whoever reads these rows has to compare
      // through both ids again.
      data.concerns.push({ userId: user.userId, caredId, caredType, createDate: daysAgo(0) });
    }
  },
  'commons/concern/getuserconcern': ({ caredId }, data, { user }) =>
    data.concerns
      .filter((row) => row.userId === user.userId && (!caredId || isSame(data, row.caredId, caredId)))
      .map((row) => ({ ...row, ...publicPage(data.companies, row), concernState: 1 })),
  // How many there are is for everybody, who they are for the company.
  'commons/concern/getconcernbycared': ({ caredId, ...request }, data, { user }) => {
    // Checked before any row is read, so a user who asks about another company gets the refusal
    // and no followers.
    if (!isSame(data, caredId, user.companyId ?? '')) throw refuse('commons_concern_foreign_busi', '这不是您的企业');
    return paged(
      data.concerns
        .filter((row) => isSame(data, row.caredId, caredId))
        .flatMap((row) => asFollower(row, data.users, data.companies)),
      request,
    );
  },
};
