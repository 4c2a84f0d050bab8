/*
 * Builds a service for studio, goods, advert and category requests purely from its table; the
 * class body adds nothing. Each key of CALLS becomes a method on the instance, its arguments are
 * named by position after the listed fields, and SecurityService.ask sends the result. Several
 * keys lead to the same path, so the values passed in, such as type or priceMode, make the
 * difference.
 */
import { Injectable } from '@angular/core';
import { callTable, get, post } from './call-table';

/**
 * Similar entries differ in order: the fourth argument is type in newArrival but priceMode in
 * addOrder, and newFutures takes priceMode sixth. Swapping one method for another means checking
 * the arguments too.
 */
const CALLS = {
  getHotData: post('company/studio/querydesignstudiobyparameter', 'pageNum pageSize type'),
  getNewData: post('company/studio/querydesignstudiobyparameter', 'pageNum pageSize type'),
  getALLData: post('company/studio/querydesignstudiobyparameter', 'pageNum pageSize type'),
  getDiddingData: get('busipractice/task/showtasklist', 'pageNum pageSize companyType'),
  getMerchantsData: get('busipractice/activities/showactivitieslist', 'pageNum pageSize companyType'),
  queryitemforhome: get('product/item/queryitemforhome', 'companyId'),
  queryitembycompany: get('product/item/queryitembycompany', 'companyId pageNum pageSize sort'),
  newArrival: post('product/item/querytradeditemefutures', 'pageNum pageSize itemType type sort'),
  addOrder: post('product/item/querytradeditemefutures', 'pageNum pageSize itemType priceMode sort'),
  speialOrder: post('product/item/querytradeditemefutures', 'pageNum pageSize itemType priceMode sort'),
  allFutureGoods: post('product/item/querytradeditemefutures', 'pageNum pageSize itemType sort'),
  promptGoods: post('product/item/querytradeditemetospots', 'pageNum pageSize itemType sort'),
  newFutures: post('product/item/querytradeditemefutures', 'pageNum pageSize itemType type sort priceMode'),
  showAdApply: post('advertise/advertise/showadapply', 'channelType pageType pagePosition'),
  StudioQuery: post(
    'company/brandsinfo/brandsearch',
    'searchTerm clothing_class address rang_price_ss rang_price_fw range_age brand_size',
  ),
  getFirstClass: post('commons/staticdata/querystaticdatabykey', 'type extern'),
  getSecondClass: post('commons/staticdata/querystaticdatabykey', 'type parent'),
  queryItemDetailByStudioId: get('studio/studio/queryitemdetailbystudioid', 'itemId'),
};

/** What the platform offers about studios and what they trade, by the names of its fields. */
@Injectable({ providedIn: 'root' })
export class StudioService extends callTable(CALLS) {}
