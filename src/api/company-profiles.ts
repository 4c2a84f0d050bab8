import { type Code, maybe, record, value } from './call';
import type { ChannelInfo, CompanyInfo, CooperationIntention, DeptContact, GoodsClassNames, MallInfo } from './company';

/** What everybody may know of a company. */
type Known = Pick<CompanyInfo, 'companyId' | 'companyName'> & { logoPath: string };

/** A film that a company shows, with the picture that it lies under. */
interface Film {
  videoPath: string;
  videoPicture: string;
}

/** What a brand tells everybody of itself. */
export interface BrandProfile extends Known {
  brandId: string;
  brandName: string;
  bannerPath: string;
  brandDesc: string;
  goodsClass: GoodsClassNames;
  ageRange: string;
  style: string;
  hotPrice: string | null;
  coldPrice: string | null;
  brandSize: string;
  video: string;
  videoPicture: string;
  /** The new styles: stored paths. */
  brandsShowList: { pictureId: string }[];
  appearence: string;
  companyPolicy: string;
  urgentDemand: string;
}

/** What a design studio tells everybody of itself. */
export interface CurrentStudioData extends Known, Film {
  studioId: string;
  studioName: string;
  bannerPath: string;
  studioDesc: string;
  presentBrand: string;
  goodsClass: GoodsClassNames;
  ageRange: string;
  style: string;
  hotPrice: string | null;
  coldPrice: string | null;
  /** 0 works with factories, 1 has its own, -1 unknown. */
  haveFactory: Code;
  groupPhotoPath: string;
  productDisplayPath: string;
  urgentDemand: string;
}

/** What a retailer tells everybody of itself. */
export interface RetailerProfile {
  companyName: string;
  logoPath: string;
  channelsInfo: Partial<
    Known &
      Film &
      Pick<
        ChannelInfo,
        'channelId' | 'hotPrice' | 'coldPrice' | 'lastYearTurnover' | 'channelSize' | 'onceWorkBrand'
      > & {
        channelName: string;
        channelDesc: string;
        goodsClass: GoodsClassNames;
        style: string;
      }
  >;
  companyInfo: Partial<Known & { appearence: string }>;
  cooperationIntention: Partial<CooperationIntention> | null;
}

/** What a shopping centre tells everybody of itself. */
export interface MallProfile {
  companyName: string;
  logoPath: string;
  mallInfo: Partial<Omit<MallInfo, 'urgentDemand'> & Film>;
  company: Partial<Known & { companyDesc: string; urgentDemand: string }>;
}

/** How to reach a company. */
export interface CompanyContacts extends Pick<
  CompanyInfo,
  'companyName' | 'province' | 'city' | 'region' | 'address' | 'tel' | 'telTwo' | 'weixinPath'
> {
  /** The name of the brand or of the shopping centre. */
  abbreviation: string;
  contactName: string;
  contactPhone: string;
  deptContactList: Partial<DeptContact>[] | null;
}

/** What companies show to everybody. Each of them goes by its company id and by the id of its type. */
export const companyProfileCalls = {
  'company/brandsinfo/querybrandbyid': record<Partial<BrandProfile>, { brandId: string }>(),
  'company/studio/querydesignstudiobystudioid': record<Partial<CurrentStudioData>, { studioId: string }>(),
  'company/channelsinfo/querychannelsinfoebychannelid': record<Partial<RetailerProfile>, { channelId: string }>(),
  'company/mall/showmallinfobymallid': record<Partial<MallProfile>, { mallId: string }>(),

  /** For approved companies, as far as their service packages reach. */
  'company/companyinfo/querycontactsimplify': maybe<CompanyContacts, { companyId: string }>(),

  /** How many follow the company. */
  'commons/concern/companycaredcount': value<Code, { caredId: string }>(),
  /** How many of the studio's goods are sold to one buyer alone. */
  'product/item/monopolycount': value<Code, { companyId: string }>(),
};
