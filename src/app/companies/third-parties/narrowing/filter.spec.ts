import { RegionTable } from '../../../shared/regions/region-table';
import { OptionFilter, RegionFilter } from './filter';

const namesOf = (filter: RegionFilter, column: number) => filter.columns[column].entries.map(({ name }) => name);

/** Chooses by name; "全部" is before all of them. */
const choose = (filter: RegionFilter, column: number, name: string) =>
  filter.choose(column, namesOf(filter, column).indexOf(name));

it('searches a region once its choice has come to an end', () => {
  const filter = new RegionFilter(new RegionTable().data);
  expect([filter.heading, filter.columns.length]).toEqual(['城市', 1]);

  expect(choose(filter, 0, '河南省')).toBe(false);
  expect(choose(filter, 1, '省直辖行政区')).toBe(false);
  expect(namesOf(filter, 2)).toEqual(['济源市']);
  expect(choose(filter, 2, '济源市')).toBe(true);
  expect(filter.place).toEqual({ province: '河南省', city: '省直辖行政区', region: '济源市' });

  expect(choose(filter, 2, '全部')).toBe(true);
  expect(filter.heading).toBe('省直辖行政区');
  expect(choose(filter, 1, '全部')).toBe(true);
  expect(filter.heading).toBe('河南省');

  // Another province takes the city and the district with it.
  choose(filter, 1, '郑州市');
  expect(choose(filter, 0, '浙江省')).toBe(false);
  expect(filter.place).toEqual({ province: '浙江省', city: '', region: '' });
  expect(filter.columns).toHaveLength(2);
  expect(choose(filter, 0, '全部')).toBe(true);
  expect([filter.heading, filter.columns.length]).toEqual(['城市', 1]);
});

it('searches the one district without a name by its blank', () => {
  const filter = new RegionFilter(new RegionTable().data);
  for (const [column, name] of ['台湾省', '其他', ' '].entries()) choose(filter, column, name);
  expect([filter.heading, filter.place.region]).toEqual(['其他', ' ']);
});

it('begins with a value, and names what is chosen', () => {
  const filter = new OptionFilter('类型', [{ name: '找品牌商', value: 11 }], '11');
  expect([filter.heading, filter.value]).toEqual(['找品牌商', '11']);
  filter.choose(0, 0);
  expect(filter.value).toBe(11);
  filter.choose(0, -1);
  expect([filter.heading, filter.value]).toEqual(['类型', '']);
  expect(new OptionFilter('类型', [], undefined).value).toBe('');
});
