/*
 * Runs the real Cart, CartActions and ItemEdit against a small platform in memory. The faked
 * getData answers from `stored` and fails for the paths in `refused`, so a test plays another
 * phone or a broken line by changing these two between calls. Whatever the first page should hold
 * must be in `stored` before open() is called, as that loads it and marks it.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { TruckItem } from '../../../api/order';
import { failed, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { Cart } from './cart';
import { CartActions } from './cart-actions';
import { ItemEdit } from './item-edit';
import type { TruckItemView } from './truck-item-view';

/**
 * One piece costs 10, so a marked item adds ten times its goodsAmount to the total. The ids of the
 * item and of its row derive from truckId, which keeps them distinct.
 */
const item = (truckId: string, goodsAmount = 1) =>
  ({
    truckId,
    goodsCompanyId: 's',
    itemId: `item ${truckId}`,
    priceList: [{ numberLow: 1, numberUp: 99, priceValue: 10 }],
    truckGoodsList: [{ goodsRowId: `row ${truckId}`, productStandard: '{}', goodsAmount }],
  }) as TruckItem;

const cartOf = (length: number) => Array.from({ length }, (_, index) => item(`${index}`));

interface Request {
  itemId: string;
  truckIdList: string[];
  pageNum: number;
  pageSize: number;
}

/** The cart as the platform has it, by seller, and what it refuses. */
let stored: TruckItem[];
let refused: string[];
const showToast = vi.fn();

/**
 * Resolves once the first page is there and marked. A second page that the cart fetches by itself
 * is still under way then, and its items come unmarked.
 */
async function open() {
  const getData = vi.fn(async (path: string, { itemId, truckIdList, pageNum = 1, pageSize = 10 }: Partial<Request>) => {
    // Refusing comes before deleting, so a refused call leaves `stored` as it was.
    if (refused.includes(path)) return failed();
    // A list of ids means deletion here, whatever the path.
    if (truckIdList) stored = stored.filter(({ truckId }) => !truckIdList.includes(truckId!));
    const items = stored.filter((one) => !itemId || one.itemId === itemId);
    // Pages count from 1: page 2 of size 10 is slice(10, 20).
    const page = items.slice((pageNum - 1) * pageSize, pageNum * pageSize);
    // Each item comes in a group of its own, so it is left to the cart to join those of one
    // seller.
    return succeeded(
      page.map((one) => ({ goodsCompanyId: one.goodsCompanyId, goodsCompanyName: '甲', truckItemList: [one] })),
    );
  });
  TestBed.configureTestingModule({
    providers: [
      Cart,
      CartActions,
      ItemEdit,
      { provide: HttpUtil, useValue: { viewer: signal('u1'), getData } },
      { provide: Dialogs, useValue: { showToast, confirm: async () => true } },
      { provide: Pages, useValue: { isOpen: () => true } },
    ],
  });
  const cart = TestBed.inject(Cart);
  await cart.getmytruck();
  cart.switchCheckedAll();
  // A function, because the cart replaces its rows instead of changing them: each call reads the
  // present ones.
  const shown = () =>
    cart.items.rows.map(({ truckId, productTotalNum, isChecked }) => [truckId, productTotalNum, isChecked]);
  return { cart, shown, getData };
}

beforeEach(() => {
  stored = [item('a'), item('b'), item('c')];
  refused = [];
  showToast.mockClear();
});

it('takes over what became of an item in the popup', async () => {
  const { cart, shown } = await open();
  const edit = TestBed.inject(ItemEdit);
  const [a, b, c] = cart.items.rows;

  await edit.addToCart(a);
  expect(edit.sizedata()).toMatchObject({ itemId: 'item a', sizeArray: [] });
  // The popup reports 5 pieces and the platform 7, which tells the change made at once from the
  // answer that comes later.
  stored[0] = item('a', 7);
  edit.closeJoinOrdercard({ change: [{ ...a.truckGoodsList[0], goodsAmount: 5 }], add: [], delete: [] });
  // It can be marked and ordered before the platform has told it anew.
  expect(shown()[0]).toEqual(['a', 5, false]);
  await expect.poll(() => shown()[0]).toEqual(['a', 7, false]);
  // The edit took the mark off a, so b and c remain: 10 + 10 = 20.
  expect([cart.isCheckedAll(), cart.totalPrice()]).toEqual([false, 20]);

  await edit.addToCart(b);
  edit.closeJoinOrdercard('delete');
  await edit.addToCart(c);
  // An empty diff still makes the cart ask about c, and the answer moves it to the items off the
  // shelf. With b deleted, a is the only one left on sale.
  stored = [stored[0], { ...item('c'), offShelves: true }];
  edit.closeJoinOrdercard({ change: [], add: [], delete: [] });
  await expect.poll(() => cart.offShelvesData()).toHaveLength(1);
  expect(cart.data()[0].truckItemList).toHaveLength(1);
});

it('says that a deletion broke off halfway, and finishes it with the next', async () => {
  const { cart, getData } = await open();
  const actions = TestBed.inject(CartActions);
  refused = ['order/ordertruck/deltruck'];
  await actions.showAlert('delete');
  expect(showToast).toHaveBeenCalledWith('操作失败');
  expect(cart.items.rows).toHaveLength(3);

  refused = [];
  // The state halfway through: the items still exist, but their rows are gone.
  stored = stored.map((one) => ({ ...one, truckGoodsList: [] }));
  await cart.getmytruck();
  cart.switchCheckedAll();
  await actions.showAlert('delete');
  expect(showToast).toHaveBeenLastCalledWith('操作成功');
  expect(cart.items.rows).toEqual([]);
  // The calls aren't cleared between the two attempts, so deleting rows a second time would make
  // this 2.
  expect(getData.mock.calls.filter(([path]) => path.endsWith('delgoodsrow'))).toHaveLength(1);
});

it('knows what was ordered, changed or renewed in price elsewhere since it was shown, and keeps all other marks', async () => {
  stored = [...'abcdefghijklmnop'].map((truckId) => item(truckId));
  const { cart, shown } = await open();
  await cart.items.next();
  // Items k to p came unmarked, so this marks all 16 instead of clearing the marks. The next line
  // takes d out again.
  cart.switchCheckedAll();
  cart.setProductItemCheckStatus(cart.items.rows[3]);
  const ids = (rows: { truckId?: string | null }[]) => rows.map(({ truckId }) => truckId).join('');
  expect(await cart.outdated(cart.marked())).toEqual([]);

  const dearer = { ...item('c'), priceList: [{ numberLow: 1, numberUp: 99, priceValue: 11 }] } as TruckItem;
  // Now a is gone, b has 2 pieces and c costs 11 instead of 10. With 15 items marked, more than
  // the 5 asked for singly, one query for the whole cart finds all three.
  stored = [item('new'), item('b', 2), dearer, ...stored.slice(3)];
  expect(ids(await cart.outdated(cart.marked()))).toBe('abc');
  expect(shown().slice(0, 4)).toEqual([
    ['new', 1, false],
    ['b', 2, false],
    ['c', 1, false],
    ['d', 1, false],
  ]);
  expect(ids(cart.marked())).toBe('efghijklmnop');
  expect(await cart.outdated(cart.marked())).toEqual([]);

  // A failed answer proves nothing: even with an empty platform no item counts as outdated.
  stored = [];
  refused = ['order/ordertruck/getmytruck'];
  expect(await cart.outdated(cart.marked())).toEqual([]);
});

it('asks for a few marked items alone, and for the whole cart only where one of them has changed', async () => {
  stored = cartOf(30);
  const { cart, getData } = await open();
  await expect.poll(() => cart.items.rows).toHaveLength(20);
  const [first, second] = cart.items.rows;
  // Gives the outdated items and the itemId of each query; an empty one stands for the whole cart.
  const asked = async (...items: TruckItemView[]) => {
    getData.mockClear();
    const outdated = await cart.outdated(items);
    return [outdated, getData.mock.calls.map(([, { itemId }]) => itemId)];
  };
  expect(await asked(first)).toEqual([[], ['item 0']]);
  stored[0] = item('0', 2);
  expect(await asked(first)).toEqual([[first], ['item 0', '']]);

  // What is known to have changed isn't ordered, whatever else gets no answer.
  const answer = getData.getMockImplementation()!;
  // Only the query for item 0 is answered. The one for the whole cart fails too, and the cart
  // falls back on what the single answer has shown.
  getData.mockImplementation(async (path, query) => (query.itemId === 'item 0' ? answer(path, query) : failed()));
  expect(await asked(first, second)).toEqual([[first], ['item 0', 'item 1', '']]);
});

it('has an item once, also when another phone adds one before the rest of the cart has come', async () => {
  stored = cartOf(21);
  const { cart } = await open();
  await expect.poll(() => cart.items.rows).toHaveLength(20);
  // The new item shifts the rest by one, so the third page brings 19 and 20, of which 19 is known
  // already. Counted once each, 21 items cost 210; a double would make it 220.
  stored = [item('new'), ...stored];
  await cart.next();
  cart.switchCheckedAll();
  expect(cart.totalPrice()).toBe(210);
});

// Loading stops at 7 items on sale from sellers known before the latest page. One seller has 20
// after page 2. With 2 of 10 on sale the count is 4, 6, then 8 after page 4. With a new seller and
// 5 on sale per page it is 5 after page 2 and 10 after page 3.
it.each<[string, number, (index: number) => Partial<TruckItem>]>([
  ['one seller', 2, () => ({})],
  ['most off the shelf', 4, (index) => ({ offShelves: index % 5 > 0 })],
  [
    'a seller for each page',
    3,
    (index) => ({ goodsCompanyId: `${Math.floor(index / 10)}`, offShelves: index % 10 > 4 }),
  ],
])('goes on by itself while little is on sale: %s', async (_, pages, more) => {
  stored = cartOf(60).map((one, index) => ({ ...one, ...more(index) }));
  const { cart } = await open();
  // Lets the whole chain of pages run out. Polling for the length could succeed on the way to a
  // page too many.
  await new Promise((resolve) => setTimeout(resolve));
  expect(cart.items.rows).toHaveLength(pages * 10);
});
