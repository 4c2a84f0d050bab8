/*
 * Makes the goods on sale, their classes and what buyers wrote about them, starting from one tree
 * of classes and styles. The tree is flattened into 42 styles; `createShelf` turns each into three
 * offers, and `rareOffers` adds thirteen that copy one of those and override parts of it. Both run
 * their specs through `specsOf`, which writes the same combinations in several forms that have to
 * agree. On the shelf an offer's running number drives its id, sale mode, colours, stock and
 * dates, so adding a style changes the offers behind it.
 */
import { drawn } from '../pictures';
import type { Fabric, GarmentKind, Wear } from '../pictures/garments';
import { filmed } from '../pictures/media';
import { goodsScene, goodsViews } from '../pictures/scenes';
import type { Company } from './companies';
import { daysAgo, idOf } from './ids';
import { inGroups } from './specs';
import { supplierOf } from './suppliers';
import type { User } from './users';

/** A kind of garment in the shop: what it looks like, its name and its price. */
type Style = [kind: GarmentKind, fabric: Fabric, name: string, price: number];

/** The goods classes in three levels, with the styles that are on sale in each. */
const classes: [name: string, code: number, groups: [name: string, classes: [name: string, styles: Style[]][]][]][] = [
  [
    '女装',
    110000,
    [
      [
        '裙装',
        [
          [
            '连衣裙',
            [
              ['teaDress', 'flowers', '法式方领泡泡袖碎花连衣裙', 89],
              ['dress', 'plain', '无袖收腰大摆连衣裙', 96],
            ],
          ],
          ['衬衫裙', [['shirtDress', 'plain', '翻领系带长袖衬衫裙', 118]]],
          ['吊带裙', [['slipDress', 'plain', '醋酸缎面V领吊带长裙', 79]]],
          [
            '半身裙',
            [
              ['pleatedSkirt', 'plain', '高腰百褶中长半身裙', 68],
              ['pencilSkirt', 'check', '格纹开叉包臀半身裙', 72],
            ],
          ],
        ],
      ],
      [
        '上装',
        [
          ['T恤', [['tee', 'stripe', '条纹圆领短袖T恤', 39]]],
          [
            '衬衫',
            [
              ['blouse', 'plain', '飘带领雪纺衬衫', 75],
              ['shirt', 'stripe', '宽松蓝白条纹衬衫', 69],
            ],
          ],
          [
            '针织衫',
            [
              ['turtleneck', 'rib', '半高领坑条打底衫', 58],
              ['knit', 'plain', '麻花圆领针织衫', 88],
            ],
          ],
          ['卫衣', [['hoodie', 'plain', '加绒连帽卫衣', 82]]],
        ],
      ],
      [
        '外套',
        [
          ['大衣', [['coat', 'plain', '双面呢短外套小个子百搭大衣', 268]]],
          ['风衣', [['trench', 'plain', '双排扣收腰中长款风衣', 228]]],
          ['西装', [['blazer', 'check', '复古格纹休闲西装外套', 159]]],
          ['开衫', [['cardigan', 'plain', 'V领慵懒风毛衣开衫', 92]]],
          ['羽绒服', [['puffer', 'plain', '立领轻薄白鸭绒羽绒服', 239]]],
        ],
      ],
      [
        '裤装',
        [
          ['阔腿裤', [['wideTrousers', 'plain', '高腰垂感西装阔腿裤', 78]]],
          ['牛仔裤', [['jeans', 'denim', '直筒显瘦九分牛仔裤', 85]]],
          ['短裤', [['shorts', 'plain', '高腰A字休闲短裤', 49]]],
        ],
      ],
    ],
  ],
  [
    '男装',
    140000,
    [
      [
        '上装',
        [
          ['T恤', [['sunTee', 'plain', '重磅纯棉印花短袖T恤', 45]]],
          [
            'POLO衫',
            [
              ['polo', 'plain', '珠地棉翻领POLO衫', 65],
              ['polo', 'stripe', '条纹撞色商务POLO衫', 68],
            ],
          ],
          ['衬衫', [['shirt', 'check', '水洗格子长袖衬衫', 79]]],
          ['卫衣', [['hoodie', 'plain', '重磅宽松连帽卫衣', 98]]],
          ['毛衣', [['knit', 'rib', '绞花粗线圆领毛衣', 108]]],
        ],
      ],
      [
        '外套',
        [
          ['西装', [['blazer', 'plain', '抗皱修身单排扣西装', 289]]],
          ['羽绒服', [['puffer', 'plain', '立领短款保暖羽绒服', 269]]],
        ],
      ],
      [
        '裤装',
        [
          ['休闲裤', [['trousers', 'plain', '直筒免烫休闲长裤', 88]]],
          ['牛仔裤', [['jeans', 'denim', '弹力修身水洗牛仔裤', 95]]],
          ['短裤', [['shorts', 'plain', '速干五分运动短裤', 46]]],
        ],
      ],
    ],
  ],
  [
    '童装',
    150000,
    [
      [
        '上装',
        [
          [
            'T恤',
            [
              ['catTee', 'plain', '小猫印花纯棉短袖', 29],
              ['starTee', 'stripe', '星星条纹短袖T恤', 32],
              ['heartTee', 'plain', '爱心圆领短袖T恤', 29],
            ],
          ],
          ['卫衣', [['hoodie', 'plain', '儿童加绒连帽卫衣', 59]]],
          ['开衫', [['cardigan', 'dots', '波点针织开衫', 55]]],
        ],
      ],
      [
        '裙装',
        [
          [
            '连衣裙',
            [
              ['partyDress', 'plain', '蝴蝶结公主连衣裙', 69],
              ['partyDress', 'flowers', '碎花泡泡袖连衣裙', 66],
            ],
          ],
          ['半身裙', [['skirt', 'check', '格子学院风半身裙', 45]]],
        ],
      ],
      [
        '裤装',
        [
          ['背带裤', [['dungarees', 'denim', '牛仔背带裤', 62]]],
          ['短裤', [['shorts', 'dots', '波点松紧腰短裤', 28]]],
        ],
      ],
      ['外套', [['羽绒服', [['puffer', 'plain', '儿童轻薄羽绒服', 129]]]]],
    ],
  ],
];

/**
 * A node of the class tree: a line, a group or a class, depending on its depth.
 */
export interface GoodsClass {
  name: string;
  /**
   * The code; an item names its class by it in `goodsClassCode`.
   */
  value: string;
  /** 1: in use. */
  state: number;
  /**
   * Null at the lowest level, an empty list for a line with nothing below it.
   */
  childList: GoodsClass[] | null;
  remarks?: string;
  /** What a piece usually weighs. */
  extern?: string;
}

/**
 * The shelf picks colours by position, the denims by name, so order, names and length all matter.
 */
export const colours: [name: string, colour: string][] = [
  ['砖红', 'b8695a'],
  ['雾蓝', '5a7ea3'],
  ['豆绿', '7d9a7a'],
  ['姜黄', 'e2a458'],
  ['烟紫', '9c7fb0'],
  ['墨绿', '4f6f68'],
  ['玫红', 'c2485c'],
  ['驼色', 'c19a6b'],
  ['燕麦', 'd9c6a8'],
  ['藏青', '3d4b66'],
  ['樱粉', 'e0a0a6'],
  ['炭灰', '5c6068'],
];

/**
 * Denim comes in these three only, in the order of `colours`.
 */
const denims = colours.filter(([name]) => ['雾蓝', '藏青', '炭灰'].includes(name));

/** A class's code: the line's, two digits for the group, two for the class itself. */
const codeOf = (lineCode: number, group: number, leaf = -1) => String(lineCode + (group + 1) * 100 + leaf + 1);

/** Every style in the shop with its class. */
const shelf = classes.flatMap(([line, lineCode, groups]) =>
  groups.flatMap(([group, leaves], groupIndex) =>
    leaves.flatMap(([leaf, styles], leafIndex) =>
      styles.map((style) => ({ code: codeOf(lineCode, groupIndex, leafIndex), names: [line, group, leaf], style })),
    ),
  ),
);

/**
 * Built from the same tree and with the same `codeOf` as the shelf, which is why these codes match
 * those of the items.
 */
export const createGoodsClasses = (): GoodsClass[] => [
  ...classes.map(([name, code, groups], line) => ({
    name,
    value: String(code),
    state: 1,
    childList: groups.map(([group, leaves], groupIndex) => ({
      name: group,
      value: codeOf(code, groupIndex),
      state: 1,
      childList: leaves.map(([leaf, styles], leafIndex) => {
        // For the first class of the first line, 110000 + 100 + 0 + 1 = 110101; its group, without
        // a leaf, has 110100.
        const value = codeOf(code, groupIndex, leafIndex);
        // The class is pictured by its first style, so no class may be without one.
        const [kind, fabric] = styles[0];
        const colour = colours[(line * 5 + groupIndex * 3 + leafIndex) % colours.length][1];
        const remarks = drawn(`classes/${value}.jpg`, () => goodsScene({ kind, fabric, colour }, 0, colour, leafIndex));
        // Outerwear weighs more than the rest. One class has no weight, and an undefined `extern`
        // disappears when the class is written as JSON.
        const extern = group === '外套' ? '0.8' : leaf === '吊带裙' ? undefined : '0.3';
        return { name: leaf, value, state: 1, childList: null, remarks, extern };
      }),
    })),
  })),
  { name: '其它', value: '160000', state: 0, childList: [] },
];

/**
 * A price for orders from `numberLow` to `numberUp` pieces, both included. The tiers of an offer
 * follow each other without a gap.
 */
export interface PriceTier {
  numberLow: number;
  numberUp: number;
  priceValue: number;
}

export interface InventoryRow {
  inventoryId: string;
  /** The spec's values, joined by two blanks. */
  productStandard: string;
  inventoryAmount: number;
  /**
   * Null when the sale has no price per spec.
   */
  price: number | null;
}

/** What an offer comes in: its specs in every form in which the platform tells them, with the stock of each kind. */
export interface Specs {
  /**
   * JSON of an object that holds the list of values under the name of each spec.
   */
  itemStandard: string;
  /**
   * JSON of the same specs with their values in groups, and with the pictures of each colour.
   */
  specificationJson: string;
  inventoryList: InventoryRow[];
  /**
   * JSON of the smallest order and the prices per spec, or an empty string when there are neither.
   */
  extJson: string;
}

interface SpecSettings {
  /** Makes the ids of the stock rows. */
  number: number;
  /** Stored paths of pictures by colour. */
  pictures?: Record<string, string[]>;
  /**
   * `row` is the place of the kind among the combinations, in which the last spec changes fastest.
   */
  stock: (row: number) => number;
  /** The price of each kind, for sales that have one. */
  prices?: (row: number) => number;
  /** The smallest order of each value of a spec. */
  minAmount?: { specificationsName: string; minAmount: number };
}

/** All combinations of the values, in the order of the specs. */
const combinations = (values: string[][]): string[][] =>
  values.reduce<string[][]>((rows, next) => rows.flatMap((row) => next.map((value) => [...row, value])), [[]]);

/**
 * Works out the combinations once and derives names, stock and prices from them, so that the price
 * tree and the stock rows agree. The order of the keys in `specs` is the order of the specs.
 */
function specsOf(specs: Record<string, string[]>, settings: SpecSettings): Specs {
  const { number, pictures = {}, stock, prices, minAmount } = settings;
  const names = Object.keys(specs);
  // Two colours and four sizes make eight kinds: rows 0 to 3 are the first colour in each size,
  // rows 4 to 7 the second.
  const kinds = combinations(Object.values(specs)).map((values, row) => ({
    splicingName: values.join('  '),
    inventoryAmount: stock(row),
    price: prices?.(row) ?? null,
  }));
  /** The price tree below the values chosen so far. */
  const priceTree = (chosen: string[]): object[] =>
    specs[names[chosen.length]].map((name) => {
      // Each call adds one spec to the path. At the last spec the path is complete, and the
      // matching kind adds its stock and price; it is found by its name, so both places must join
      // the values with the same two blanks.
      const path = [...chosen, name];
      // Pictures are stored by colour, so a size gets an empty `imgUrl`.
      const node = { name, specifications: names[chosen.length], isShow: true, imgUrl: pictures[name]?.[0] ?? '' };
      return path.length < names.length
        ? { ...node, children: priceTree(path) }
        : { ...node, ...kinds.find(({ splicingName }) => splicingName === path.join('  ')) };
    });
  // The 0 stands in for sales without prices per spec, whose range isn't used below.
  const all = kinds.map(({ price }) => price ?? 0);
  // 2 × 3 × 2 kinds at `98 + row` range from 98 to 109.
  const range = { priceMin: Math.min(...all), priceMax: Math.max(...all) };
  // `allStandardPrice` is worked out only for prices per spec. A `minAmount` that is undefined
  // drops out of the JSON.
  const price = prices ? { ...range, minAmount, allStandardPrice: priceTree([]) } : { minAmount };
  // The ids of stock rows leave a hundred places to each offer; the largest one here has 12 × 8 =
  // 96 kinds. With more than a hundred, they would run into those of the next offer.
  return {
    itemStandard: JSON.stringify(specs),
    specificationJson: JSON.stringify(
      Object.entries(specs).map(([name, values]) => ({
        name,
        children: inGroups(name, values).map(([group, own]) => ({
          name: group,
          children: own.map((value) => ({ name: value, ...(name === '颜色' && { imgUrl: pictures[value] ?? [] }) })),
        })),
      })),
    ),
    inventoryList: kinds.map(({ splicingName, inventoryAmount, price: own }, row) => ({
      inventoryId: idOf(32, number * 100 + row),
      productStandard: splicingName,
      inventoryAmount,
      price: own,
    })),
    extJson: prices || minAmount ? JSON.stringify({ ...(prices && range), price }) : '',
  };
}

/** What only the seller of an offer gets to read. */
interface SellersTerms {
  displayStartDate?: string;
  displayEndDate?: string;
  cycleEndDate?: string | null;
  cycleLength?: number | null;
  /** 1: pieces leave the stock with the order, 2: with its payment. */
  reduceMethod?: number;
  sellerPhone?: string;
  /** Ids of themes, joined by ",". */
  thematicId?: string;
  selfRebate?: number;
  shareRebate?: number;
  superRebate?: number;
  closeDate?: string;
  closeReason?: string;
}

/** An offer: goods on sale in one sale mode, with all that any list or page shows of it. */
export interface Item extends Specs, SellersTerms {
  itemId: string;
  productId: string;
  productName: string;
  productCode: string;
  productUnit: string;
  briefPath: string;
  /**
   * Paths joined by commas, in the order of the views; a film comes first and moves the pictures
   * on by one. Albums, chats and evaluations pick pictures by position, so the order has to hold.
   */
  finePaths: string;
  introducePath: string;
  /** 2 group order, 3 batch, 5 spot, 6 team sale, 7 flash sale, 8 price per spec. */
  priceMode: number;
  showPrice: number;
  /**
   * Set for a flash sale and for a group order that has ended, otherwise null.
   */
  finalPrice: number | null;
  priceList: PriceTier[];
  /**
   * Applies to the whole offer; a minimum for each value of one spec is in `extJson`.
   */
  minAmount: number;
  /** Pieces ordered so far in this offer, and the pieces at which a team sale forms. */
  firstPayAmount: number;
  payAmount: number;
  aimedNumber: number;
  minAimedNumber: number;
  endMode: number;
  itemState: number;
  itemType: number;
  isEnd: boolean;
  startDate: string;
  endDate: string;
  passDate: string;
  itemDisplayStart: string;
  /** Days until the goods leave, or the day on which they do, such as 20270507. */
  sendCycle: number;
  province: string;
  city: string;
  goodsClassCode: string;
  /**
   * The names of line, group and class, nested: 女装 holds 裙装, which holds a list with 连衣裙.
   */
  goodsClass: Record<string, Record<string, string[]>>;
  /** 2: no more can be ordered than is in stock. */
  inventoryLimit: number;
  showInventory: number;
  companyId: string;
  companyName: string;
  companyLogo: string;
  supplierCode: string;
  supplierType: number;
  /**
   * 3 when the seller is a studio, otherwise 1.
   */
  supplierDisplay: number;
  material: string;
  season: number;
  model: number;
  ageRange: string;
  productStyle: string;
  hotElement: string;
  itemWeight: number;
  /** Pieces sold: ever, really, and in the last seven days. */
  scanNum: number;
  realSales: number;
  sevenSales: number;
  platformType: number;
  /** How many want to buy it. */
  concernNum: number;
  /** Percent of the price that partners earn. */
  partnerRebate: number;
  /** Of a hot re-order offer. */
  explosionItem?: { finalPrice: number; endDate: string };
  /** "1": somebody has taken it. */
  monopolyHold?: string;
  /** 1: its detail pictures stand apart. */
  picGapFlag?: number;
  /** What the pictures show. */
  wear: Wear;
}

/**
 * Three each, because the index is `(number + variant) % 3`. A style comes back 42 numbers later,
 * and 42 is divisible by 3, so it is the variant that gives it another occasion.
 */
const occasions = ['春季新款', '小个子显瘦', '通勤百搭'];
const childOccasions = ['男女童', '中大童春秋', '宝宝洋气'];
const styleNames = ['通勤', '甜美', '休闲', '复古', '运动', '学院'];
const materials = ['棉95% 氨纶5%', '聚酯纤维100%', '羊毛70% 聚酯纤维30%', '棉100%', '粘纤68% 锦纶32%'];
/** The sale modes in the order in which the goods take turns. */
const modes = [2, 3, 6, 7, 3, 2, 5, 3, 8, 7, 6];

export const createItems = (companies: Company[]): Item[] => {
  // The shelf has to be there first: the rare offers copy from it and continue its numbers.
  const items = createShelf(companies);
  return [...items, ...rareOffers(items)];
};

/** Offers of the kinds that the shelf doesn't have. */
function rareOffers(shelf: Item[]): Item[] {
  const manyColours = colours.map(([name]) => name);
  const sizes = ['XS', 'S', 'M', 'L', 'XL', '2XL', '3XL', '4XL'];
  const tiers = [
    { numberLow: 1, numberUp: 49, priceValue: 66 },
    { numberLow: 50, numberUp: 99, priceValue: 62 },
    { numberLow: 100, numberUp: 999999999, priceValue: 58 },
  ];
  // Row 0 is out of stock, and row 7 has 91 % 90 = 1 piece.
  const stock = (row: number) => (row * 13) % 90;
  // Mode, prices and `isEnd` are set anew because the copied offer may be of another mode or have
  // ended. The sixth rare offer, for one, copies number 46, and 46 % 23 = 0 makes that an ended
  // one.
  const batch = { priceMode: 3, showPrice: 66, finalPrice: null, priceList: tiers, inventoryLimit: 1, isEnd: false };
  const team = { ...batch, priceMode: 6, priceList: [], aimedNumber: 100, minAimedNumber: 50 };
  const offers: [name: string, specs: Record<string, string[]>, more: Partial<Item>, rest?: Partial<SpecSettings>][] = [
    [
      '十二色基础款圆领T恤',
      { 颜色: manyColours, 尺码: sizes },
      batch,
      { minAmount: { specificationsName: '颜色', minAmount: 5 } },
    ],
    ['均码针织帽', { 颜色: manyColours.slice(0, 4) }, { ...batch, inventoryLimit: 2 }],
    [
      '可选长度直筒牛仔裤',
      { 颜色: ['雾蓝', '炭灰'], 尺码: ['S', 'M', 'L'], 长度: ['九分', '长款'] },
      { ...batch, minAmount: 2 },
    ],
    [
      '可选长度西装裤',
      { 颜色: ['藏青', '炭灰'], 尺码: ['S', 'M', 'L'], 长度: ['九分', '长款'] },
      { priceMode: 8, showPrice: 98, finalPrice: null, priceList: [], inventoryLimit: 2, isEnd: false },
      { prices: (row) => 98 + row, minAmount: { specificationsName: '尺码', minAmount: 3 } },
    ],
    ['专单定制礼服', { 颜色: ['墨绿'], 尺码: sizes }, { ...batch, priceMode: 1, priceList: [] }],
    ['爆款返单卫衣', { 颜色: ['燕麦', '藏青'], 尺码: sizes }, { ...batch, priceMode: 4 }],
    [
      '即将开售的限量风衣',
      { 颜色: ['驼色'], 尺码: sizes },
      { ...batch, priceMode: 7, finalPrice: 49.9, startDate: daysAgo(-1.5), endDate: daysAgo(-5) },
    ],
    ['已停售的灯芯绒衬衫', { 颜色: ['驼色', '炭灰'], 尺码: sizes }, { ...batch, itemState: 7 }],
    [
      '即将开拼的亚麻衬衫',
      { 颜色: ['燕麦', '雾蓝'], 尺码: sizes },
      {
        ...batch,
        priceMode: 2,
        priceList: [
          ...tiers.slice(0, 2),
          { ...tiers[2], numberUp: 499 },
          { ...tiers[2], numberLow: 500, priceValue: 55 },
        ],
        concernNum: 36,
        startDate: daysAgo(-1.2),
        sendCycle: Number(daysAgo(-20).slice(0, 10).replaceAll('-', '')),
      },
    ],
    ['即将开团的针织开衫', { 颜色: ['樱粉'], 尺码: sizes }, { ...team, concernNum: 128, startDate: daysAgo(-2.2) }],
    ['已成团的牛津纺衬衫', { 颜色: ['雾蓝'], 尺码: sizes }, { ...team, firstPayAmount: 120, endMode: 1 }],
    [
      '返单结束的灯芯绒外套',
      { 颜色: ['姜黄'], 尺码: sizes },
      { ...batch, priceMode: 4, explosionItem: { finalPrice: 59, endDate: daysAgo(1) } },
    ],
    [
      '被抢光的帆布短裤',
      { 尺码: sizes },
      { ...batch, priceList: [{ ...tiers[2], numberLow: 1 }], monopolyHold: '1', picGapFlag: 1 },
    ],
  ];
  return offers.map(([productName, specs, more, rest], index) => {
    // The shelf holds 3 × 42 = 126 offers, so the first rare one is 127 and gets the code TMX127.
    const number = shelf.length + index + 1;
    // Later entries win. A shelf offer, nine places further on each time, lends its pictures,
    // seller and class; the new ids set the copy apart from it; then come the specs. `more` is
    // last, so that its own `minAmount`, `firstPayAmount` or `endDate` replaces the general one.
    // The thirteenth offer copies `shelf[108]`, still within the 126.
    return {
      ...shelf[index * 9],
      itemId: idOf(30, number),
      productId: idOf(31, number),
      productCode: `TMX${number}`,
      productName,
      firstPayAmount: 0,
      minAmount: 1,
      endDate: daysAgo(-9),
      ...specsOf(specs, { number, stock, ...rest }),
      ...more,
    };
  });
}

/** Only group orders and batches get cheaper by quantity; a sale with a price for each spec has no tier at all. */
function tiersOf(mode: number, price: number, finalPrice: number | null): PriceTier[] {
  if (mode === 8) return [];
  // One price for any quantity, and where there is a final price, that one.
  if (mode !== 2 && mode !== 3) return [{ numberLow: 1, numberUp: 999999999, priceValue: finalPrice ?? price }];
  // At a price of 89, a piece costs 89 up to 49 pieces, 85 up to 99 and 81 from 100 on.
  return [
    { numberLow: 1, numberUp: 49, priceValue: price },
    { numberLow: 50, numberUp: 99, priceValue: price - 4 },
    { numberLow: 100, numberUp: 999999999, priceValue: price - 8 },
  ];
}

/** Every style three times: in another colour, for another occasion, in another sale mode. */
function createShelf(companies: Company[]): Item[] {
  // A supplier code marks a seller. There has to be at least one, or `seller` below would be
  // undefined and reading from it would throw.
  const sellers = companies.filter(({ supplierCode }) => supplierCode);
  // The variant is the outer loop: numbers 1 to 42 go through the styles once, 43 to 84 a second
  // time and 85 to 126 a third.
  return [0, 1, 2]
    .flatMap((variant) => shelf.map((goods) => ({ ...goods, variant })))
    .map(({ code, names: [line, group, leaf], style: [kind, fabric, name, basePrice], variant }, index): Item => {
      const number = index + 1;
      const child = line === '童装';
      // Number 4 has `modes[4]`, a batch; number 11 starts again at `modes[0]`, a group order.
      const mode = modes[number % modes.length];
      // A style at 89 costs 89, 95 and 84 in its three variants.
      const price = basePrice + [0, 6, -5][variant];
      const range = fabric === 'denim' ? denims : colours;
      const own = range[(number * 7 + variant * 4 + 11) % range.length];
      // Five places on from `own`. As 5 is a multiple of neither 12 nor 3, the lengths of the two
      // ranges, the colours always differ; number 1 gets 18 % 12 = 6 and 23 % 12 = 11. Equal ones
      // would give the spec the same value twice and overwrite the first colour's picture.
      const other = range[(number * 7 + variant * 4 + 16) % range.length];
      const wear: Wear = { kind, fabric, colour: own[1] };
      // `introducePath` below reads view 4, so `goodsViews` has to be at least 5.
      const pictures = Array.from({ length: goodsViews }, (_, view) =>
        drawn(`goods/${number}-${view}.jpg`, () => goodsScene(wear, view, other[1], number)),
      );
      // The fourth offer shows a film first, and then its cover.
      const film =
        number === 4 &&
        filmed(
          'media/goods-4.mp4',
          [0, 2, 3].map((view) => () => goodsScene(wear, view, other[1], number)),
        );
      // Four in either case, because stock and prices below reckon with four rows to a colour.
      const sizes = child ? ['100', '110', '120', '130'] : ['S', 'M', 'L', 'XL'];
      // Numbers 17, 34 and so on. All their kinds have a stock of 0, and an `inventoryLimit` of 2
      // goes with it, so that nothing can be ordered.
      const soldOut = number % 17 === 0;
      // Numbers 23, 46, 69, 92 and 115: their end is a day ago, that of the others 3 to 14 days
      // ahead.
      const ended = number % 23 === 0;
      const seller = sellers[child ? 4 % sellers.length : number % sellers.length];
      // The last digit picks an entry, and the number is added: number 1 has 326 + 1 = 327.
      const scanNum = [3, 326, 1260, 48, 12800, 760, 95, 5400, 0, 230][number % 10] + number;
      // A flash sale at 118 comes to 82.6, rounded to 83, less 0.5: 82.5. An ended group order
      // settles at its lowest tier, so one at 41 has 33.
      const finalPrice = mode === 7 ? Math.round(price * 0.7) - 0.5 : mode === 2 && ended ? price - 8 : null;
      // The sales figures hang together: `payAmount` equals `scanNum`, `realSales` is 60% of it
      // and `sevenSales` its remainder by 97, so neither of these exceeds it.
      return {
        itemId: idOf(30, number),
        productId: idOf(31, number),
        productName: `${(child ? childOccasions : occasions)[(number + variant) % 3]}${name}`,
        productCode: `TM${code.slice(0, 4)}${String(number).padStart(3, '0')}`,
        productUnit: '件',
        briefPath: pictures[0],
        finePaths: (film ? [film, ...pictures] : pictures).join(','),
        introducePath: [pictures[4], pictures[1], pictures[3]].join(','),
        priceMode: mode,
        showPrice: price,
        finalPrice,
        priceList: tiersOf(mode, price, finalPrice),
        minAmount: [1, 3, 1, 5][number % 4],
        firstPayAmount: mode === 2 || mode === 6 ? (number * 13) % 110 : 0,
        payAmount: scanNum,
        aimedNumber: mode === 6 ? 100 : 0,
        minAimedNumber: mode === 6 ? 50 : 0,
        endMode: 0,
        itemState: 6,
        itemType: 2,
        isEnd: ended,
        startDate: daysAgo(20),
        endDate: daysAgo(ended ? 1 : -(3 + (number % 12))),
        passDate: daysAgo(number % 40),
        itemDisplayStart: daysAgo(number % 40),
        sendCycle: [1, 3, 7][number % 3],
        province: seller.province,
        city: seller.city,
        goodsClassCode: code,
        goodsClass: { [line]: { [group]: [leaf] } },
        ...specsOf(
          { 颜色: [own[0], other[0]], 尺码: sizes },
          {
            number,
            pictures: {
              [own[0]]: [pictures[0]],
              [other[0]]: [
                drawn(`goods/${number}-other.jpg`, () => goodsScene({ ...wear, colour: other[1] }, 0, own[1], number)),
              ],
            },
            // `Math.floor(row / 4)` is the colour and `row % 4` the size. Number 1 has 7, 24, 41
            // and 58 pieces in its first colour and 38, 55, 72 and 89 in the second. With prices
            // per spec, each size costs 4 more than the one before: number 8, at 75, has 75, 79,
            // 83 and 87.
            stock: (row) => (soldOut ? 0 : (number * 7 + Math.floor(row / 4) * 31 + (row % 4) * 17) % 120),
            ...(mode === 8 && { prices: (row) => price + (row % 4) * 4 }),
          },
        ),
        inventoryLimit: mode === 7 || mode === 5 || soldOut ? 2 : 1,
        showInventory: 1,
        companyId: seller.companyId,
        companyName: seller.companyName,
        companyLogo: seller.companyLogo,
        ...supplierOf(number, seller),
        supplierDisplay: seller.companyType === 2 ? 3 : 1,
        material: materials[number % materials.length],
        season: 1 + (number % 4),
        model: 1 + (number % 3),
        ageRange: child ? '3-12岁' : '18-35岁',
        productStyle: styleNames[number % styleNames.length],
        hotElement: ['纽扣', '印花', '拼接', '刺绣'][number % 4],
        itemWeight: 0.3,
        scanNum,
        realSales: Math.round(scanNum * 0.6),
        sevenSales: scanNum % 97,
        platformType: 1,
        concernNum: number % 9,
        partnerRebate: number % 2 ? 5 : 0,
        wear,
      };
    });
}

const praises = [
  '面料很软，顾客反馈不错，准备补货',
  '版型正，颜色和图片一致',
  '发货快，包装也好',
  '尺码标准，卖得很快',
  '走线整齐，性价比高',
];

/** What buyers wrote about the goods: a few words on every other offer, and more than a page on the first. */
export const createEvaluations = (items: Item[], users: User[]) =>
  items.flatMap(({ itemId, finePaths }, index) =>
    Array.from({ length: index === 0 ? 14 : index % 2 ? 0 : 2 }, (_, row) => {
      // Goes round the first 20 users, so there have to be at least that many.
      const { userPhoto, userName, phone } = users[(index + row) % 20];
      // Scores run from 5 down to 3. Rows with an even index show the third and fourth path of the
      // offer's pictures, the others none.
      return {
        itemId,
        userPhoto,
        userName,
        phone,
        scoreQuality: 5 - ((index + row) % 3),
        createDate: daysAgo(row * 2 + 1),
        evaluationContent: praises[(index + row) % praises.length],
        evaluationPic: row % 2 ? '' : finePaths.split(',').slice(2, 4).join(','),
      };
    }),
  );
