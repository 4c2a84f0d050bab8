/*
 * Pins that dealText searches in table order, not address order: 江苏路，北京 gives 北京市, and no match
 * leaves a leading space.
 */
import { dealText } from './deal-trends';

it.each([
  [
    'the first province of the table',
    { address: '江苏路，北京', addressee: '王女士' },
    '北京市 王女士 刚刚下了一笔订单',
  ],
  ['a province with a long name', { address: '内蒙古包头市', addressee: '李先生' }, '内蒙古 李先生 刚刚下了一笔订单'],
  ['no province', { address: '不详', addressee: '李先生' }, ' 李先生 刚刚下了一笔订单'],
])('shows %s', (_, deal, text) => expect(dealText(deal)).toBe(text));
