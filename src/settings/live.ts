import type { Settings } from './settings';

/** A real platform: fill in before building. Secrets stay out of the repository. */
export const settings: Settings = {
  envName: 'RELEASE',
  baseUrl: '',
  imgBaseUrl: '',
  socketUrl: '',
  shareBaseUrl: '',
  webEditionPath: 'web-edition',
  needTerminalId: true,
  securityId: '',
  wechatAuthorizeUrl: '',
  wechatAppId: '',
  miniProgramId: '',
  shortLinkUrl: '',
  fallbackShortLinkUrl: '',
  shortLinkToken: '',
  alertPhone: '',
  practiceCompanyId: '',
  userAgreementUrl: '',
  privacyPolicyUrl: '',
  rulesListUrl: '',
  settlementRuleUrl: '',
  cardLookupUrl: '',
  serviceWechatId: '',
  infoPublishPhoneList: [],
  selfOperatedCompanyId: '',
};
