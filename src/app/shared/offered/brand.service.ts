/*
 * Sends brand, task, activity and advert requests to the platform through methods that callTable
 * builds from CALLS when the service is constructed. A caller passes bare values; they are paired
 * by position with the blank-separated field names of the entry, and the resulting record goes to
 * SecurityService.ask with the method and path. The order of names in an entry is therefore its
 * signature: reordering them silently sends values under the wrong fields. Where a field list is
 * joined from several texts, the blank at the end of each piece keeps two names from merging into
 * one. The methods written by hand choose between two paths by what the caller passes.
 */
import { inject, Injectable } from '@angular/core';
import type { ApiResult } from '../../core/api-result';
import { callTable, get, post } from './call-table';
import { HttpUtil } from '../../core/http-util';

/** The platform's spelling, also where it is odd. */
const CALLS = {
  updatenewModify: get('brands/addbrandsnew', 'companyId pictureId code name jeis'),
  getnewAdd: get('brands/updatebrandsnew', 'companyId pictureId code name jeis'),
  getnewQuery: get('brandsshow/selectbrandsnew', 'showId'),
  getnewQuerys: get('brands/selectallbrandsnew', 'brandId'),
  getCompanyList: get('brands/brandsinfo/querybrandsinfobycompanyid', 'companyId'),
  getQueryCtsBm: get('brands/brandsinfo/querybrandsinfobybrandid', 'brandId'),
  updateUpdate: get('brands/brandsinfo/modifybrandsinfo', 'id logoPath bannerPath brandPath brandDesc video'),
  getQuerys: get('brands/brandsinfo/querypriceandage', 'type'),
  setAllQuery: post(
    'brands/brandsinfo/brandsearch',
    'searchTerm clothing_class address rang_price_ss rang_price_fw range_age brand_size',
  ),
  brandQuery: get('brands/brandsinfo/showAllbrands', 'pageNum PageSize'),
  getallbrandss: get('brands/brandsinfo/showallbrands', 'pageNum PageSize'),
  getHotColumn: post('company/brandsinfo/showhotbrands', 'pageNum pageSize'),
  getNewColumn: get('company/brandsinfo/shownewbrands', 'pageNum pageSize'),
  getallbrands: get('company/brandsinfo/showallbrands', 'pageNum pageSize'),
  getQueryBrand: get('company/brandsinfo/querybrandbycompanyid', 'companyId'),
  getQueryNewZs: get('company/brandsinfo/querybrandbycompanyid', 'companyId'),
  getMyBusiness: post('company/brandsinfo/checkbrandbycompanyid', 'companyId'),
  getQueryEnterpriseInformation: get('user/companyinfo/querycompanyinfobycompanyid', 'companyId'),
  getQueryEnterprise: get('user/companyinfo/querycompanyinfobycompanyid', 'companyId'),
  getQueryFeaturesinfo: get('company/companyinfo/queryfeaturesinfobyidandtype', 'companyId companyType'),
  getQueryCts: get('company/companyinfo/querycontactsimplify', 'companyId'),
  getEnterpriseInformation: post('company/companyinfo/querycompanybyid', 'companyId'),
  porsTaskBasic: post(
    'busipractice/task/addtaskbasic',
    'companyType data endDate startDate taskType taskName address goodsClass bannerPath taskDesc taskImg ' +
      'userId companyId number unit zone province city region',
  ),
  setTaskContact: post(
    'busipractice/task/addtaskcontact',
    'taskId tel telTwo emali privWeixinPath contactsPhone offWeixinPath contactsName',
  ),
  setAddTask: post('busipractice/task/addtasksetup', 'taskState taskId isAd'),
  setAddTaskPutOn: post(
    'busipractice/task/addtasksetup',
    'taskState taskId isAd adName userName userPhone itemType linkUrl picturePath totalPrice adSeqNum seqId ' +
      'pageType resourceName resourceSign startDate endDate userId companyId companyType companyName whomId ' +
      'channelType pagePosition',
  ),
  setTaskModification: post(
    'busipractice/task/modifyTask',
    'taskId data endDate startDate taskType taskName address goodsClass bannerPath taskDesc taskImg number unit',
  ),
  setTaskModification2: post(
    'busipractice/task/modifyTask',
    'taskId tel telTwo emali privWeixinPath contactsPhone offWeixinPath contactsName',
  ),
  setTaskTheTender: post(
    'busipractice/task/modifytask',
    'taskId tel telTwo emali privWeixinPath contactsPhone offWeixinPath contactsName',
  ),
  taskUpdate: post('busipractice/task/modifyTaskState', 'taskId taskState'),
  taskDeleting: post('busipractice/task/deletetaskbytaskid', 'taskId'),
  getQueryTaskAll: get('busipractice/task/showtasklist', 'pageNum pageSize companyType'),
  getQuerytaskAllCampany: get('busipractice/task/querymytasklist', 'companyId pageNum pageSize'),
  getQuerytask: get('busipractice/task/querytaskbytaskid', 'taskId'),
  setTaskTender: post(
    'busipractice/taskbid/addtaskbid',
    'taskId userId companyId companyName userName attendPhone unitPrice num sumPrice bidDesc bidPicture',
  ),
  getBid: post('busipractice/taskbid/querytaskbidbytaskid', 'taskId pageNum pageSize'),
  queryTaskBid: post('busipractice/taskbid/querytaskbidbybidid', 'bidId'),
  TaskBids: post('busipractice/taskbid/announcebid', 'bidId'),
  porsActivityBasic: post(
    'busipractice/activities/addactivitiesbusi',
    'companyType activitiesType activitiesName startDate endDate address bannerPath activitiesDesc ' +
      'activitiesImg userId companyId zone province city region',
  ),
  setActivityContact: post(
    'busipractice/activities/addctivitiescontact',
    'activitiesId tel telTwo emali privWeixinPath contactsPhone offWeixinPath contactsName activitiesName',
  ),
  setAddAdvertising: post(
    'busipractice/activities/addactivitiessetup',
    'activitiesState activitiesId isEnroll isAd isHotelreservation maxNum',
  ),
  setAddAdvertisingPutOn: post(
    'busipractice/activities/addactivitiessetup',
    'activitiesState activitiesId isEnroll isAd isHotelreservation maxNum adName userName userPhone itemType ' +
      'linkUrl picturePath totalPrice adSeqNum seqId pageType resourceName resourceSign startDate endDate ' +
      'userId companyId companyType companyName whomId channelType pagePosition',
  ),
  setActivityApply: post(
    'busipractice/activities/addactivitiesenroll',
    'companyName abbreviation userName attendPosition attendPhone extraNum userId activitiesId companyId zone ' +
      'province city region hotelNum followInfoListJson',
  ),
  activityToWithdraw: post('busipractice/activities/modifyactivitiesstate', 'activitiesId activitiesState'),
  activityModifyInformation1: post(
    'busipractice/activities/modifyactivities',
    'activitiesId activitiesType activitiesName activitiesDesc startDate endDate activitiesImg bannerPath address',
  ),
  activityModifyInformation2: post(
    'busipractice/activities/modifyactivities',
    'activitiesId tel telTwo email contactsName contactsPhone offWeixinPath privWeixinPath activitiesState',
  ),
  activityModifyInformation3s: post(
    'busipractice/activities/modifyactivities',
    'activitiesId tel telTwo email contactsName contactsPhone offWeixinPath privWeixinPath activitiesState',
  ),
  activityModifyInformation3: post(
    'busipractice/activities/modifyactivities',
    'activitiesId isEnroll isAd activitiesState',
  ),
  getQueryActivity: get('busipractice/activities/querymyactivitieslist', 'companyId pageNum pageSize'),
  getQueryActivityAll: get('busipractice/activities/showactivitieslist', 'pageNum pageSize companyType'),
  getQueryActivityContent: get('busipractice/activities/queryallactivitiesbycompanyid', 'companyId activitiesState'),
  getRegistrationList: get(
    'busipractice/activities/queryactivitiesenrollbyactivitiesid',
    'activitiesId pageNum pageSize',
  ),
  queryadreSourceBychannelType: post('advertise/advertise/queryadresourcebychanneltype', 'channelType'),
  queryadreSourceBychanneltypeandPagetype: post(
    'advertise/advertise/queryadresourcebychanneltype',
    'channelType pageType',
  ),
  getQueryadseQuencenumByadresid: post('advertise/advertise/queryadsequencenumbyadresid', 'adresId'),
  setAdvertisingAll: post(
    'advertise/advertise/addadinfo',
    'adState adName userName userPhone itemType linkUrl picturePath totalPrice adSeqNum seqId pageType ' +
      'resourceName resourceSign startDate endDate userId companyId companyType companyName userType whomId ' +
      'channelType pagePosition',
  ),
  getAdvertiseQueryresourcetree: post('advertise/advertise/queryresourcetree'),
  getAdvertiseQueryadapply: post('advertise/advertise/queryadapply', 'adState pageType'),
  getQueryadapplybyseqid: post('advertise/advertise/queryadapplybyseqid', 'seqId channelType pageType pagePosition'),
  getFocus: get('commons/concern/getuserconcern', 'userId caredType caredId'),
  setFocus: post('commons/concern/doconcern', 'userId caredId caredType concernState'),
  BrandDealerCollection: post(
    'commons/collection/docollection',
    'userId beColId companyId targetUrl collectionType collectionState',
  ),
  getUsercollection: post('commons/collection/iscollection', 'userId beColId'),
  queryCompanyType: get('commons/staticdata/querygoodsclass'),
  queryCompanyTypes: get('commons/staticdata/querystaticdatabykey', 'type'),
  // A company's own tasks and activities come with what others don't see.
  getMyTaskDetails: get('busipractice/task/querymytaskbytaskid', 'taskId judgeId'),
  getTaskDetails: get('busipractice/task/querytaskbytaskid', 'taskId judgeId'),
  getMyActivityId: get('busipractice/activities/querymyactivitiesbyid', 'activitiesId companyId judgeId'),
  getActivityId: get('busipractice/activities/queryactivitiesbyid', 'activitiesId companyId judgeId'),
};

/** What the platform offers about brands, their tasks, activities and adverts, by the names of its fields. */
@Injectable({ providedIn: 'root' })
export class BrandService extends callTable(CALLS) {
  /**
   * Needed by isGoEnrollment only, since the calls from the table go out through the
   * SecurityService that the base class injects for itself. Field initialisers run after the base
   * constructor has put the table's methods on the instance, so an entry of CALLS named "http"
   * would be overwritten here. The reverse holds for the methods below: an entry with the name of
   * one of them would hide it, because an instance property wins over a prototype method.
   */
  private readonly http = inject(HttpUtil);

  /** Whether a company takes part in an activity ("active"), or bids for a task. */
  isGoEnrollment(params: Record<string, unknown>, kind: 'active' | 'task'): Promise<ApiResult<unknown>> {
    // The params arrive already keyed by field name and are passed on as they are, so no order of
    // arguments matters here, unlike in the calls of the table. The names must be those that the
    // chosen path expects, and the caller has to supply them all. Only "active" leads to the
    // activities path; the other branch serves "task", so a third kind would need a branch of its
    // own or it would be asked as a bid.
    return this.http.getData(
      kind === 'active'
        ? 'busipractice/activities/judgecompanywhetherenroll'
        : 'busipractice/taskbid/judgecompanywhetherbid',
      params,
    );
  }

  /**
   * Fetches one task, from a different path when judgeId marks it as the company's own. For
   * example, ("t1", "1") asks busipractice/task/querymytaskbytaskid and ("t1", 2) asks
   * busipractice/task/querytaskbytaskid, each with taskId and judgeId as the params. The second
   * path is also the one behind getQuerytask, which sends the taskId alone. The caller decides the
   * ownership; nothing here compares company ids.
   */
  getQueryTaskDetails(taskId: string, judgeId: unknown): Promise<ApiResult<unknown>> {
    // The judgeId is used for the choice and then sent on unconverted, so "1" stays a text and 1
    // stays a number. Both table entries list taskId before judgeId, which is what lets the two
    // branches take the same arguments.
    return isOwn(judgeId) ? this.getMyTaskDetails(taskId, judgeId) : this.getTaskDetails(taskId, judgeId);
  }

  /**
   * Works like getQueryTaskDetails, but for an activity, and with the companyId as a second
   * argument. With judgeId 1 the request goes to busipractice/activities/querymyactivitiesbyid,
   * with 0 or undefined to busipractice/activities/queryactivitiesbyid. The companyId is sent in
   * both cases and has no part in the choice.
   */
  getQueryActivityId(activitiesId: string, companyId: string, judgeId: unknown): Promise<ApiResult<unknown>> {
    // Taking the method off the instance without binding it works because callTable creates arrow
    // functions that close over their own path, names and security service and never read "this".
    // An ordinary class method that uses "this" could not be picked this way; it would need a bind
    // or a direct call.
    const ask = isOwn(judgeId) ? this.getMyActivityId : this.getActivityId;
    // One call serves both choices, so the two entries in CALLS must keep the same field order:
    // activitiesId, companyId, judgeId. If only one of them changed, the ids would land in the
    // wrong fields for that path alone, and the compiler would stay silent because the arguments
    // are typed as unknown.
    return ask(activitiesId, companyId, judgeId);
  }
}

/**
 * Number() lets the mark come as a number or as text: 1 and "1" both count as own. A missing value
 * becomes NaN, null and an empty text become 0, and 2 stays 2, so all of these lead to the general
 * path. Standing below the class is fine, as the constant is read only when a method runs, by
 * which time the module has been evaluated.
 */
const isOwn = (judgeId: unknown): boolean => Number(judgeId) === 1;
