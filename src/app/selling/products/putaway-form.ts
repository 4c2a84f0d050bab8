/*
 * Holds the form of a product and translates it both ways. A form is filled from newProduct or
 * storedProduct, which each give a part of its values, and productRequest turns the complete
 * values into what is sent. The form keeps lists and objects where the request wants joined paths
 * and codes, so the last two have to mirror each other: what one splits or renames, the other
 * joins or names back. The checks sit with the fields in emptyForm, and their order there decides
 * which message comes first.
 */
import { FormGroup } from '@angular/forms';
import type { Code } from '../../../api/call';
import { type ProductRequest, type SellerProduct, SupplierDisplay } from '../../../api/selling';
import type { SpecialBuyer, UserAccess } from '../../../api/user';
import { isOperator } from '../../core/session/user-access';
import { field } from '../../shared/forms/field';
import { severalOf } from '../../shared/forms/form-part';
import {
  computedProductStanard,
  deleteNoChildren,
  hasNoChildren,
  readStandards,
  type SpecTree,
} from '../standards/spec-tree';
import { type ChosenSupplier, latestSupplier } from '../suppliers/latest-supplier';
import { type ChosenClass, goodsClassText, latestClass } from './goods-class';
import { joinFinePaths, splitFinePaths } from './product-pictures';

/**
 * The check looks at `value` alone, so names without values, as storedProduct gives them, don't
 * pass yet.
 */
const noClass: ChosenClass = { obj: '', value: '' };

/** Nobody can order something of which there is nothing. */
function isSellable(tree: SpecTree): boolean {
  // Branches without a choice are cut first, so that an unused one doesn't hold back the others:
  // 颜色 with 砖红 beside 尺码 with an empty 字母码 passes, 颜色 with no children at all doesn't. No tree
  // left, or an empty one, is refused too.
  const chosen = deleteNoChildren(tree);
  return !!chosen?.length && !hasNoChildren(chosen);
}

/** In the order in which it is checked. */
const emptyForm = () =>
  new FormGroup({
    productName: field('', '请先填写商品名称'),
    goodsClass: field(noClass, '请先选择品类', ({ value }) => !!value),
    itemWeight: field('', '请填写单件重量', (weight) => Number(weight) > 0),
    productUnit: field('', '请填写单位', (unit) => unit !== ''),
    standards: field<SpecTree>([], '请先填写商品规格', isSellable),
    mainImgs: field<string[]>([], '缺少主图，请保存'),
    detailImgs: field<string[]>([], '缺少详情图片，请保存'),
    productCode: field(''),
    supplierProductCode: field(''),
    purchasePrice: field(''),
    season: field<Code>(''),
    supplierDisplay: field<Code>(''),
    material: field(''),
    model: field<Code>(''),
    age: field<Code>(''),
    productStyle: field(''),
    hotElement: field(''),
    picGapFlag: field(1),
    supplier: field<ChosenSupplier>({}),
    buyer: field<Partial<SpecialBuyer>>({}),
    video: field(''),
    whiteBgList: field<string[]>([]),
  });

/**
 * Drawn from the group itself, so a field that is added, removed or retyped in emptyForm shows up
 * as a type change wherever the values are used.
 */
export type PutawayForm = ReturnType<typeof emptyForm>;
type Values = ReturnType<PutawayForm['getRawValue']>;

export const putawayForm = (): PutawayForm => emptyForm();

/** What a new product begins with: much of it is as with the one before. */
export function newProduct(user: UserAccess | null): Partial<Values> {
  // The remembered class may carry a weight. Without one the field starts empty, and its check
  // then asks for it, since Number('') is 0.
  const goodsClass = latestClass();
  return {
    productUnit: '件',
    supplierDisplay: isOperator(user) ? SupplierDisplay.NOBODY : SupplierDisplay.COMPANY,
    goodsClass,
    itemWeight: String(goodsClass.weight ?? ''),
    supplier: latestSupplier(),
  };
}

/**
 * Only null and undefined become empty: 0 stays as '0', and 0.3 becomes '0.3'.
 */
const text = (value: Code | null | undefined): string => String(value ?? '');

/** A stored product in the form. The values of its class are known once the tree of classes is. */
export function storedProduct(product: SellerProduct): Partial<Values> {
  // 'film.MOV,a.jpg,b.jpg' gives the film to `video` and two main pictures to `mainImgs`;
  // productRequest joins them again in that order.
  const { video, pictures } = splitFinePaths(product.finePaths);
  // Without a supplier both are undefined, and the request then has no supplier code either.
  const { supplierCode, supplierName } = product.productSupplier ?? {};
  return {
    productName: product.productName,
    goodsClass: { obj: goodsClassText(product.goodsClass), value: '' },
    itemWeight: text(product.itemWeight),
    productUnit: text(product.productUnit),
    standards: readStandards(product.specificationJson) ?? [],
    mainImgs: pictures,
    detailImgs: severalOf(product.introducePath),
    productCode: text(product.productCode),
    supplierProductCode: text(product.supplierProductCode),
    purchasePrice: text(product.purchasePrice),
    season: text(product.season),
    supplierDisplay: text(product.supplierDisplay),
    material: text(product.material),
    model: text(product.model),
    age: text(product.ageRange),
    productStyle: text(product.productStyle),
    hotElement: text(product.hotElement),
    picGapFlag: Number(product.picGapFlag ?? 1),
    supplier: { supplierCode, supplierName },
    // His name comes later. Without it he would be lost where the list of buyers can't be had.
    buyer: product.buyerId ? { userSpecialId: product.buyerId } : {},
    video,
    whiteBgList: severalOf(product.whiteBackgroundPic),
  };
}

/** What is sent to store a product. `known` are its specs as they were loaded. */
export function productRequest(values: Values, user: UserAccess, productId?: string, known?: SpecTree): ProductRequest {
  // Taken out are the fields that need another name or shape. Whatever stays in `fields` is sent
  // under its own name, so a new field of the form goes out by itself unless it is listed here.
  const { goodsClass, standards, mainImgs, detailImgs, age, supplier, buyer, video, whiteBgList, ...fields } = values;
  // Both `specificationJson` and `productStandard` come from this cut tree, so they describe the
  // same choice. Where nothing is left to cut from, an empty list is sent.
  const specificationJson = deleteNoChildren(standards) ?? [];
  return {
    ...fields,
    ...(productId && { productId }),
    goodsClass: goodsClass.value,
    standards: known ?? '',
    standardsValue: known ?? '',
    ageRange: String(age),
    specificationJson,
    productStandard: computedProductStanard(specificationJson),
    ...{ companyId: user.companyId, companyType: user.companyType, userId: user.userId },
    supplierCode: supplier.supplierCode,
    buyerId: buyer.userSpecialId,
    briefPath: mainImgs[0],
    finePaths: joinFinePaths(video, mainImgs),
    introducePath: detailImgs.join(','),
    whiteBackgroundPic: whiteBgList.join(','),
    vaguePath: '',
  };
}
