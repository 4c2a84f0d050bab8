import { type Code, maybe, nothing, once, type Paged } from './call';
import type { DeptContact, GoodsClassNames } from './company';
import type { ActivityScene, ContentBlock, InfoItem, InviteCriteria } from './infomanage';

/** An activity as its form sends it. Null leaves what is stored, "" empties it. */
export interface ActivityForm {
  /** Empty for a new one. */
  infoId: string;
  infoName: string;
  infoType: Code;
  secondType: Code;
  threeType?: Code;
  /** "YYYY-MM-DD", empty for kinds that take place at no time. */
  startDate: string;
  endDate: string;
  province: string;
  city: string;
  region: string;
  address: string;
  sceneInfo?: ActivityScene[];
  contactName: string | null;
  contactPhone: string | null;
  infoBanner: string;
  /** Of the platform's own activities. */
  companyLogo?: string;
  /** A web page that holds the content. */
  infoUrl: string;
  contentList?: ContentBlock[];
  textContent?: '' | null;
  infoContent: string | null;
  infoPicture: string | null;
  /** 1 while people can enrol. */
  enrollType: 0 | 1;
}

/** The partners that a demand looks for, as its publisher writes them down: names joined by ",". */
export interface InvitedObject extends Omit<InviteCriteria, 'goodsClass'> {
  /** The platform takes values joined by ",", and hands out names. */
  goodsClass?: GoodsClassNames | string;
  /** The names as they came from the platform. */
  goodsClassArr?: GoodsClassNames;
  /** The chosen classes in words. */
  brandGoodsClassStr?: string;
  /** 1 brands, 2 studios, 3 retailers, 4 shopping centres. */
  inviteCompanyType?: Code;
}

/** A demand as its form sends it: a stored one goes back with all that it has. */
export interface DemandForm extends Partial<InfoItem> {
  /** None or one. */
  inviteCompanyList: InvitedObject[];
}

type Saved = { infoId: string };

export const publishingCalls = {
  'infomanage/infomanage/savedraft': once(maybe<Saved, ActivityForm | DemandForm>()),
  /** Hands it to the platform's reviewers. */
  'infomanage/infomanage/savecheck': once(maybe<Saved, ActivityForm | DemandForm>()),
  /** Changes what everybody can read already. */
  'infomanage/infomanage/updatecheckedinfo': nothing<ActivityForm | DemandForm>(),

  /** The partners that suit a company, by what it has registered. */
  'company/companyinfo/getcompanyrecommendfield': maybe<
    InviteCriteria,
    { companyId: string; companyType: Code; secondType: Code }
  >(),
  'company/companyinfo/querymycontactsbycompanyid': maybe<
    { deptContactList: DeptContact[] | null },
    Paged & { companyId: string }
  >(),
};
