import { type Code, list, maybe, nothing, once, type Paged, record } from './call';
import type { InfoItem, KeptEnroll } from './infomanage';

/** Somebody whom a publication has reached, as its publisher sees him. */
export interface Counterpart {
  companyId?: string;
  companyType?: Code;
  companyName?: string;
  companyLogo?: string | null;
  modifyDate?: string;
}

/** Who has looked at a publication. */
export interface InfoBrowseUser extends Counterpart {
  userId: string;
  userPhoto?: string | null;
  /** To read, not to call: that one is looked up. */
  phone?: string;
}

/** Who has enrolled in an activity, or answered a demand. */
export interface EnrolledUser extends Counterpart {
  enrollId: string;
  infoType?: Code;
  /** To read, not to call: that one is looked up. */
  contactPhone?: string;
}

/** A publication as its own publisher sees it. */
export interface OwnInfo extends InfoItem {
  /** The last change; of a refused publication, when it was refused. */
  modifyDate?: string;
  browseUserTotal?: Code;
  /** The latest of them. */
  userList?: InfoBrowseUser[] | null;
}

/** An enrolment with whoever has sent it. */
export interface EnrollDetails extends KeptEnroll {
  companyId?: string;
  companyType?: Code;
  companyName?: string;
  infoCompanyName?: string;
  infoCompanyLogo?: string | null;
  infoCompanyType?: Code;
  companyAbbr?: string;
}

/** What publishers do with what they have published, and enrolled users with their enrolments. */
export const ownPublicationCalls = {
  'infomanage/infomanage/querymyinfolist': list<InfoItem, Paged & { userId: string }>(),
  'infomanage/infomanage/querycompanyinfolist': list<InfoItem, Paged & { companyId?: string }>(),
  /** Brings it to the top of the lists again, as far as the service package goes. */
  'infomanage/infomanage/directrefreshinfo': once(nothing<{ infoId: string }>()),
  /** Takes back what waits for its review: it is a draft again. */
  'infomanage/infomanage/inforevoke': once(nothing<{ infoId: string }>()),
  /** Ends it. */
  'infomanage/infomanage/infoinvalid': once(nothing<{ infoId: string }>()),
  'infomanage/infomanage/deleteinfo': once(nothing<{ infoId: string }>()),

  'infomanage/infomanage/queryinfobrowseusers': list<InfoBrowseUser, Paged & { infoId: string }>(),
  'infomanage/infoenroll/showinfoenrolls': list<EnrolledUser, Paged & { infoId: string }>(),
  /** Whom to call, as far as the service package goes. */
  'infomanage/infomanage/querybrowsercontactsimplify': maybe<
    { phone: string },
    Pick<InfoBrowseUser, 'userId' | 'companyType'>
  >(),
  'infomanage/infoenroll/queryenrolledusercontactsimplify': maybe<
    { contactPhone: string },
    Pick<EnrolledUser, 'companyId' | 'companyType' | 'enrollId' | 'infoType'>
  >(),

  /** For the publisher. */
  'infomanage/infoenroll/showenrolldetails': record<EnrollDetails, { enrollId: string }>(),
  /** For whoever has enrolled. */
  'infomanage/infoenroll/querymyenrolldetails': record<EnrollDetails, { enrollId: string }>(),
  'infomanage/infoenroll/cancelenroll': once(nothing<{ enrollId: string }>()),
  'infomanage/infoenroll/updateinfoenroll': nothing<Partial<EnrollDetails> & { enrollId: string }>(),
};
