import { changeGoodsClass, doExchange, utf16toEntities } from './words';

it('combines the values of specs, the first slowest', () => {
  expect(doExchange([['红', '蓝'], ['S', 'M'], ['长']])).toEqual(['红  S  长', '红  M  长', '蓝  S  长', '蓝  M  长']);
  expect([doExchange([['红', '蓝']]), doExchange([])]).toEqual([['红', '蓝'], []]);
});

it('writes texts for services that take plain characters only', () => {
  expect(utf16toEntities('好看😀')).toBe('好看&#128512;');
  expect([changeGoodsClass({ 女装: ['裙装'] }), changeGoodsClass(undefined)]).toEqual(['女装裙装', '']);
});
