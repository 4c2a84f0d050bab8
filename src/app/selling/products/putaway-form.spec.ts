/*
 * Follows a product through the form in both directions: the checks that hold back an unfinished
 * one, the way from a stored product into the form and on to the request, and the values that a
 * new product starts with. The last test hands class and supplier over by remembering them, not as
 * arguments, so there the order of the calls matters.
 */
import type { SellerProduct } from '../../../api/selling';
import { problemOf } from '../../shared/forms/field';
import { rememberSupplier, replaceSupplier } from '../suppliers/latest-supplier';
import { rememberClass } from './goods-class';
import { newProduct, productRequest, putawayForm, storedProduct } from './putaway-form';

const user = { userId: 'u', companyId: 'c', companyType: 2 };
const colours = [{ name: '颜色', children: [{ name: '红色系', children: [{ name: '砖红', imgUrl: ['red.jpg'] }] }] }];
const product: SellerProduct = {
  productId: 'p',
  productName: ' 碎花裙 ',
  itemWeight: 0.3,
  productUnit: '件',
  goodsClass: { 女装: { 裙装: ['连衣裙'] } },
  specificationJson: JSON.stringify([...colours, { name: '尺码', children: [{ name: '字母码', children: [] }] }]),
  finePaths: 'film.MOV,a.jpg,b.jpg',
  introducePath: 'c.jpg',
  buyerId: 7,
};

beforeEach(() => localStorage.clear());

it('refuses what nobody could sell, in the order of the form', () => {
  const form = putawayForm();
  // The changes add up on one form, so each message belongs to the first check that still fails
  // once the earlier ones are met.
  const tell = (change: object) => (form.patchValue(change), problemOf(form));
  expect(tell({ productName: '  ' })).toBe('请先填写商品名称');
  expect(tell({ productName: '裙' })).toBe('请先选择品类');
  expect(tell({ goodsClass: { obj: '女装,裙装,连衣裙', value: '1,2,3' }, itemWeight: '0.00' })).toBe('请填写单件重量');
  expect(tell({ itemWeight: '0.3' })).toBe('请填写单位');
  expect(tell({ productUnit: '件' })).toBe('请先填写商品规格');
  // A spec name with nothing chosen below it counts as no spec, hence the same message as for none
  // at all.
  expect(tell({ standards: [{ name: '颜色', children: [] }] })).toBe('请先填写商品规格');
  expect(tell({ standards: colours })).toBe('缺少主图，请保存');
  expect(tell({ mainImgs: ['a.jpg'] })).toBe('缺少详情图片，请保存');
  expect(tell({ detailImgs: ['c.jpg'] })).toBeUndefined();
});

it('sends a stored product back as it was, without what was never chosen of its specs', () => {
  const form = putawayForm();
  form.reset(storedProduct(product));
  // The branch 尺码 with its empty 字母码 is cut from the request, while `standards` carries the last
  // argument as it is.
  const request = productRequest(form.getRawValue(), user, 'p', colours);
  expect(request).toMatchObject({
    productId: 'p',
    productName: ' 碎花裙 ',
    itemWeight: '0.3',
    specificationJson: colours,
    productStandard: { 颜色: ['砖红'] },
    standards: colours,
    briefPath: 'a.jpg',
    finePaths: 'film.MOV,a.jpg,b.jpg',
    // Nobody has looked his name up.
    buyerId: 7,
    picGapFlag: 1,
  });
  expect(request.supplierCode).toBeUndefined();
});

it('begins a new product with the class, the weight and the supplier of the one before', () => {
  rememberClass({ obj: '女装,裙装,连衣裙', value: '1,2,3', weight: '0.3' });
  rememberSupplier({ supplierCode: 'S1', supplierName: '锦衣坊' });
  expect(newProduct({ ...user, userType: 2 })).toMatchObject({
    goodsClass: { obj: '女装,裙装,连衣裙', value: '1,2,3' },
    itemWeight: '0.3',
    supplier: { supplierCode: 'S1', supplierName: '锦衣坊' },
    supplierDisplay: 2,
  });
  replaceSupplier('S1', { supplierCode: 'S2' });
  expect(newProduct(user).supplier).toMatchObject({ supplierCode: 'S2' });
});
