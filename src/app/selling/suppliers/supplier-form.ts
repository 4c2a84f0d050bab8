/*
 * Builds the supplier form and turns its contents into the records to be sent for a new or a
 * changed supplier. A stored supplier, or nothing, fills the fields. Both builders then read them
 * through the same step, which puts in the default codes and keeps the place apart, so that each
 * can flatten it in its own way. What the form has no field for comes from the stored record.
 */
import { FormGroup } from '@angular/forms';
import type { Code } from '../../../api/call';
import type { ChangedSupplier, ProductSupplier } from '../../../api/suppliers';
import { field } from '../../shared/forms/field';
import type { Address } from '../ways';

/**
 * Compares with the empty text alone, so a single space counts as given.
 */
const isGiven = (text: string): boolean => text !== '';

const formOf = (known: Partial<ProductSupplier>) =>
  new FormGroup({
    supplierCode: field(known.supplierCode ?? '', '请填写供应商编码', isGiven),
    supplierName: field(known.supplierName ?? '', '请填写供应商简称', isGiven),
    supplierType: field<Code>(String(known.supplierType ?? '')),
    supplierLevel: field<Code>(String(known.supplierLevel ?? '')),
    affiliationBazaar: field(known.affiliationBazaar ?? ''),
    contactPhone: field(known.contactPhone ?? ''),
    place: field<Address>({
      province: known.province ?? '',
      city: known.city ?? '',
      region: known.region ?? '',
      address: known.address ?? '',
    }),
    paymentBank: field(known.paymentBank ?? ''),
    paymentAccount: field(known.paymentAccount ?? ''),
    bankAccountName: field(known.bankAccountName ?? ''),
    supplierLogo: field(known.supplierLogo ?? ''),
    introductionPic: field(known.introductionPic ?? ''),
    carouselPic: field(known.carouselPic ?? ''),
  });

export type SupplierForm = ReturnType<typeof formOf>;

/** With what is known of a supplier; empty for a new one. */
export const supplierForm = (known: Partial<ProductSupplier> = {}): SupplierForm => formOf(known);

/** The company that a supplier is on the platform. The form has no field for it. */
const companyOf = (
  { companyId = null, companyLogo = null, companyName = null, companyDesc = null } = {} as Partial<ProductSupplier>,
) => ({ companyId, companyLogo, companyName, companyDesc });

function filledIn(form: SupplierForm) {
  const { place, supplierType, supplierLevel, ...fields } = form.getRawValue();
  // A code that nobody has picked is '' and falls to 1, which `??` would not do. A picked '3'
  // stays the text '3'.
  return { ...fields, supplierType: supplierType || 1, supplierLevel: supplierLevel || 1, place };
}

export function newSupplier(form: SupplierForm, userId: string): ProductSupplier {
  const { place, affiliationBazaar, ...fields } = filledIn(form);
  // The province decides for the whole place: while it is empty, all four parts are sent as null,
  // even if one of the others has text.
  const where = place.province ? place : { province: null, city: null, region: null, address: null };
  // Null where nobody has opened the sheet.
  const markets = form.controls.affiliationBazaar.dirty ? affiliationBazaar : null;
  return { ...fields, ...companyOf(), ...where, affiliationBazaar: markets, userId };
}

/**
 * Unlike for a new supplier, an empty place or market is sent as '' and not as null.
 */
export function changedSupplier(form: SupplierForm, known: ProductSupplier): ChangedSupplier {
  const { place, ...fields } = filledIn(form);
  // The old code has to come from the stored record, as the form may hold another by now: with S1
  // changed to S2, S1 is sent as the old code and S2 as the code.
  const { supplierCode: oldSupplierCode, userId, parentCompanyId: oldParentCompanyId } = known;
  return {
    ...{ oldSupplierCode, oldUserId: userId, oldParentCompanyId, userId },
    ...fields,
    ...companyOf(known),
    ...place,
    parentCompanyId: null,
    supplierNum: '',
    supplierStatus: 1,
  };
}
