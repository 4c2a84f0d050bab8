import type { ProductSupplier } from '../../../api/suppliers';
import { kept } from '../../core/own-storage';

/** A supplier as products know him; empty for none. */
export type ChosenSupplier = Partial<Pick<ProductSupplier, 'supplierCode' | 'supplierName'>>;

const CODE = 'supplierCode';
const NAME = 'supplierText';

/** The supplier whom this user chose last for a product: his next new one begins with him. */
export function latestSupplier(): ChosenSupplier {
  const supplierCode = kept.read(CODE);
  return supplierCode ? { supplierCode, supplierName: kept.read(NAME) ?? '' } : {};
}

export function rememberSupplier({ supplierCode, supplierName = '' }: ChosenSupplier): void {
  if (!supplierCode) return forgetSupplier();
  kept.write(CODE, supplierCode);
  kept.write(NAME, supplierName);
}

/** What was known of a supplier holds no longer: products begin with what he is now, or without him. */
export function replaceSupplier(supplierCode: string, by: ChosenSupplier): void {
  if (latestSupplier().supplierCode === supplierCode) rememberSupplier(by);
}

export function forgetSupplier(): void {
  kept.remove(CODE);
  kept.remove(NAME);
}
