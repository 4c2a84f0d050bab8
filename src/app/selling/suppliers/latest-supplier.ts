import type { ProductSupplier } from '../../../api/suppliers';

/** A supplier as products know him; empty for none. */
export type ChosenSupplier = Partial<Pick<ProductSupplier, 'supplierCode' | 'supplierName'>>;

const CODE = 'supplierCode';
const NAME = 'supplierText';

/** The supplier who was chosen last for a product: the next new one begins with him. */
export function latestSupplier(): ChosenSupplier {
  const supplierCode = localStorage.getItem(CODE);
  return supplierCode ? { supplierCode, supplierName: localStorage.getItem(NAME) ?? '' } : {};
}

export function rememberSupplier({ supplierCode, supplierName = '' }: ChosenSupplier): void {
  if (!supplierCode) return forgetSupplier();
  localStorage.setItem(CODE, supplierCode);
  localStorage.setItem(NAME, supplierName);
}

export function forgetSupplier(): void {
  localStorage.removeItem(CODE);
  localStorage.removeItem(NAME);
}
