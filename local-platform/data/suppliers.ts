/*
 * Builds the list of suppliers for spot goods from two sources: stalls made once, at module load,
 * out of the name table, and companies passed in by the caller. A stall's position in the table
 * picks its code, place, texts and pictures by remainder, so the same table gives the same stalls
 * each time. Inserting a name shifts those after it. Goods refer to a supplier by the code that
 * `supplierOf` picks, which for stalls comes from this same array.
 */
import type { Supplier } from '../../src/api/product';
import { drawn } from '../pictures';
import type { Wear } from '../pictures/garments';
import { bannerScene, logoScene, roomScene } from '../pictures/scenes';
import type { Company } from './companies';
import { idOf } from './ids';

/** Somebody who supplies spot goods: a company of the platform, or a stall whose goods others sell. */
export type MarketSupplier = Required<Omit<Supplier, 'address' | 'region' | 'contactPhone' | 'affiliationBazaar'>> &
  Pick<Supplier, 'affiliationBazaar'>;

/** Their names by the level that the platform gave them. */
const names: Record<string, string> = {
  1: '素年 云裳记 北巷 知棠 晚禾 橙里 南桥 初见 白桦林 半山',
  2: '小鹿 花间 衣本 棉语 布谷 朵拉 简织 麦田 蓝调 若水 青橙 拾光 木棉 海盐 鸢尾 时雨 阿朵 漫步 豆蔻 松间 暖阳 一格 溪山',
  3: '沈知微 顾南乔 林见鹿 陆青梧',
  4: '老裁缝 针线匠 盘扣张 缂丝坊',
};

const colours = ['b8695a', '5f7f78', '5a7ea3', '9c7fb0', 'c2485c', '7d9a7a', 'c19a6b', '3d4456'];
const grounds: [string, string][] = [
  ['f4ece6', 'e9c9bd'],
  ['e9eef2', 'a9c3d6'],
  ['eef1e8', 'b5c9a5'],
  ['f5efe0', 'e0c28c'],
];
/**
 * Runs parallel to `bazaars`: both are picked by `index % 4`, so each market stands in its own
 * city. Reorder them together.
 */
const places = ['广东省 广州市', '浙江省 杭州市', '江苏省 苏州市', '上海市 上海市'];
const bazaars = ['十三行服装市场', '四季青服装市场', '常熟服装城', '七浦路服装市场'];
const descriptions = [
  '十年老档口，自有版房，每周二、周五上新，现货当天发出。',
  '专注都市女性通勤服饰，自有版房与供应链，每季上新超过三百款。支持一件代发和混批，七天内可以换色换码，老客户享受优先排单和新款预览。',
  '',
];

/**
 * The second colour lies three places on in a list of eight, so the two garments never share one.
 * Number 5 gives a blouse in `colours[5]` and jeans in `colours[0]`.
 */
const wearsOf = (number: number): Wear[] => [
  { kind: (['dress', 'blouse', 'knit', 'trench'] as const)[number % 4], colour: colours[number % colours.length] },
  { kind: (['coat', 'pleatedSkirt', 'jeans'] as const)[number % 3], colour: colours[(number + 3) % colours.length] },
];

const picturesOf = (number: number, title: string) => {
  // The added `number >> 2` moves the ground on by one after every four numbers, or each ground
  // would stay tied to one kind of garment: 1 takes ground 1, but 5 takes ground 2.
  const banner = drawn(`banners/supplier-${number}.jpg`, () =>
    bannerScene(
      { title, note: '现货秒发', colours: grounds[(number + (number >> 2)) % 4], wears: wearsOf(number) },
      750,
      422,
    ),
  );
  const room = drawn(`rooms/supplier-${number}.jpg`, () => roomScene(wearsOf(number), 'f4ece6'));
  return { carouselPic: [banner, room].join(','), introductionPic: room };
};

const stalls: MarketSupplier[] = Object.entries(names)
  .flatMap(([supplierLevel, row]) => row.split(' ').map((supplierName) => ({ supplierLevel, supplierName })))
  .map(({ supplierLevel, supplierName }, index) => {
    const number = index + 1;
    const [province, city] = places[index % places.length].split(' ');
    return {
      companyId: idOf(14, number),
      supplierCode: `M${2000 + number}`,
      supplierName,
      supplierLogo: drawn(`logos/supplier-${number}.png`, () =>
        logoScene(supplierName.slice(0, 2), colours[index % colours.length]),
      ),
      supplierLevel,
      supplierType: Number(supplierLevel) > 2 ? 1 : 2,
      province,
      city,
      companyDesc: descriptions[index % descriptions.length],
      ...picturesOf(number, supplierName),
      affiliationBazaar: bazaars[index % bazaars.length],
    };
  });

/** Under whose name a company sells an item: most are its own, some come from a stall. */
export function supplierOf(number: number, seller: Company): { supplierCode: string; supplierType: number } {
  // Remainders 2 to 4 keep the seller, 0 and 1 take a stall: item 10 gets `stalls[10]`, whose code
  // is M2011.
  const { supplierCode, supplierType } = number % 5 > 1 ? seller : stalls[number % stalls.length];
  return { supplierCode: supplierCode!, supplierType: Number(supplierType) };
}

/**
 * Companies come first, and those without a supplier code drop out. Their picture numbers start at
 * 100, clear of the stalls' 1 to 41, so file paths don't collide; more than 99 stalls would break
 * that.
 */
export const createMarketSuppliers = (companies: Company[]): MarketSupplier[] => [
  ...companies.flatMap(({ companyId, supplierCode, supplierType, ...company }, index) =>
    supplierCode
      ? {
          companyId,
          supplierCode,
          supplierType: supplierType ?? 4,
          supplierName: company.companyAbbreviation,
          supplierLogo: company.companyLogo,
          supplierLevel: company.companyType === 2 ? '3' : '1',
          province: company.province,
          city: company.city,
          companyDesc: company.brandDesc ?? company.studioDesc ?? '',
          ...picturesOf(100 + index, company.companyAbbreviation),
        }
      : [],
  ),
  ...stalls,
];
