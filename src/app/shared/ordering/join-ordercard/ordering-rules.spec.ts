/*
 * Checks the ordering rules as plain functions, with literal rows and no component or service.
 */
import { afterEdit, cartEditDiff } from './cart-edit-diff';
import { countProblem } from './count-question';
import { unStandardList } from './minimum-order';
import { colourPicture } from './offer-details';

const row = (颜色: string, 尺码: string, goodsAmount: number) => ({
  productStandard: JSON.stringify({ 颜色, 尺码 }),
  goodsAmount,
});

// By colour, 红 has 2 + 2 = 4 pieces, while 蓝 reaches 5 and passes. No row has a 长度, so there each
// combination is measured by itself.
it.each([
  ['颜色', [{ name: '红', number: 4 }]],
  [
    '尺码',
    [
      { name: '红 S', number: 2 },
      { name: '红 M', number: 2 },
    ],
  ],
  [
    '长度',
    [
      { name: '红 S', number: 2 },
      { name: '红 M', number: 2 },
    ],
  ],
])('finds what is ordered in less than 5 pieces by %s', (specificationsName, tooFew) => {
  const ordered = [row('红', 'S', 2), row('红', 'M', 2), row('蓝', 'S', 5)];
  expect(unStandardList(ordered, { specificationsName, minAmount: '5' })).toEqual(tooFew);
});

it('tells what became of the rows in the cart, and goes on from where a save broke off', () => {
  const inCart = [
    { ...row('红', 'S', 2), goodsRowId: '1' },
    { ...row('红', 'M', 3), goodsRowId: '2' },
    { goodsRowId: '3', productStandard: '{ "颜色": "蓝", "尺码": "S" }', goodsAmount: 4 },
    { ...row('紫', 'S', 9), goodsRowId: '4' },
  ];
  // 红 M at 0 is deleted, but 蓝 L at 0 was never in the cart and needs nothing. 蓝 S is matched
  // although its JSON is spaced differently. 紫 isn't among the chosen rows and is left alone.
  const chosen = [row('红', 'S', 2), row('红', 'M', 0), row('蓝', 'S', 5), row('蓝', 'M', 1), row('蓝', 'L', 0)];
  const edit = cartEditDiff(inCart, chosen);
  expect(edit).toEqual({ change: [{ ...inCart[2], goodsAmount: 5 }], add: [chosen[3]], delete: [inCart[1]] });
  // The edit holds a changed copy, the cart's row keeps its count.
  expect(inCart[2].goodsAmount).toBe(4);

  // As if the save had stopped after the change: only the rest is still to do.
  const saved = { ...edit, add: [], delete: [] };
  expect(cartEditDiff(afterEdit(inCart, saved), chosen)).toEqual({ ...edit, change: [] });
  // `afterEdit` leaves out added rows, so they are listed again.
  expect(cartEditDiff(afterEdit(inCart, edit), chosen)).toEqual({ change: [], add: edit.add, delete: [] });
});

// The stock is 12. '1e1' would be 10 and fit, but only plain digits pass.
it.each([
  ['', ''],
  ['0', ''],
  ['12', ''],
  ['+5', ''],
  ['007', '只能输入数字'],
  ['-3', '只能输入数字'],
  ['2.5', '只能输入数字'],
  ['1e1', '只能输入数字'],
  ['13', '数量不能超出库存'],
])('takes the count "%s" or says "%s"', (entry, problem) => expect(countProblem(entry, 12)).toBe(problem));

it('shows the picture of a colour, or the item where the colour has none', () => {
  const values = [
    { name: '红', imgUrl: ['red.jpg', 'b.jpg'] },
    { name: '蓝', imgUrl: [] },
  ];
  const specificationJson = JSON.stringify([{ name: '尺码' }, { name: '颜色', children: [{ children: values }] }]);
  const pictureOf = (name: string) => colourPicture({ specificationJson, briefPath: 'item.jpg' }, name);
  expect(['红', '蓝', 'M'].map(pictureOf)).toEqual(['red.jpg', 'item.jpg', undefined]);
});
