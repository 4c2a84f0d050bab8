/*
 * Takes one stored record into the form with `storedFields` and hands the result to `savedFields`.
 */
import { savedFields, storedFields } from './fields';

it('a stored registration is shown, and saved again without the classes that it names', () => {
  const info = {
    companyName: '锦衣坊',
    averageRent: 380,
    style: '-',
    goodsClass: { 女装: ['上装', '外套'], 童装: [], 男装: null },
    city: '杭州市',
    address: '九环路31号',
    tel: undefined,
  };
  const fields = storedFields(['companyName', 'averageRent', 'style'], info);
  // '-' becomes empty, the number becomes text, and a class without a list still gives its own
  // name.
  expect(fields).toMatchObject({
    companyName: '锦衣坊',
    averageRent: '380',
    style: '',
    goodsClass: { names: '女装 上装 外套 童装 男装', values: null },
  });
  // No classes were picked, so null is sent; the missing province and the undefined tel become ''.
  expect(savedFields(fields as never)).toEqual({
    companyName: '锦衣坊',
    averageRent: '380',
    style: '',
    goodsClass: null,
    province: '',
    city: '杭州市',
    region: '',
    address: '九环路31号',
    coordinate: '',
    deptContactJson: [],
    tel: '',
    telTwo: '',
    weixinPath: '',
  });
});
