/*
 * Guards the table of regions, which is built from a package's data and the app's own rows, and
 * the search in it by names. The counts reveal a division that is lost, doubled or put under the
 * wrong province when either source changes.
 */
import { regionsOf, RegionTable } from './region-table';

const { data } = new RegionTable();

it('holds every division once, under its parent and in order', () => {
  // One entry for each province: the first two digits of its code, its cities and all their
  // counties. "13:11/183" means 11 cities with 183 counties.
  const counts = data.map(({ code, children }) => {
    const counties = children!.flatMap((city) => city.children!);
    return `${code.slice(0, 2)}:${children!.length}/${counties.length}`;
  });
  expect(counts.join(' ')).toBe(
    '11:1/16 12:1/16 13:11/183 14:11/130 15:12/111 21:14/114 22:9/68 23:13/140 31:1/17 32:13/113 33:11/101 34:16/121 ' +
      '35:9/94 36:11/111 37:17/155 41:18/176 42:14/115 43:14/135 44:21/195 45:14/124 46:4/25 50:1/38 51:21/201 52:9/93 ' +
      '53:16/137 54:7/75 61:10/117 62:14/100 63:8/44 64:5/27 65:15/101 71:1/1 81:1/18 82:3/8',
  );
  const cities = data.flatMap((province) => province.children!);
  // The wheels step down to the first child, so a city with an empty list would leave them without
  // a region.
  expect(cities.filter(({ children }) => !children?.length)).toEqual([]);
  const counties = cities.flatMap((city) => city.children!);
  expect(cities.filter(({ children }) => children!.length > 1 && children![0].name === '市辖区')).toHaveLength(279);
  const all = [...data, ...cities, ...counties];
  expect(new Set(all.map(({ code }) => code)).size).toBe(all.length);
  // RegionPicker joins names by "-", so none may contain one. The single space under "其他" passes,
  // as it isn't empty.
  expect(all.filter(({ name }) => !name || name.includes('-'))).toEqual([]);
  // `regionsOf` takes the first match among siblings; a second one of the same name could not be
  // found.
  for (const { children } of [...data, ...cities]) {
    expect(new Set(children!.map(({ name }) => name)).size).toBe(children!.length);
  }
});

// The search stops at the first name it doesn't know and keeps what it has: "密云区" is not in the
// table, so only province and city remain, and "火星" yields nothing.
it.each([
  ['广东省', '广州市', '天河区', '440000-440100-440106'],
  ['北京市', '北京市', '朝阳区', '110000-110100-110105'],
  ['北京市', '北京市', '密云县', '110000-110100-110228'],
  ['北京市', '北京市', '密云区', '110000-110100'],
  ['重庆市', '重庆市', '石柱土家族自治县', '500000-500100-500240'],
  ['河南省', '省直辖行政区', '济源市', '410000-419000-419001'],
  ['海南省', '三沙市', '中沙', '460000-460300-460323'],
  ['甘肃省', '嘉峪关市', '雄关区', '620000-620200-620203'],
  ['广东省', '东莞市', '虎门镇', '440000-441900-441919'],
  ['广东省', '中山市', '火炬开发区', '440000-442000-442002'],
  ['香港', '香港特别行政区', '元朗区', '810000-810100-810118'],
  ['澳门', '其他', '路氹城', '820000-820300-820301'],
  ['台湾省', '其他', ' ', '710000-710100-710101'],
  ['台湾省', '', '', '710000'],
  ['火星', '其他', ' ', ''],
])('finds %s %s %s', (province, city, region, codes) => {
  const path = regionsOf([province, city, region]);
  expect(path.map(({ code }) => code).join('-')).toBe(codes);
});
