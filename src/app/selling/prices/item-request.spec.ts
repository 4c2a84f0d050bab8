/*
 * Follows an offer from the platform's form through `readItem`, or from a product through
 * `newItem`, into the request that `itemRequest` or `resubmitted` builds. The tests share the
 * fixtures below and spread them into variants instead of changing them. Where `toMatchObject` is
 * used, fields that the expectation leaves out aren't checked.
 */
import type { Code } from '../../../api/call';
import { PriceMode } from '../../../api/product';
import type { ProductRequest, SellerItem } from '../../../api/selling';
import type { UserAccess } from '../../../api/user';
import { copyOf, type CurrentItem, newItem, readItem } from './current-item';
import { itemRequest, resubmitted } from './item-request';
import { readSendCycle, sendCycleOf } from './send-cycle';

const user: UserAccess = { userId: 'u', phone: '13800000004', companyId: 'c', companyName: '青禾', companyType: 2 };
/**
 * The group under 尺码 has no children, so a request of `itemRequest` loses that whole spec, while
 * `resubmitted` keeps both.
 */
const specs = [
  { name: '颜色', children: [{ name: '红色系', children: [{ name: '砖红' }] }] },
  { name: '尺码', children: [{ name: '字母码', children: [] }] },
];
/**
 * `numberUp` is text here and a number after `readItem`. The ids show whether a tier is still the
 * stored one.
 */
const tier = { numberLow: 1, numberUp: '999999999', priceValue: '66', priceId: 'p', itemId: 'i', itemPriceState: 1 };
const loaded: SellerItem = {
  itemId: 'i',
  productId: 'g',
  productName: '衬衫',
  itemState: 4,
  priceMode: 2,
  priceList: [tier],
  minAmount: 1,
  finalPrice: 9,
  showPrice: 8,
  endMode: 1,
  inventoryLimit: 2,
  inventoryList: [{ productStandard: '砖红', inventoryAmount: '12', inventoryId: 's' }],
  specificationJson: JSON.stringify(specs),
  sendCycle: 2027035,
  startDate: '2027-01-01 08:15:30',
  endDate: '2027-02-01 08:15:30',
  cycleEndDate: '2027-01-20 10:00:00',
  cycleLength: 72,
  sellerPhone: '0571-888',
};

// The day isn't padded in the number, but the month is: 2027035 splits into 2027, 03 and 5.
it.each([
  [0, '', ''],
  [100, 100, ''],
  [2027035, '', '2027-03-05'],
  [20271225, '', '2027-12-25'],
])('reads a delivery of %j as %j days or the day "%s", and writes it the same', (cycle, sendCycle, sendDate) => {
  expect(readSendCycle(cycle)).toEqual({ sendCycle, sendDate });
  expect(sendCycleOf({ sendCycle, sendDate })).toBe(cycle);
});

it('stores a loaded offer as it was, but for what its sale mode has no use for', () => {
  const item = readItem(loaded);
  // A `cycleLength` of 72 is in hours, which makes 3 days; the request multiplies by 24 again.
  expect(item).toMatchObject({ isSetCycle: 1, cycleDays: 3, inventoryLimit: 2 });
  // Only `endDate` comes without seconds, as a picked date does, and gets ":00"; `startDate` keeps
  // its 30 seconds. The landline number isn't 11 digits beginning with 1, so the user's own phone
  // replaces it.
  expect(itemRequest({ ...item, endDate: '2027-02-02 09:00' }, 2, user)).toMatchObject({
    itemId: 'i',
    itemState: 2,
    itemStandard: { 颜色: ['砖红'] },
    specificationJson: [specs[0]],
    priceList: [{ priceId: 'p', numberUp: 999999999 }],
    inventoryList: [{ productStandard: '砖红', inventoryAmount: 12 }],
    sendCycle: 2027035,
    startDate: '2027-01-01 08:15:30',
    endDate: '2027-02-02 09:00:00',
    cycleLength: 72,
    sellerPhone: '13800000004',
    ...{ showPrice: null, finalPrice: null, endMode: null },
  });
  // The sale mode is the same as above: `isSetCycle` alone empties both cycle fields.
  expect(itemRequest({ ...item, isSetCycle: 2 }, 1, user)).toMatchObject({ cycleEndDate: null, cycleLength: null });
  expect(itemRequest({ ...item, sellerPhone: '+86 139 1234 5678' }, 1, user).sellerPhone).toBe('13912345678');
  // `readItem` fills the empty list with one tier without a price, and `itemRequest` has to filter
  // that out again.
  const pricedBySpec = readItem({ ...loaded, priceMode: PriceMode.SPEC_PRICE, priceList: [] });
  expect(itemRequest(pricedBySpec, 2, user).priceList).toEqual([]);
  expect(readItem({ ...loaded, priceMode: null, inventoryLimit: 0, priceList: null })).toMatchObject({
    priceMode: PriceMode.GROUP_KILL,
    inventoryLimit: 2,
    priceList: [{ numberLow: 1, numberUp: 999999999, priceValue: '' }],
  });
});

it.each<[Code, object]>([
  [PriceMode.BATCH, { minAmount: 5, showPrice: null, finalPrice: null, priceList: [{ priceValue: '66' }] }],
  [PriceMode.GROUP_KILL, { minAmount: 1, showPrice: '50', finalPrice: null, priceList: null, endMode: 1 }],
  [
    // As a seller has picked it.
    '7',
    {
      priceMode: '7',
      minAmount: 1,
      showPrice: '50',
      finalPrice: '39',
      priceList: [{ numberLow: 1, numberUp: 999999999, priceValue: '39' }],
      endMode: null,
    },
  ],
])('sends prices as sale mode %s has them', (priceMode, sent) => {
  // All modes start from the same values, so a null in the result comes from the mode and not from
  // missing input. The flash sale ignores the stored tier of 66 and builds one from the final
  // price of 39.
  const item: CurrentItem = { ...readItem(loaded), priceMode, minAmount: '5', showPrice: '50', finalPrice: '39' };
  expect(itemRequest(item, 2, user)).toMatchObject(sent);
});

it('makes a new offer of a copy', () => {
  // `toEqual` on the tiers is strict about extra fields: a `priceId` or `itemId` left over from
  // the stored offer would fail here.
  const request = itemRequest(copyOf(readItem(loaded)), 1, user);
  expect(request.itemId).toBeUndefined();
  expect(request.priceList).toEqual([{ numberLow: 1, numberUp: 999999999, priceValue: '66' }]);
});

it('puts a new offer on sale for some days from now', () => {
  const product = { productId: 'g', productName: '衬衫', productCode: 'X', briefPath: 'a.jpg', standards: specs };
  // Month 0 is January. The 59 seconds are cut to 00, and ten days after the 25th run over into 4
  // February. `inventoryList` is null because a new offer has an `inventoryLimit` of 1.
  const item = newItem(product, user, 10, new Date(2027, 0, 25, 8, 5, 59));
  expect(itemRequest(item, 2, user)).toMatchObject({
    startDate: '2027-01-25 08:05:00',
    displayEndDate: '2027-02-04 08:05:00',
    companyType: 2,
    inventoryList: null,
    sendCycle: 0,
  });
});

it('hands the news of a product on to its offer and leaves that alone otherwise', () => {
  const product = { productName: '新衬衫', briefPath: 'b.jpg', picGapFlag: 0, companyType: 2 } as ProductRequest;
  // This way doesn't pass through `itemRequest`: `finalPrice`, `endMode`, the landline number and
  // the tier with its ids stay as they were loaded.
  expect(resubmitted(loaded, product)).toMatchObject({
    ...{ itemId: 'i', itemState: 2, productName: '新衬衫', briefPath: 'b.jpg', picGapFlag: 0 },
    ...{ finalPrice: 9, endMode: 1, sellerPhone: '0571-888', priceList: [tier], specificationJson: specs },
  });
  // Without a tree the spec values can't be computed, so the stored JSON text is parsed and sent
  // instead.
  const withoutTree = { ...loaded, specificationJson: null, itemStandard: '{"尺码":["S","M"]}' };
  expect(resubmitted(withoutTree, product).itemStandard).toEqual({ 尺码: ['S', 'M'] });
});
