/*
 * Gathers the account, company, recruiting and help-centre requests in one service and adds a few
 * fixed contents that need no request. Methods from CALLS take their values by position, and
 * callTable pairs these with the field names before SecurityService.ask sends them. The methods in
 * the class body either send a record through HttpUtil, read the signed-in user from it, or
 * resolve at once with literals. The signed-in user is never filled in for the calls of the table,
 * so the caller passes userId or companyId wherever an entry lists them.
 */
import { inject, Injectable } from '@angular/core';
import { settings } from '../../../settings/settings';
import type { Path } from '../../../api';
import type { ApiResult } from '../../core/api-result';
import { callTable, get, post, type TableCall } from './call-table';
import type { RightCode } from '../../../api/user';
import { HttpUtil } from '../../core/http-util';
import { hasRight } from '../../core/session/user-access';

/**
 * Builds an entry whose companyId always comes from the settings when one is set there. callTable
 * still counts the first argument, so callers must keep its place: a call with ("c1", 1, 10) sends
 * the configured company with pageNum 1 and pageSize 10, while a call with (1, 10) would put 10
 * under pageNum and leave pageSize undefined.
 */
const practice = <P extends Path>(path: P): TableCall<P> => ({
  ...post(path, 'companyId', 'pageNum', 'pageSize'),
  companyId: settings.practiceCompanyId,
});
/**
 * Spread into the paged lists of a company, so its order is the start of their signatures. In
 * querypositioninfolist, publishType follows as the fourth argument.
 */
const page = ['companyId', 'pageNum', 'pageSize'];

/**
 * Two names can share a path and differ only in a field: feedBackHelpCenter sends its second value
 * as "resolved", feedBackHelpCentertwo as "unsolved". Merging such a pair would change what the
 * platform receives.
 */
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

/** What the about page shows. */
export interface AboutInfo {
  logo: string;
  introText: string;
  introTexttwo: string;
  introTextthree: string;
  introTextfour: string;
  /**
   * The path of a picture, as in iosCode and logo, not the code's text.
   */
  andCode: string;
  iosCode: string;
  version: string;
}

/** Account, company and help-centre calls, and the test of the user's rights. */
@Injectable({ providedIn: 'root' })
export class MyService extends callTable(CALLS) {
  private readonly http = inject(HttpUtil);

  /** Changes one field of the signed-in user on the server; the caller updates the stored record. */
  modifyUserInformation(field: string, value: unknown): Promise<ApiResult<unknown>> {
    const userId = this.http.getUserAccess()?.userId;
    // The field name becomes the key, so ("userName", "王芳") sends the userId together with
    // userName "王芳". The computed key comes last, so a field called "userId" would replace the
    // signed-in user's id.
    return this.http.getData('user/userinfo/modifyuserinformation', { userId, [field]: value });
  }

  /** Whether the signed-in user holds the right with this code. */
  judgeFuncRolesById(code: RightCode): boolean {
    // Answers at once from the user record at hand, without a request, unlike the calls around it.
    return hasRight(this.http.getUserAccess(), code);
  }

  /**
   * The promise and the list with a single entry wrap constants, so callers await it like a
   * request. Each call builds new objects, and a caller that changes them affects nobody else.
   */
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

  /**
   * Repeats the logo and version of getCompanyInfo as separate literals; both places must change
   * together or the two methods disagree.
   */
  async getVersion(): Promise<Pick<AboutInfo, 'logo' | 'version'>[]> {
    return [{ logo: 'assets/images/tmsr_logo.png', version: '6.8.5' }];
  }

  async getHelpDetail(): Promise<{ title: string; detailBody: string; detailImg: string }[]> {
    return [{ title: '热点问题', detailBody: '首期款请在约定日期前付清。', detailImg: 'assets/images/slide1.jpg' }];
  }

  /**
   * Splitting at blanks gives one entry per word, so a name of two words would come out as two
   * entries. The blank that ends each joined piece keeps "Chicago" and "Copenhagen" apart.
   */
  async initializeItems(): Promise<string[]> {
    return (
      'Amsterdam Athens Auckland Bangkok Barcelona Beijing Berlin Bogota Boston Brussels Budapest Cairo Chicago ' +
      'Copenhagen Delhi Dublin Geneva Hamburg Helsinki Istanbul Jakarta Lisbon London Madrid Manila Milan Moscow ' +
      'Munich Oslo Paris Prague Rome Seoul Sydney Tokyo Vienna Washington'
    ).split(' ');
  }
}
