/*
 * Keeps one record for each tapped position, with a number that grows on repeated taps.
 * getJumpParam turns an advert into the business fields, and setRecord puts them into a new record
 * or only raises the number of a known one. The class holds no list itself: each tap takes it from
 * waitingClicks and writes it back whole under CLICKS.
 */
import { inject, Injectable } from '@angular/core';
import dayjs from 'dayjs';
import type { AdApply } from '../../../api/advertise';
import type { ClickRecord } from '../../../api/user';
import { HttpUtil } from '../../core/http-util';
import { SecurityService } from '../../core/session/security.service';
import { CLICKS, waitingClicks } from '../../core/start/boot-recorder';
import { terminalSystem } from '../../phone/system';
import { parseJumpParam } from '../../shared/adverts/advert-target';

/** What an advert promotes. */
export type ClickBusiness = Pick<ClickRecord, 'busiType' | 'busiId' | 'busiName' | 'busiLogo' | 'extJson'>;

const visitor = { userId: '010006666666666666666666', phone: '10000000006' };

/** The type under which an advert's page is counted, and the parameter that says which of its kind it is. */
const businessTypes: Record<string, [type: string, idParam: string]> = {
  subjectDetailPage: ['theme', 'themeId'],
  ProductDetailComponent: ['product', 'itemId'],
  dayHotSalesPage: ['dayHotSalesPage', 'itemId'],
  newActivityDetailPage: ['newActivityDetailPage', 'infoId'],
  DemandDetailPage: ['DemandDetailPage', 'infoId'],
};

/**
 * With linkUrl subjectDetailPage and jumpParam {"themeId":7}, busiType is theme, busiId the text 7
 * and extJson the parsed object. A page that isn't in the table counts as other.
 */
export function getJumpParam(advert: AdApply): ClickBusiness {
  const params = parseJumpParam(advert);
  const [busiType, idParam] = businessTypes[advert.linkUrl] ?? ['other', ''];
  return {
    busiType,
    busiId: String(params?.[idParam] ?? ''),
    busiName: advert.adName ?? '',
    busiLogo: advert.picturePath ?? '',
    extJson: params ?? '',
  };
}

/** Counts taps on the home tab. The application's root uploads and empties the list from time to time. */
@Injectable({ providedIn: 'root' })
export class ClickRecords {
  private readonly http = inject(HttpUtil);
  private readonly security = inject(SecurityService);

  setRecord(name: string, business?: ClickBusiness): void {
    const records = waitingClicks();
    const known = records.find(({ positionIndex }) => positionIndex === name);
    // User, time and business stay those of the first tap; a business given for a known position
    // isn't used.
    if (known) known.recordNumber++;
    else records.push(this.newRecord(name, business));
    try {
      localStorage.setItem(CLICKS, JSON.stringify(records));
    } catch (error) {
      // What was tapped opens all the same.
      console.warn('No room to count a tap', error);
    }
  }

  /**
   * The business is spread last to overwrite the blanks, which remain when it is undefined. An
   * empty user id or phone gives way to the visitor's, just as a missing user does.
   */
  private newRecord(positionIndex: string, business?: ClickBusiness): ClickRecord {
    const user = this.http.getUserAccess();
    return {
      positionIndex,
      userId: user?.userId || visitor.userId,
      userPhone: user?.phone || visitor.phone,
      terminalId: this.security.terminalId,
      terminalType: terminalSystem(),
      recordNumber: 1,
      clickTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
      busiType: '',
      busiId: '',
      busiName: '',
      busiLogo: '',
      extJson: '',
      ...business,
    };
  }
}
