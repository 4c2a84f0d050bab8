import { type Code, list, type Paged, record } from './call';

/** A third party in lists. */
export interface ThirdPartyRow {
  companyId: string;
  abbreviation: string;
  logoPath: string;
  bannerPath: string | null;
  city: string;
  region: string;
  /** Codes, joined by ",". */
  businessType: string | null;
}

/** What a third party tells everybody of itself. */
export interface ThirdPartyProfile extends ThirdPartyRow {
  companyName: string;
  companyDesc: string | null;
  province: string;
  address: string;
  videoPath: string | null;
  videoPicture: string | null;
  /** Stored paths, joined by ",". */
  appearence: string | null;
}

/** What third parties are searched by: a keyword, or what is chosen in the list. Empty texts stand for any. */
export interface ThirdPartySearch {
  searchTerm?: string;
  companyType?: Code;
  province?: string;
  city?: string;
  region?: string;
  businessType?: string;
}

/** Firms that serve the trade: trainers, carriers, shop fitters. */
export const thirdPartyCalls = {
  'company/thirdparty/showthirdpartylist': list<ThirdPartyRow, Paged>(),
  'company/thirdparty/thirdpartysearch': list<
    ThirdPartyRow,
    ThirdPartySearch & { pageNum: number; pageSize?: number }
  >(),
  'company/thirdparty/showthirdpartydetails': record<Partial<ThirdPartyProfile>, { companyId: string }>(),
};
