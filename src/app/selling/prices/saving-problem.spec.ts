/*
 * Tries savingProblem on one offer that can be stored and on a table of changes to it. Each row is
 * laid over that offer and judged twice, as a submission and as a draft, so it shows which rules a
 * draft is spared. The expected texts are the messages of the checks; undefined means that there
 * is nothing to tell.
 */
import { PriceMode } from '../../../api/product';
import { type CurrentItem, newItem } from './current-item';
import { savingProblem } from './saving-problem';

const specs = [{ name: '尺码', children: [{ name: '字母码', children: [{ name: 'S' }, { name: 'M' }] }] }];
/**
 * The single tier starts at 1 and is open, so the price list holds together. The first row of the
 * table needs this offer to pass every check.
 */
const offer: CurrentItem = {
  ...newItem(
    { productId: 'g', productName: '衬衫', productCode: '', briefPath: '', standards: specs },
    { userId: 'u' },
    10,
  ),
  province: '浙江省',
  city: '杭州市',
  priceList: [{ numberLow: 1, numberUp: 999999999, priceValue: '66' }],
};
const team = { priceMode: PriceMode.GROUP_KILL, aimedNumber: '100', minAimedNumber: '50', showPrice: '39.9' };
const flash = { priceMode: PriceMode.FLASH_SALE, showPrice: '59', finalPrice: '39.9' };
/**
 * The amounts are added up whatever spec their rows name: 60 and 40 make 100, just the larger aim
 * of the team, while 60 and 39 make 99. An empty amount counts as 0.
 */
const stock = (...amounts: string[]) => ({
  inventoryLimit: 2,
  inventoryList: amounts.map((inventoryAmount) => ({ productStandard: 'S', inventoryAmount })),
});
const badSpecs = '商品规格配置错误，请选择对应的规格值';

it.each<[string, Partial<CurrentItem>, submitted: string | undefined, draft: string | undefined]>([
  ['a plain offer', {}, undefined, undefined],
  ['no origin', { province: '', city: '' }, '请选择发货地址', '请选择发货地址'],
  ['a team sale without an aim', { ...team, aimedNumber: '' }, '请填写成团数量', undefined],
  ['a team sale for "05"', { ...team, showPrice: '05' }, '请填写正确的成交价格', undefined],
  ['a flash sale for nothing yet', { ...flash, finalPrice: '' }, '请填写正确的秒杀价格', undefined],
  ['a flash sale for 0.00', { ...flash, finalPrice: '0.00' }, undefined, undefined],
  ['more than everything paid back', { shareRebate: 101 }, '请填写正确的分享返利比例', undefined],
  ['no price', { priceList: [] }, '数量段或价格配置有误', '数量段或价格配置有误'],
  ['goods for nothing', { priceList: [{ ...offer.priceList[0], priceValue: '0' }] }, '数量段或价格配置有误', undefined],
  ['a copy without its prices', { priceMode: PriceMode.SPEC_PRICE }, '请先选择价格模式', '请先选择价格模式'],
  ['an offer that has them', { priceMode: PriceMode.SPEC_PRICE, itemId: 'i' }, undefined, undefined],
  ['a spec without values', { specificationJson: [...specs, { name: '颜色', children: [] }] }, badSpecs, badSpecs],
  ['nothing in stock', stock('', '0'), '请先填写库存量', undefined],
  ['enough for a team', { ...team, ...stock('60', '40') }, undefined, undefined],
  ['one piece too few for a team', { ...team, ...stock('60', '39') }, '库存量要大于成团数量！', undefined],
  ['cycles without any date', { priceMode: PriceMode.GROUP_ORDER }, '请填写循环信息', '请填写循环信息'],
  [
    'cycles without an end',
    { priceMode: PriceMode.GROUP_ORDER, cycleDays: '3' },
    '请填写循环结束时间',
    '请填写循环结束时间',
  ],
  ['no cycles', { priceMode: PriceMode.GROUP_ORDER, isSetCycle: 2 }, undefined, undefined],
])('tells of %s', (_, change, submitted, draft) => {
  // Fields are replaced whole, not merged, so a changed list has to be given in full.
  const item = { ...offer, ...change };
  expect([savingProblem(item, false), savingProblem(item, true)]).toEqual([submitted, draft]);
});
