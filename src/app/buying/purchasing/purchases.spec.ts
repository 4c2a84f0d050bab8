/*
 * Checks how `bySupplier` merges rows of several orders, once with `missing` and once with `kept`
 * as the count.
 */
import type { OrderRow } from '../../../api/order';
import { bySupplier, kept, missing } from './purchases';

/**
 * Each row is for 3 pieces at 19.9 unless `more` says otherwise, with two pictures of which the
 * first is expected.
 */
const row = (supplierCode: string, itemId: string, size: string, more: Partial<OrderRow>) =>
  ({
    ...{ supplierCode, itemId, itemName: itemId, briefPath: `${itemId}.jpg,other.jpg`, itemPrice: 19.9 },
    ...{ productStandard: JSON.stringify({ 颜色: '白', 尺码: size }), goodsAmount: 3, ...more },
  }) as OrderRow;

it('adds up what the orders need of each supplier', () => {
  const orders = [
    { orderRowList: [row('S1', 'coat', 'M', {}), row('S1', 'coat', 'L', { sentAmount: 1 })] },
    { orderRowList: [row('S1', 'coat', 'M', { refundAmount: 1 }), row('S2', 'hat', '', { sentAmount: 3 })] },
  ];
  // Coat M gives 3 + 2, coat L 2, so 7 × 19.9 = 139.3. The hat is sent completely and drops out
  // with its supplier.
  expect(bySupplier(orders, missing)).toEqual([
    {
      ...{ supplierCode: 'S1', pieces: 7, sum: 139.3 },
      items: [
        {
          ...{ itemId: 'coat', name: 'coat', picture: 'coat.jpg', pieces: 7, sum: 139.3 },
          specs: [
            { text: '白 M', pieces: 5 },
            { text: '白 L', pieces: 2 },
          ],
        },
      ],
    },
  ]);
  // What was sent counts here: 3 + 3 + 2 for S1, 3 for S2.
  expect(bySupplier(orders, kept).map(({ pieces }) => pieces)).toEqual([8, 3]);
});
