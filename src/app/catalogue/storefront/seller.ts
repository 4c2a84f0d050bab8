import type { Collectable, Followable } from '../../../api/commons';
import type { Studio } from '../../../api/company';
import type { Supplier } from '../../../api/product';
import { followableStudio } from '../../shared/collecting/collect-and-follow';
import { supplierTypeLabel } from '../../shared/text/labels';

/** Whose storefront it is: a supplier, whom buyers collect, or a design studio, which they follow. */
export interface Seller {
  name: string;
  /** Stored path. */
  logo?: string;
  /** Where he is, and what he is. */
  about: string[];
  description: string;
  /** Stored path of the picture over his goods. */
  banner?: string;
  /** What stands below his name where the storefront is shared, and the picture beside it. */
  digest: string;
  shared?: string;
  collectable?: Collectable;
  followable?: Followable;
}

const FOLDED = 50;

/** What is seen of a description at first. */
export const folded = (text: string): string => (text.length > FOLDED ? `${text.slice(0, FOLDED)}...` : text);

const firstOf = (paths?: string | null) => paths?.split(',').find(Boolean);

export function supplierAsSeller(supplier: Supplier): Seller {
  const { supplierCode, supplierName = '', supplierLogo, carouselPic, introductionPic } = supplier;
  const type = supplierTypeLabel(supplier.supplierType);
  const banner = firstOf(carouselPic);
  return {
    name: supplierName,
    logo: supplierLogo,
    about: [supplier.city || supplier.province || '', type].filter(Boolean),
    description: supplier.companyDesc ?? '',
    banner,
    digest: type,
    shared: banner ?? firstOf(introductionPic),
    collectable: { beColId: supplierCode, collectionType: '10', remarks: { supplierName, supplierLogo } },
  };
}

export const studioAsSeller = (studio: Studio): Seller => ({
  name: studio.companyName ?? '',
  logo: studio.logoPath,
  about: [],
  description: studio.studioDesc ?? '',
  banner: studio.bannerPath,
  digest: '优质卖家',
  shared: studio.bannerPath,
  followable: followableStudio({ ...studio, studioDesc: folded(studio.studioDesc ?? '') }),
});
