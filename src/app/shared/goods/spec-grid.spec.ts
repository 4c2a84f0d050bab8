/*
 * Checks how spec texts and stock rows become a grid, for one to three specs and for texts that
 * give none, and how the summary reads that grid.
 */
import { buildSizeArray, specSummary } from './spec-grid';

const stock = (productStandard: string, inventoryAmount: number) => ({ productStandard, inventoryAmount });

describe('the grid of an item', () => {
  it('with two specs has a group for each value of the first, and the stock that is known', () => {
    const grid = buildSizeArray({
      itemStandard: '{"颜色":["红","蓝"],"尺码":["M","L"]}',
      inventoryList: [stock('红  M', 5), stock('红 L', 9), stock('蓝  L', 0)],
    });
    expect(grid).toMatchObject({ itemStandardLength: 2, tab_slide: ['红', '蓝'] });
    // "红 L" has one blank where the lookup joins by two, so its 9 is not found and the entry stays
    // empty. A stock of 0 is kept, as it differs from an unknown one.
    expect(grid.sizeArray.map(({ name, subSize }) => [name, ...subSize.map((entry) => entry.inventoryAmount)])).toEqual(
      [
        ['红', 5, ''],
        ['蓝', '', 0],
      ],
    );
    expect(grid.sizeArray[0].subSize[0]).toMatchObject({ size: 'M', value: '{"颜色":"红","尺码":"M"}' });
    expect(specSummary(grid)).toEqual({ colors: '红/蓝', sizes: 'M/L' });
  });

  it('with one spec has a single group, and the stock in the order of the values', () => {
    // A single spec takes its stock by position and ignores `productStandard`: the only row names
    // M, yet its 3 lands on S.
    const grid = buildSizeArray({ itemStandard: '{"尺码":["S","M"]}', inventoryList: [stock('M', 3)] });
    expect(grid.sizeArray).toHaveLength(1);
    expect(grid.sizeArray[0].subSize.map(({ inventoryAmount }) => inventoryAmount)).toEqual([3, '']);
    expect(specSummary(grid)).toEqual({ colors: '', sizes: 'S/M' });
  });

  it('with three specs joins the last two, and knows no stock', () => {
    const grid = buildSizeArray({
      itemStandard: '{"颜色":["红"],"尺码":["M","L"],"长度":["长款","短款"]}',
      inventoryList: [stock('红  M', 5)],
    });
    // The last spec changes fastest.
    expect(grid.sizeArray[0].subSize.map(({ size }) => size)).toEqual(['M,长款', 'M,短款', 'L,长款', 'L,短款']);
    expect(grid.sizeArray[0].subSize[0].inventoryAmount).toBe('');
  });

  it('keeps a combination readable whatever its values hold', () => {
    // A quote and a backslash would break JSON text that was put together by hand, so each value
    // has to survive parsing.
    const [{ subSize }] = buildSizeArray({ itemStandard: JSON.stringify({ 屏幕: ['26"', 'a\\b'] }) }).sizeArray;
    expect(subSize.map(({ value }) => JSON.parse(value))).toEqual([{ 屏幕: '26"' }, { 屏幕: 'a\\b' }]);
  });

  // Each gets there differently: the first two are read as "{}", "null" parses to no object, "{"
  // fails to parse, and four specs have no layout.
  it.each([undefined, '', 'null', '{', '{"a":["1"],"b":["1"],"c":["1"],"d":["1"]}'])('is empty for %j', (specs) => {
    const grid = buildSizeArray({ itemStandard: specs });
    expect([grid.sizeArray, specSummary(grid)]).toEqual([[], { colors: '', sizes: '' }]);
  });
});
