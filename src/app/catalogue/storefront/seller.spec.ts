/*
 * Checks how a supplier's record turns into what a storefront shows, and where long descriptions
 * are cut.
 */
import { folded, supplierAsSeller } from './seller';

const supplier = { companyId: '1', supplierCode: 'S1', supplierName: '素年' };

it.each([
  [{ carouselPic: 'a,b', introductionPic: 'c' }, 'a', 'a'],
  [{ carouselPic: '', introductionPic: 'c,d' }, undefined, 'c'],
  [{}, undefined, undefined],
])('shows and shares the first picture of %o', (pictures, banner, shared) =>
  expect(supplierAsSeller({ ...supplier, ...pictures })).toMatchObject({ banner, shared }),
);

// The city replaces the province when both are known; type 9 has no label, so it is left out.
it('says where a supplier is and what he is, as far as that is known', () => {
  const about = (more: object) => supplierAsSeller({ ...supplier, ...more }).about;
  expect(about({ province: '浙江省', city: '杭州市', supplierType: 4 })).toEqual(['杭州市', '其他']);
  expect(about({ province: '浙江省', supplierType: 9 })).toEqual(['浙江省']);
});

// Exactly 50 signs stay whole; 51 become the first 50 and three dots.
it('folds descriptions of more than 50 signs', () =>
  expect([folded('长'.repeat(50)), folded('长'.repeat(51))]).toEqual(['长'.repeat(50), `${'长'.repeat(50)}...`]));
