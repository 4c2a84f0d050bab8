/*
 * Covers dropped suffixes, a municipality named once instead of twice, and a missing half.
 */
import { shortPlace } from './short-place';

it.each([
  ['广东省', '广州市', '广东广州'],
  ['北京市', '北京市', '北京'],
  ['上海市', '市辖区', '上海'],
  ['新疆', '喀什地区', '新疆喀什'],
  [undefined, '杭州市', '杭州'],
  ['浙江省', null, '浙江'],
])('says where %s %s is', (province, city, short) => expect(shortPlace({ province, city })).toBe(short));
