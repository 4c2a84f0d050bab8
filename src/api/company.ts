import { type Code, list, record } from './call';

/** What a company's people see of its registration, whatever its type. */
export interface RegisteredCompany {
  companyId: string;
  companyState?: number | string;
  modifyDate?: string;
  /** Why it was refused or frozen. */
  reasonType?: string;
  reason?: string;
}

/** A company's legal person with both sides of the identity card, by the names that registrations keep them under. */
export interface LegalPerson {
  /** Stored paths. */
  legalIdCardFront: string;
  legalIdCardBack: string;
  legalPersonIdNum: string;
  legalRepresentative: string;
}

/** Somebody to speak to in a company. */
export interface DeptContact {
  userName: string;
  positionName: string;
  phone: string;
  deptWxNumber: string;
  /** Stored path of the QR code by which WeChat finds the person. */
  deptWxPath: string;
}

/** What a business licence says, its dates as "YYYY-MM-DD". Registrations carry it as the JSON text `extJson`. */
export interface BusinessLicense {
  socialCreditCode: string;
  marketEntityName: string;
  type: string;
  legalRepresentative: string;
  registeredCapital: string;
  incorporationDate: string;
  surviveStart: string;
  registrationAuthority: string;
  checkTime: string;
  address: string;
  businessScope: string;
  /** Stored path of the trademark certificate, which isn't part of the licence. */
  trademarkCertificate: string;
}

/** A company's legal person with both sides of the identity card, by the names that registrations keep them under. */
export interface LegalPerson {
  /** Stored paths. */
  legalIdCardFront: string;
  legalIdCardBack: string;
  legalPersonIdNum: string;
  legalRepresentative: string;
}

interface ById {
  companyId?: string;
}

/** Somebody of the platform who helps its users. */
export interface Adviser {
  adviserPhone?: string;
  /** Stored path of his WeChat QR code. */
  weixinPath?: string;
}

export const companyCalls = {
  'company/brandsinfo/querybrandbycompanyid': record<RegisteredCompany, ById>(),
  'company/studio/checkstudiobycompanyid': record<RegisteredCompany, ById>(),
  'company/channelsinfo/querychannelsinfovbycompanyid': record<RegisteredCompany, ById>(),
  'company/mall/querymycompany': record<RegisteredCompany, ById>(),
  'company/adviser/getadviser': list<Adviser, { adviserType: Code; companyId?: string }>(),
  'company/brandsshow/selectallbrandsnewbybrandid': list<object, { brandId: string }>(),
};
