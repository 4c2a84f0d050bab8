/** The platform's servers. Every address ends with "/". */
export interface ServerUrls {
  /** Contains "TEST" or "RELEASE". */
  envName: string;
  /** The platform's HTTP API. */
  baseUrl: string;
  /** Uploads and stored pictures. */
  imgBaseUrl: string;
  /** The chat server. */
  socketUrl: string;
  /** The web edition, which shared links lead to. */
  shareBaseUrl: string;
  /** Whether signing in waits until the id of this terminal is known. */
  needTerminalId: boolean;
}

/** What differs between editions of the client. */
export interface Settings extends ServerUrls {
  /** Path prefix of the web edition's pages below `shareBaseUrl`. */
  webEditionPath: string;
  /** Seven lower-case letters that the platform knows this client by. */
  securityId: string;
  wechatAuthorizeUrl: string;
  wechatAppId: string;
  miniProgramId: string;
  /** The service that shortens shared links, the one to ask when it fails, and the token for it. */
  shortLinkUrl: string;
  fallbackShortLinkUrl: string;
  shortLinkToken: string;
  /** Who is told by text message when no short link can be made. */
  alertPhone: string;
  /** The company whose practice activities and tasks are listed. */
  practiceCompanyId: string;
  /** The documents that the user accepts on the first run and before signing in, and the list of all rules. */
  userAgreementUrl: string;
  privacyPolicyUrl: string;
  rulesListUrl: string;
  /** The agreement by which the platform pays out what its users earn. */
  settlementRuleUrl: string;
  /** The service that knows the bank of a card number. */
  cardLookupUrl: string;
  /** The WeChat id of the platform's customer service. */
  serviceWechatId: string;
  /** The phones whose users may publish activities and demands. */
  infoPublishPhoneList: string[];
  /** The platform's own company, which sells under its own name. */
  selfOperatedCompanyId: string;
}

// The live build puts `live.ts` in the place of `local.ts`.
export { settings } from './local';
