import type { ProductSupplier } from '../../../api/suppliers';

/** A supplier as products know him; empty for none. */
export type ChosenSupplier = Partial<Pick<ProductSupplier, 'supplierCode' | 'supplierName'>>;

const CODE = 'supplierCode';
const NAME = 'supplierText';
const USER = 'supplierUser';

/** The supplier whom this user chose last for a product: his next new one begins with him. Other users have their own. */
export function latestSupplier(userId: string): ChosenSupplier {
  const supplierCode = localStorage.getItem(USER) === userId && localStorage.getItem(CODE);
  return supplierCode ? { supplierCode, supplierName: localStorage.getItem(NAME) ?? '' } : {};
}

export function rememberSupplier({ supplierCode, supplierName = '' }: ChosenSupplier, userId: string): void {
  if (!supplierCode) return forgetSupplier();
  localStorage.setItem(CODE, supplierCode);
  localStorage.setItem(NAME, supplierName);
  localStorage.setItem(USER, userId);
}

/** What was known of a supplier holds no longer: products begin with what he is now, or without him. */
export function replaceSupplier(supplierCode: string, by: ChosenSupplier, userId: string): void {
  if (latestSupplier(userId).supplierCode === supplierCode) rememberSupplier(by, userId);
}

export function forgetSupplier(): void {
  localStorage.removeItem(CODE);
  localStorage.removeItem(NAME);
}
