import type { AnalysedAddress } from '../../../api/chat';
import type { AddressFields, ReceiptAddress } from '../../../api/order';
import type { Place } from '../../shared/regions/place-field';

/** All that tells one address from another: also one that was just added and whose id nobody knows. */
export const addressText = ({ province, city, region, address, addressee, contactPhone }: AddressFields): string =>
  province + city + region + address + addressee + contactPhone;

export const isDefault = (address: ReceiptAddress): boolean => Number(address.isDefault) === 1;

/** Where an order goes before the buyer says otherwise: to the address that he has just added, else to the default one. */
export const pickAddress = (addresses: ReceiptAddress[], added?: AddressFields): ReceiptAddress | undefined =>
  addresses.findLast((address) => added && addressText(address) === addressText(added)) ??
  addresses.findLast(isDefault) ??
  addresses[0];

/** What a text says of a place, completed from the one that was known as far as both agree. */
export function movedTo({ province, city, county }: AnalysedAddress, known: Place): Place {
  const place = { ...known };
  if (province && province !== known.province) Object.assign(place, { province, city: '', region: '' });
  if (city && city !== place.city) Object.assign(place, { city, region: '' });
  return { ...place, region: county || place.region };
}
