/*
 * Pins the code tables in both directions, above all what each gives back for a value it doesn't
 * know: an empty text, 0, null or the code itself.
 */
import {
  changeCompanyNumType,
  changeActivityStateToStr,
  changetimeIntervalNumType,
  changetimeIntervalStrType,
  changeStrToItemType,
  changeCompanyStrType,
} from './codes';

it('reads codes both ways and leaves unknown ones as each list needs them', () => {
  // "constructor" is a name that plain objects inherit, so a lookup that saw inherited properties
  // would not give the expected empty text.
  expect([
    changeCompanyStrType(2),
    changeCompanyStrType('9'),
    changeCompanyNumType('百货'),
    changeCompanyNumType('constructor'),
  ]).toEqual(['原创设计', '', '4', '']);
  expect([
    changetimeIntervalStrType(181),
    changetimeIntervalStrType(8),
    changetimeIntervalNumType('两周'),
    changetimeIntervalNumType(''),
  ]).toEqual(['六个月以上', '', 14, 0]);
  expect([
    changeStrToItemType('服装现货'),
    changeStrToItemType('鞋'),
    changeActivityStateToStr('5'),
    changeActivityStateToStr(7),
  ]).toEqual([2, null, '报名成功', 7]);
});
