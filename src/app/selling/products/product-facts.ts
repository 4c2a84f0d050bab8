/*
 * Turns a product into labelled values in three groups. The product itself carries no more than
 * the buyer's id, so a caller first finds the buyer with `buyerOf` and then passes him to
 * `factsOf`. Rows without a value are kept, so the groups have the same rows for each product.
 */
import type { Code } from '../../../api/call';
import { type SellerProduct, SupplierDisplay } from '../../../api/selling';
import type { SpecialBuyer } from '../../../api/user';
import { isSet } from '../../core/flags';
import { changSeasonToStr, fitLabel, reader } from '../../shared/text/labels';
import { goodsClassText } from './goods-class';

type Fact = [label: string, value: string | undefined];

const displayLabel = reader(
  { [SupplierDisplay.SUPPLIER]: '显示供应商', [SupplierDisplay.NOBODY]: '均不显示' },
  '显示企业',
);

/** Ids come as numbers or as texts. */
export const buyerOf = (buyers: SpecialBuyer[] | undefined, id: Code | undefined): SpecialBuyer | undefined =>
  buyers?.find(({ userSpecialId }) => String(userSpecialId) === String(id));

/**
 * Missing parts are dropped before joining, so no dash is left over: "U" and "G" with " --" give
 * "U --G", "U" alone gives "U", and no buyer gives an empty text.
 */
export const buyerText = (buyer: Partial<SpecialBuyer> | undefined, dash: string): string =>
  [buyer?.userName, buyer?.groupName].filter(Boolean).join(dash);

/** What a seller has said of a product, in groups. */
export const factsOf = (product: SellerProduct, buyer?: SpecialBuyer): Fact[][] => [
  [
    ['商品名称', product.productName],
    ['商品编号', product.productCode],
    ['供应商', product.productSupplier?.supplierName],
    ['供应商款号', product.supplierProductCode],
    ['买手', buyerText(buyer, ' --')],
  ],
  [
    ['拿货价', product.purchasePrice],
    ['品类', goodsClassText(product.goodsClass)],
    ['季节', changSeasonToStr(product.season)],
    ['面料', product.material],
    ['版型', fitLabel(product.model)],
  ],
  [
    ['适用年龄', product.ageRange],
    ['风格', product.productStyle],
    ['热门元素', product.hotElement],
    ['显示供应商或企业', displayLabel(product.supplierDisplay)],
    ['是否设置详情图间隙', isSet(product.picGapFlag) ? '是' : '否'],
  ],
];
