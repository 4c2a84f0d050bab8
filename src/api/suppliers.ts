import { type Code, list, nothing, once, type Paged } from './call';

/** Somebody from whom a seller has his goods, as the seller has noted him for himself. */
export interface ProductSupplier {
  /** The seller's own code for him. */
  supplierCode: string;
  supplierName: string;
  /** 1 original design, 2 wholesale stall, 3 factory, 4 other. */
  supplierType?: Code | null;
  /** 1 to 4 are the levels that the platform shows; 5 is none of them. */
  supplierLevel?: Code | null;
  supplierLogo?: string | null;
  /** Stored paths, joined by ",". */
  introductionPic?: string | null;
  carouselPic?: string | null;
  /** Whose supplier he is. */
  userId?: string;
  contactPhone?: string | null;
  /** The company on the platform that he is, if any. */
  companyId?: string | null;
  companyLogo?: string | null;
  companyName?: string | null;
  companyDesc?: string | null;
  /** Markets in which he has his stalls, joined by ",". */
  affiliationBazaar?: string | null;
  province?: string | null;
  city?: string | null;
  region?: string | null;
  address?: string | null;
  paymentBank?: string | null;
  paymentAccount?: string | null;
  bankAccountName?: string | null;
  parentCompanyId?: string | null;
}

/** A supplier with new particulars, and by what the platform finds the one that it knows. */
export interface ChangedSupplier extends ProductSupplier {
  oldSupplierCode: string;
  oldUserId?: string;
  oldParentCompanyId?: string | null;
  parentCompanyId: null;
  supplierNum: '';
  supplierStatus: 1;
}

/** The suppliers of the signed-in user. */
export const supplierCalls = {
  'product/productsuppliermanagement/selectproductsupplier': list<
    ProductSupplier,
    Paged & { userId: string; supplierName?: string; searchTerm?: string }
  >(),
  'product/productsuppliermanagement/addproductsupplier': once(nothing<ProductSupplier>()),
  'product/productsuppliermanagement/updateproductsupplierbysupplierid': once(nothing<ChangedSupplier>()),
  'product/productsuppliermanagement/deleteproductsupplierbysupplierid':
    once(nothing<{ userId: string; supplierCode: string; parentCompanyId?: string | null }>()),
};
