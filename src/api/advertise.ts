import { maybe } from './call';

/** Names a place for adverts. */
export interface AdPosition {
  channelSign: string;
  pageSign: string;
  resourceSign: string;
}

export interface AdApply {
  /** A whole address. */
  picturePath: string;
  adName: string;
  /** 1: `linkUrl` is a web address, unless `itemType` is 14. 2: it names a page. */
  linkType: number;
  itemType?: number;
  linkUrl: string;
  /** Query parameters of the page, as JSON text. */
  jumpParam: string;
}

export const advertiseCalls = {
  'advertise/advertise/queryadapplybythreeposition': maybe<{ adApplyList?: AdApply[] | null }, AdPosition>(),
};
