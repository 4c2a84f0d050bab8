import { inject, Injectable } from '@angular/core';
import { settings } from '../../settings/settings';
import { ApiResult } from './api-result';
import { HttpUtil } from './http-util';
import { hasRight } from './session/user-access';

interface Call {
  method: 'POST' | 'GET';
  path: string;
  /** The names of the fields that the arguments become, in order. */
  fields: string[];
  /** Sent in place of the first argument. */
  companyId?: string;
}

const post = (path: string, ...fields: string[]): Call => ({ method: 'POST', path, fields });
const get = (path: string, ...fields: string[]): Call => ({ method: 'GET', path, fields });
const practice = (path: string): Call => ({
  ...post(path, 'companyId', 'pageNum', 'pageSize'),
  companyId: settings.practiceCompanyId,
});
const page = ['companyId', 'pageNum', 'pageSize'];

const CALLS = {
  queryCompanyinfoByCompanyId: post('user/companyinfo/querycompanyinfobycompanyid', 'companyId'),
  getUserConcern: post('commons/concern/getuserconcern', 'userId'),
  uploadpicture: post('filemanage/upload/uploadstrpicture', 'companyName', 'picture'),
  queryBrandsInfoByCompanyid: get('brands/brandsinfo/querybrandsinfobycompanyid', 'companyId'),
  queryBrandsInfoByBrandId: get('brands/brandsinfo/querybrandsinfobybrandid', 'brandId'),
  queryFeaturesinFobyidandType: get('company/companyinfo/queryfeaturesinfobyidandtype', 'companyId', 'companyType'),
  queryinvitationrecordlistbycompanyid: get('recruit/enterprise/queryinvitationrecordlistbycompanyid', ...page),
  deleteinvitationrecord: get('recruit/enterprise/deleteinvitationrecord', 'invitationId'),
  querydeliveryrecordlistbycompanyid: get('recruit/enterprise/querydeliveryrecordlistbycompanyid', ...page),
  queryresumecollectionrecordlistbycompanyid: get(
    'recruit/enterprise/queryresumecollectionrecordlistbycompanyid',
    ...page,
  ),
  queryresumedownloadrecordlistbycompanyid: get('recruit/enterprise/queryresumedownloadrecordlistbycompanyid', ...page),
  queryworkaddresslistbycompanyid: get('recruit/enterprise/queryworkaddresslistbycompanyid', ...page),
  updateworkaddress: get('recruit/enterprise/updateworkaddress', 'addressId', 'province', 'city', 'region', 'address'),
  deleteworkaddress: get('recruit/enterprise/deleteworkaddress', 'addressId'),
  addworkaddress: get('recruit/enterprise/addworkaddress', 'province', 'city', 'region', 'address', 'companyId'),
  querypositioninfolist: get('recruit/enterprise/querypositioninfolist', ...page, 'publishType'),
  changeUserPhone: get('user/userinfo/changeuserphone', 'userId', 'oldPhone', 'newPhone', 'verifyCode', 'allowedPath'),
  addFeedBack: get(
    'user/feedback/addfeedback',
    'userId',
    'companyId',
    'username',
    'companyName',
    'opinionType',
    'feedbackDesc',
    'feedbackPath',
  ),
  queryFeedBackByOpinionid: get('user/feedback/queryfeedbackbyopinionid', 'opinionId'),
  queryFeedBackListByUserId: get(
    'user/feedback/queryFeedbackListByUserId',
    'userId',
    'pageNum',
    'pageSize',
    'opinionType',
  ),
  addHelpCenter: post('user/feedback/addhelpcenter', 'questionTitle', 'questionDesc', 'questionPicture'),
  queryHelpCenterByHelpId: post('user/feedback/queryhelpcenterbyhelpid', 'helpId'),
  queryHelpCenterList: post('user/feedback/queryhelpcenterlistforuser', 'pageNum', 'pageSize'),
  searchHelpCenterList: post('user/feedback/searchhelpcenterlist', 'pageNum', 'pageSize', 'questionTitle'),
  feedBackHelpCenter: post('user/feedback/feedbackhelpcenter', 'helpId', 'resolved'),
  feedBackHelpCentertwo: post('user/feedback/feedbackhelpcenter', 'helpId', 'unsolved'),
  getUserCollection: post('commons/collection/getusercollection', 'userId', 'collectionType'),
  showBrowseHistory: post('commons/browsehistory/showbrowsehistory', 'userId'),
  getConcernByCared: post('commons/concern/getconcernbycared', 'caredId', 'caredType'),
  addinneruser: post(
    'user/userinfo/addinneruser',
    'userId',
    'phone',
    'userName',
    'judgeId',
    'jobPosition',
    'verifyCode',
  ),
  queryInnerUser: post('user/userinfo/queryinneruser', 'userId', 'companyId'),
  // "userNme" is the platform's spelling.
  changeInnerUserInfo: post(
    'user/userinfo/changeinneruserinfo',
    'userId',
    'innerUserId',
    'userNme',
    'phone',
    'judgeId',
    'jobPosition',
  ),
  queryActivitiesEnrollByUserId: practice('busipractice/activities/queryactivitiesenrollbycompanyid'),
  countnum: post('busipractice/activities/countnum', 'activitiesId'),
  queryTaskBidByUserId: practice('busipractice/taskbid/querytaskbycompanyid'),
  delactivitiesenroll: post('busipractice/activities/delactivitiesenroll', 'enrollId'),
  delTaskbId: post('busipractice/taskbid/deltaskbid', 'bidId'),
};

type Calls = Record<keyof typeof CALLS, (...values: unknown[]) => Promise<ApiResult>>;

/** Gives each entry of `CALLS` a method of its name. */
const CallTable = class {
  constructor() {
    const http = inject(HttpUtil);
    for (const [name, call] of Object.entries<Call>(CALLS)) {
      (this as unknown as Calls)[name as keyof Calls] = (...values) => send(http, call, values);
    }
  }
} as new () => Calls;

async function send(http: HttpUtil, { method, path, fields, companyId }: Call, values: unknown[]): Promise<ApiResult> {
  const params = Object.fromEntries(fields.map((field, index) => [field, values[index]]));
  if (companyId) params['companyId'] = companyId;
  const { success, data, error } = await (method === 'GET' ? http.read(path, params) : http.getData(path, params));
  // Callers tell a refusal, which has data, from a lost request, which has none.
  return success ? new ApiResult(true, data) : new ApiResult(false, data || {}, error);
}

/** What the about page shows. */
export interface AboutInfo {
  logo: string;
  introText: string;
  introTexttwo: string;
  introTextthree: string;
  introTextfour: string;
  andCode: string;
  iosCode: string;
  version: string;
}

/** Account, company and help-centre calls, and the test of the user's rights. */
@Injectable({ providedIn: 'root' })
export class MyService extends CallTable {
  private readonly http = inject(HttpUtil);

  /** Changes one field of the signed-in user on the server; the caller updates the stored record. */
  modifyUserInformation(field: string, value: unknown): Promise<ApiResult> {
    const userId = this.http.getUserAccess()?.userId;
    return send(this.http, post('user/userinfo/modifyuserinformation', 'userId', field), [userId, value]);
  }

  /** Whether the signed-in user holds the right with this code. */
  judgeFuncRolesById(code: string): boolean {
    return hasRight(this.http.getUserAccess(), code);
  }

  async getCompanyInfo(): Promise<AboutInfo[]> {
    return [
      {
        logo: 'assets/images/tmsr_logo.png',
        introText: '服装人自己的交易平台。找货、进货、发布一站完成。让好款直达每一家店。',
        introTexttwo: '平台愿景：打造受人尊重的专业平台集团公司。',
        introTextthree: '平台原则：促用户最大成交，让用户最大受益。荐最多真实信息，谋最多解决问题',
        introTextfour: '邀请朋友扫码安装APP，注册时填写推荐人手机号为您注册用户手机号。',
        andCode: 'assets/images/3.png',
        iosCode: 'assets/images/3.png',
        version: '6.8.5',
      },
    ];
  }

  async getVersion(): Promise<Pick<AboutInfo, 'logo' | 'version'>[]> {
    return [{ logo: 'assets/images/tmsr_logo.png', version: '6.8.5' }];
  }

  async getHelpDetail(): Promise<{ title: string; detailBody: string; detailImg: string }[]> {
    return [{ title: '热点问题', detailBody: '首期款请在约定日期前付清。', detailImg: 'assets/images/slide1.jpg' }];
  }

  async initializeItems(): Promise<string[]> {
    return (
      'Amsterdam Athens Auckland Bangkok Barcelona Beijing Berlin Bogota Boston Brussels Budapest Cairo Chicago ' +
      'Copenhagen Delhi Dublin Geneva Hamburg Helsinki Istanbul Jakarta Lisbon London Madrid Manila Milan Moscow ' +
      'Munich Oslo Paris Prague Rome Seoul Sydney Tokyo Vienna Washington'
    ).split(' ');
  }
}
