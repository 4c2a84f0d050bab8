import type { PushMessage, SpecialMessage } from '../../../api/messageserve';
import { CompanyType } from '../../../api/user';
import { readJson } from '../../shared/text/json';
import { labelOf } from '../../shared/text/labels';

/** A message as its row shows it. */
export interface MessageRow {
  message: PushMessage;
  title?: string;
  text?: string;
  /** Stored path or address; without it the platform's own logo stands there. */
  picture?: string;
  /** The kind of publication that it speaks of; 0 for none. */
  secondType: number;
}

/** Whom a recommendation is about, by the company type. */
const typeLabel = labelOf<CompanyType>({
  [CompanyType.BRAND]: '品牌商',
  [CompanyType.STUDIO]: '原创设计',
  [CompanyType.RETAILER]: '零售商',
  [CompanyType.MALL]: '购物中心',
  [CompanyType.FACTORY]: undefined,
  [CompanyType.FABRIC_SUPPLIER]: undefined,
  [CompanyType.TRIMS_SUPPLIER]: undefined,
  [CompanyType.INDIVIDUAL]: '精英人才',
  [CompanyType.THIRD_PARTY]: '第三方',
});

const GAP = '\u00a0\u00a0';

/** The types of recommendations that speak by title and text. */
const PLAIN_TYPES = [4, 5, 6];

/** A notice or a trade message. */
export const plainRow = (message: PushMessage): MessageRow => ({
  message,
  title: message.messageTitle,
  text: message.messageContent,
  picture: message.msgPicturePath,
  secondType: 0,
});

/** A recommendation: a plain one, or one of a publication, a company or a person who looks for work. */
export function secondType(message: PushMessage): MessageRow {
  const special = PLAIN_TYPES.includes(Number(message.msgType))
    ? undefined
    : readJson<SpecialMessage>(message.specialMessage);
  if (!special) return { ...plainRow(message), picture: undefined };
  const { abbreviation, companyAbbr, companyType, desiredPosition, infoName, personName } = special;
  return {
    message,
    title: abbreviation || (special.resumeStatus == null ? companyAbbr : '人才推荐'),
    text: [typeLabel(companyType), personName || infoName, desiredPosition].filter(Boolean).join(GAP),
    picture: special.logoPath || special.companyLogo,
    secondType: Math.max(0, Number(special.secondType) || 0),
  };
}
