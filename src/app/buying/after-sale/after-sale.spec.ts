/*
 * Tests the after-sale rules on plain data, without pages or requests: what a returned part of a
 * row is worth, which rows may be refunded, how a replacement is checked and described, and how
 * records are listed and recognised. The row helper supplies one partly refunded row that each
 * case overrides where it matters. Refund deadlines are tested against the real clock, while the
 * other cases depend on their literals alone.
 */
import type { AfterSaleRecord } from '../../../api/order';
import { buildSizeArray } from '../../shared/goods/spec-grid';
import { formatStrDate } from '../../shared/text/dates';
import type { ShownOrder, ShownRow } from '../orders/shown-order';
import { chosenSpecs, exchangeRow, replacementProblem } from './exchange';
import { isNoted } from './noted';
import { afterSaleRecords } from './records';
import { changedPart, refundableRows, refundProblem, wholePart } from './refund';

/**
 * Three of the four pieces are left by default, and 100 is the price for those three, which the
 * amounts expected below rest on.
 */
const row = (more: Partial<ShownRow> = {}) =>
  ({
    rowId: 'r1',
    goodsAmount: 4,
    refundAmount: 1,
    finalPrice: 100,
    priceMode: 6,
    afterSaleState: 0,
    ...more,
  }) as ShownRow;

describe('a refund', () => {
  // A third of 100 is 33.333…, and the expected 33.34 is that rounded up to the cent; two thirds
  // give 66.67. An empty or zero count keeps the whole 100, so clearing the field while typing
  // does not wipe out the money.
  it.each<[number | '', number]>([
    [1, 33.34],
    [2, 66.67],
    [3, 100],
    ['', 100],
    [0, 100],
  ])('of %j pieces out of three brings %d', (pieces, money) => {
    expect(changedPart(row(), wholePart(row()), pieces)).toEqual({ pieces, money });
  });

  // 0.55 has no exact binary form. If the tiny excess were taken for part of a cent and rounded
  // up, a fifth of it would become 0.12 instead of 0.11.
  it('of a single piece brings what it cost, to the cent', () => {
    const five = row({ goodsAmount: 5, refundAmount: 0, finalPrice: 0.55 });
    expect(changedPart(five, wholePart(five), 1).money).toBe(0.11);
  });

  it('is offered for rows that are free, to buyers for team sales, and for any row by itself', () => {
    // One state is a string on purpose: '1' has to be left out just as a number would be.
    const states = [0, '1', 2, 3, 4, 5, 11].map((afterSaleState) =>
      row({ rowId: `s${afterSaleState}`, afterSaleState }),
    );
    // The batch row differs in its price mode alone, and the last row has all four of its pieces
    // given back already, so neither side is offered it.
    const orderRowList = [...states, row({ rowId: 'batch', priceMode: 3 }), row({ rowId: 'none', refundAmount: 4 })];
    const ids = (...args: [side: 'buyer' | 'seller', rowId?: string]) =>
      refundableRows({ orderRowList }, ...args).map(({ rowId }) => rowId);
    expect(ids('buyer')).toEqual(['s0', 's2', 's5', 's11']);
    expect(ids('seller')).toEqual(['s0', 's2', 's5', 's11', 'batch']);
    // Naming a row gets past the filter on states: s3 is missing from the buyer's list above, yet
    // it is found by its id.
    expect(ids('buyer', 's3')).toEqual(['s3']);
  });

  const now = Date.now();
  // Builds an order that is the given number of hours old. The cases use 23 and 24.1 hours to
  // stand on either side of a day, with six minutes to spare for the run itself.
  const order = (hours: number, orderState = 2) => ({
    orderState,
    createDate: formatStrDate(now - hours * 3_600_000, 'YYYY-MM-DD HH:mm:ss'),
  });
  // The age and the state 1 are tried on a buyer, and the same 24.1 hours do not stop a seller. A
  // missing order reads like an empty choice, one row with zero pieces spoils the whole
  // application, and money that is NaN counts as nothing chosen.
  it.each<[string | undefined, ...Parameters<typeof refundProblem>]>([
    [undefined, order(23), 'buyer', [{ pieces: 1, money: 5 }]],
    ['已超过退款时间', order(24.1), 'buyer', [{ pieces: 1, money: 5 }]],
    [undefined, order(24.1), 'seller', [{ pieces: 1, money: 5 }]],
    ['团杀结束', order(1, 1), 'buyer', [{ pieces: 1, money: 5 }]],
    ['请选择退款商品', order(1), 'buyer', []],
    ['请选择退款商品', undefined, 'seller', []],
    [
      '请选择退款商品数量',
      order(1),
      'seller',
      [
        { pieces: 1, money: 5 },
        { pieces: 0, money: 5 },
      ],
    ],
    ['请选择退款商品', order(1), 'seller', [{ pieces: 1, money: NaN }]],
  ])('is told %s', (problem, ...application) => {
    expect(refundProblem(...application)).toBe(problem);
  });
});

describe('an exchange', () => {
  // Two colours by two sizes make four combinations, but the stock list names only two of them.
  // Blue in M therefore has no inventory id, and blue in L has a stock of 0.
  const { sizeArray } = buildSizeArray({
    itemStandard: '{"颜色":["红","蓝"],"尺码":["M","L"]}',
    inventoryList: [
      { productStandard: '红  M', inventoryAmount: 5, inventoryId: 'i1' },
      { productStandard: '蓝  L', inventoryAmount: 0, inventoryId: 'i2' },
    ],
  });
  // These strings are the keys of a replacement and have to equal the grid's spec values character
  // by character, the order of the properties included, since chosenSpecs looks them up in a Map.
  const redM = '{"颜色":"红","尺码":"M"}';
  const blueL = '{"颜色":"蓝","尺码":"L"}';
  const blueM = '{"颜色":"蓝","尺码":"M"}';

  // 4 + 2 makes exactly six and passes, although blue in L has a stock of 0: zero is treated like
  // an unknown stock. 4 + 3 is seven, one too many. Six red ones exceed the known stock of 5, and
  // blanks and zeros are dropped, which leaves a sum of 0.
  it.each<[string | undefined, Record<string, number | ''>]>([
    [undefined, { [redM]: 4, [blueL]: 2 }],
    ['请输入正确数量', { [redM]: 4, [blueL]: 3 }],
    ['库存数量不足，请输入正确数量', { [redM]: 6 }],
    ['请输入数量', { [redM]: '', [blueL]: 0 }],
  ])('for six pieces is told %s', (problem, choice) => {
    expect(replacementProblem(chosenSpecs(sizeArray, new Map(Object.entries(choice))), 6)).toBe(problem);
  });

  it('names the stock that is known, in the order of the grid', () => {
    // Blue is put into the map first, yet red comes first in the result, because chosenSpecs walks
    // the grid and not the map.
    const chosen = chosenSpecs(
      sizeArray,
      new Map([
        [blueM, 1],
        [redM, 2],
      ]),
    );
    expect(exchangeRow(row(), chosen)).toEqual({
      rowId: 'r1',
      exchangeNum: 3,
      exchangeList: [
        { inventoryId: 'i1', goodsAmount: 2, productStandard: redM },
        { goodsAmount: 1, productStandard: blueM },
      ],
    });
  });
});

it('the records tell of each refund and exchange, with what was sent in its place', () => {
  const record = (more: Partial<AfterSaleRecord>) => ({ recordState: 2, createDate: '2024-03-01 09:00:00', ...more });
  // The old row has one refund and one exchange. Its remarks name the rows sent instead; "nobody"
  // matches no row and must be passed over without an error.
  const orderRowList = [
    row({
      rowId: 'old',
      afterSaleState: 11,
      remarks: 'x-new1,new2,nobody',
      afterSaleList: [
        record({ applyReason: 12, refundAmount: 5, refundGoodsNumber: 0, voucherPath: 'a.jpg,b.jpg' }),
        record({ recordState: 11, remarks: 'new1', applyReason: 21 }),
      ],
    }),
    row({ rowId: 'new1', goodsAmount: 3 }),
    row({ rowId: 'new2', goodsAmount: 2 }),
    row({ rowId: 'batch', priceMode: 3, afterSaleState: 1, afterSaleList: [record({ recordState: 6 })] }),
  ];
  const [refund, exchange, ...others] = afterSaleRecords({ orderRowList }, 'buyer');
  expect(refund).toMatchObject({ kind: '退款', state: '不同意', vouchers: ['a.jpg', 'b.jpg'], replacements: [] });
  expect(refund.lines.map(({ name, value }) => `${name}：${value}`)).toEqual([
    '退款原因：团杀结束',
    '退款金额：￥5',
    '申请时间：2024-03-01 09:00:00',
    '退款编号：old',
  ]);
  // The five pieces are those of the replacements, 3 of new1 and 2 of new2, not the four of the
  // old row.
  expect(exchange).toMatchObject({ kind: '换货', state: '已换货', pieces: 5, vouchers: [] });
  expect(exchange.replacements.map(({ rowId }) => rowId)).toEqual(['new1', 'new2']);
  expect(exchange.lines[1]).toEqual({ name: '换货件数', value: 5 });
  // The batch row has a record too, but a buyer is not shown it. A seller who asks for that row
  // gets exactly one record, whose state has no word.
  expect(others).toEqual([]);
  expect(afterSaleRecords({ orderRowList }, 'seller', 'batch')).toMatchObject([{ state: '' }]);
});

it('a refund whose answer was lost is known by what is new since, in as many pieces', () => {
  // Each number stands for one record with that many pieces, so a list of numbers is one state of
  // the order.
  const withRecords = (...pieces: number[]) => {
    const afterSaleList = pieces.map((refundGoodsNumber) => ({ refundGoodsNumber }) as AfterSaleRecord);
    return { orderRowList: [row({ afterSaleList })] } as ShownOrder;
  };
  const isThere = (now: number[], ...earlier: number[][]) =>
    isNoted(
      { rowId: 'r1', refundGoodsNumber: 1 },
      withRecords(...now),
      earlier.map((pieces) => withRecords(...pieces)),
    );
  // One record against none is new, and its single piece matches. A new record of two pieces is
  // somebody else's refund.
  expect(isThere([1], [])).toBe(true);
  expect(isThere([2], [])).toBe(false);
  // On the page that was opened since the user sees it already: this is another one.
  expect(isThere([1], [], [1])).toBe(false);
});
