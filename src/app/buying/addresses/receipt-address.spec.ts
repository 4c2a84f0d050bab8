/*
 * Checks which address an order begins with, and how a place named in a text is merged with the
 * one already known. Each table row is a test of its own, with its expected result last.
 */
import type { ReceiptAddress } from '../../../api/order';
import { movedTo, pickAddress } from './receipt-address';

const home = { province: '浙江省', city: '杭州市', region: '余杭区', address: '博园路36号', addressee: '王芳' };
/**
 * Takes the mark as number or text, since both 1 and '1' have to count.
 */
const row = (receiptId: string, contactPhone: string, isDefault: number | string = 0): ReceiptAddress => ({
  ...home,
  receiptId,
  contactPhone,
  isDefault,
});

it.each<[string, ReceiptAddress[], string | undefined, string | undefined]>([
  ['the last default one', [row('a', '1'), row('b', '2', '1'), row('c', '3', 1)], undefined, 'c'],
  ['the first without a default one', [row('a', '1'), row('b', '2')], undefined, 'a'],
  ['the one that was just added', [row('a', '1', 1), row('b', '2')], '2', 'b'],
  ['the default one where that is gone already', [row('a', '1'), row('b', '2', 1)], '3', 'b'],
  ['nothing from an empty book', [], undefined, undefined],
])('an order begins with %s', (_, addresses, added, id) => {
  // The added address carries no id and differs from the rows by its phone number alone, so '2'
  // must lead to row b.
  expect(pickAddress(addresses, added ? { ...home, contactPhone: added } : undefined)?.receiptId).toBe(id);
});

it.each<[...Parameters<typeof movedTo>, string]>([
  [{}, home, '浙江省杭州市余杭区'],
  [{ province: '浙江省', city: '杭州市', county: '西湖区' }, home, '浙江省杭州市西湖区'],
  [{ city: '杭州市', county: '' }, home, '浙江省杭州市余杭区'],
  // No district of the former city.
  [{ province: '江苏省', city: '南京市', county: null }, home, '江苏省南京市'],
  [{ province: '江苏省' }, home, '江苏省'],
  [{ province: '北京市', county: '朝阳区' }, { province: '', city: '', region: '' }, '北京市朝阳区'],
])('a text that says %o of %o makes it %s', (said, known, place) => {
  const { province, city, region } = movedTo(said, known);
  // Joining also proves that dropped parts are empty strings: an undefined city would read
  // '江苏省undefined'.
  expect(province + city + region).toBe(place);
});
