/*
 * Checks what the two builders of the supplier form send: one fills a blank form, the other starts
 * from a stored supplier and changes its code. The expected objects show where an untouched field
 * becomes null, an empty text or the code 1.
 */
import type { ProductSupplier } from '../../../api/suppliers';
import { changedSupplier, newSupplier, supplierForm } from './supplier-form';

it('sends a new supplier with the usual type and level, and null for what nobody has said', () => {
  const form = supplierForm();
  form.patchValue({ supplierCode: 'S1', supplierName: '云裳' });
  expect(newSupplier(form, 'u')).toMatchObject({
    ...{ supplierCode: 'S1', supplierType: 1, supplierLevel: 1, userId: 'u', supplierLogo: '' },
    ...{ affiliationBazaar: null, province: null, address: null, companyId: null },
  });
});

it('sends a changed supplier with what the platform knows him by', () => {
  // The type goes in as the number 3 and is expected back as '3', since the form holds codes as
  // text.
  const known: ProductSupplier = {
    ...{ supplierCode: 'S1', supplierName: '云裳', supplierType: 3, userId: 'u', parentCompanyId: 'c' },
    ...{ companyId: 'own', province: '浙江省', city: '杭州市' },
  };
  const form = supplierForm(known);
  form.patchValue({ supplierCode: 'S2' });
  expect(changedSupplier(form, known)).toMatchObject({
    ...{ supplierCode: 'S2', oldSupplierCode: 'S1', oldUserId: 'u', oldParentCompanyId: 'c', parentCompanyId: null },
    ...{ supplierType: '3', affiliationBazaar: '', companyId: 'own', province: '浙江省', supplierStatus: 1 },
  });
});
