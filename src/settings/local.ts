/*
 * Settings for a client whose platform runs on the same origin as the page. The addresses are put
 * together once, when the module loads, and so follow whatever host and port the page came from.
 */
import type { Settings } from './settings';

/**
 * Has no slash at its end, so each path below starts with one. It needs a browser's `location` at
 * import.
 */
const origin = location.origin;

/** Everything comes from the local platform, which serves the client too. */
export const settings: Settings = {
  envName: 'TEST',
  baseUrl: `${origin}/api/`,
  imgBaseUrl: `${origin}/img/`,
  socketUrl: `${origin}/`,
  shareBaseUrl: `${origin}/web/`,
  webEditionPath: 'web-edition',
  needTerminalId: true,
  securityId: 'tamsora',
  wechatAuthorizeUrl: `${origin}/web/wechat-authorize/`,
  wechatAppId: 'wx-local',
  miniProgramId: 'gh_local',
  shortLinkUrl: `${origin}/api/short-link/`,
  fallbackShortLinkUrl: `${origin}/api/fallback-short-link/`,
  shortLinkToken: 'local',
  alertPhone: '13800000000',
  practiceCompanyId: '000000000000000000000001',
  userAgreementUrl: `${origin}/html/rules/user_service_agreement.html`,
  privacyPolicyUrl: `${origin}/html/rules/privacy_policy.html`,
  rulesListUrl: `${origin}/html/rules/rules_list.html`,
  settlementRuleUrl: `${origin}/html/rules/cost_settlement_service_rule.html`,
  cardLookupUrl: `${origin}/card-lookup/`,
  serviceWechatId: 'tamsora-service',
  infoPublishPhoneList: ['13800000003', '13800000004'],
  selfOperatedCompanyId: '100000000000000000000002',
};
