import { inject, Injectable } from '@angular/core';
import type { BootType, ClickRecord } from '../../../api/user';
import { terminalSystem } from '../../phone/system';
import { HttpUtil } from '../http-util';
import { SecurityService } from '../session/security.service';

/** Where the taps wait to be sent. */
export const CLICKS = 'click-record-list';

export function waitingClicks(): ClickRecord[] {
  try {
    const clicks: unknown = JSON.parse(localStorage.getItem(CLICKS) || '[]');
    return Array.isArray(clicks) ? clicks : [];
  } catch {
    return [];
  }
}

/** Reports the app's coming and going, and with it the taps that the home tab counted. */
@Injectable({ providedIn: 'root' })
export class BootRecorder {
  private readonly http = inject(HttpUtil);
  private readonly security = inject(SecurityService);

  /** Nothing is sent for a device whose id isn't known yet. */
  recordBoot(bootType: BootType): void {
    const terminalId = localStorage.getItem('terminalId');
    if (!terminalId) return;
    this.security.terminalId = terminalId;
    const userId = this.http.getUserAccess()?.userId ?? '';
    void this.http.getData('user/login/bootrecord', { terminalId, bootType, terminalType: terminalSystem(), userId });
    this.submitRecordList();
  }

  /** Each tap is sent once at the most, whatever becomes of the request. */
  submitRecordList(): void {
    const recordList = waitingClicks();
    localStorage.setItem(CLICKS, '');
    if (recordList.length) void this.http.getData('user/click/addclickrecordlist', { recordList });
  }
}
