/*
 * Finds the first reason for which an offer can't be stored. A few facts are drawn from the item,
 * then the checks that suit its mode and its stage are put into one flat list, and the first that
 * is wrong gives the message. The order of that list is the order in which the seller is told.
 */
import { PriceMode } from '../../../api/product';
import { deleteNoChildren, hasNoChildren } from '../standards/spec-tree';
import type { CurrentItem } from './current-item';
import { holdTogether } from './tiers';

/** A whole number without a leading zero, or an amount with one or two decimals. */
const price = /^(?:[1-9]\d*|(?:0|[1-9]\d*)\.\d{1,2})$/;
/**
 * "59", "39.9" and "0.00" pass; "05", "0", an empty text and null don't.
 */
const isPrice = (value: unknown): boolean => price.test(String(value ?? ''));
/**
 * Null and an empty text count as 0 and pass. Text that isn't a number becomes NaN, which fails
 * both comparisons.
 */
const isPercent = (value: unknown): boolean => Number(value ?? 0) >= 0 && Number(value ?? 0) <= 100;

type Check = [isWrong: boolean, problem: string];

/** What the seller has to be told before his offer can be stored; nothing when it can. Drafts may lack more. */
export function savingProblem(item: CurrentItem, isDraft: boolean): string | undefined {
  const isSoldBy = (...modes: PriceMode[]) => modes.includes(Number(item.priceMode));
  const hasTiers = isSoldBy(PriceMode.GROUP_ORDER, PriceMode.BATCH);
  const isTeamSale = isSoldBy(PriceMode.GROUP_KILL);
  const isLimited = item.inventoryLimit === 2;
  const standards = deleteNoChildren(item.specificationJson);
  // An amount that isn't a number makes the sum NaN, which the check for an empty stock catches
  // just like 0.
  const stock = item.inventoryList.reduce((sum, row) => sum + Number(row.inventoryAmount), 0);

  // Checks arrive as arguments, so their conditions are worked out for drafts too before being
  // dropped: none may throw on a half-filled item.
  const ofSubmitted = (...checks: Check[]): Check[] => (isDraft ? [] : checks);
  const ofMode = (isOne: boolean, ...checks: Check[]): Check[] => (isOne ? checks : []);
  // holdTogether lets a price of 0 through, so a draft may have one; the last block stops it for
  // submissions. Of the cycle texts, the first needs both date and days to be missing, the second
  // just the date, the third just the days.
  const checks: Check[] = [
    [!item.province && !item.city, '请选择发货地址'],
    // What each spec costs stays with the offer that was copied.
    [isSoldBy(PriceMode.SPEC_PRICE) && !item.itemId, '请先选择价格模式'],
    ...ofSubmitted(
      ...ofMode(
        isTeamSale,
        [!Number(item.aimedNumber), '请填写成团数量'],
        [!Number(item.minAimedNumber), '请填写最小成团数量'],
        [!isPrice(item.showPrice), '请填写正确的成交价格'],
      ),
      ...ofMode(
        isSoldBy(PriceMode.FLASH_SALE),
        [!isPrice(item.showPrice), '请填写正确的商品原价'],
        [!isPrice(item.finalPrice), '请填写正确的秒杀价格'],
      ),
    ),
    [hasTiers && !Number(item.minAmount), '请输入单笔最小起订量'],
    ...ofSubmitted(
      [!isPercent(item.selfRebate), '请填写正确的自购返利比例'],
      [!isPercent(item.shareRebate), '请填写正确的分享返利比例'],
      [!isPercent(item.partnerRebate), '请填写正确的合伙人利比例'],
      [!isPercent(item.superRebate), '请填写正确的高级合伙人返利比例'],
    ),
    [
      hasTiers &&
        (!holdTogether(item.priceList, item.minAmount) ||
          item.priceList.some(({ numErr, priErr }) => numErr || priErr)),
      '数量段或价格配置有误',
    ],
    [!standards?.length || hasNoChildren(standards), '商品规格配置错误，请选择对应的规格值'],
    [isLimited && !item.inventoryList.length, '库存量配置错误，请先填写库存量'],
    ...ofMode(
      isSoldBy(PriceMode.GROUP_ORDER) && item.isSetCycle === 1,
      [!item.cycleEndDate && !Number(item.cycleDays), '请填写循环信息'],
      [!item.cycleEndDate, '请填写循环结束时间'],
      [!Number(item.cycleDays), '请填写循环周期'],
    ),
    ...ofSubmitted(
      [hasTiers && item.priceList.some(({ priceValue }) => !Number(priceValue)), '数量段或价格配置有误'],
      [isLimited && !stock, '请先填写库存量'],
      [
        isLimited && isTeamSale && stock < Math.max(Number(item.aimedNumber), Number(item.minAimedNumber)),
        '库存量要大于成团数量！',
      ],
    ),
  ];
  return checks.find(([isWrong]) => isWrong)?.[1];
}
