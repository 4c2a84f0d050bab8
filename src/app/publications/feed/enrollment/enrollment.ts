import { inject, Injectable } from '@angular/core';
import type { ActivityScene, InfoEnroll, InfoItem, KeptEnroll, NewEnroll } from '../../../../api/infomanage';
import { type ApiResult, mapped } from '../../../core/api-result';
import { isSet } from '../../../core/flags';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { reasonOf } from '../../../core/reason-of';
import { Remembered } from '../../../core/remembered';
import { infoDetailRoute } from '../../../shared/publications/info-detail-route';
import { readJson } from '../../../shared/text/json';

/** What a visitor has sent last. Once there is any, nobody's earlier enrolments are looked up for visitors. */
const LAST_FORM = 'orderMeetingEnrollForm';

/** What a form doesn't ask for is sent empty. */
const UNASKED = {
  ...{ contactPosition: '', followNum: '', productStyle: '' },
  ...{ contactProvince: '', contactCity: '', contactRegion: '', contactAddress: '' },
};

/** What the form is an answer to. */
export type EnrolledInfo = Omit<InfoEnroll, 'contactName' | 'contactPhone' | 'userId'>;

/** Looks up and sends enrolments. */
@Injectable({ providedIn: 'root' })
export class Enrollment {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly remembered = inject(Remembered);
  readonly sending = new OneAtATime();

  /** What was sent for this publication from the same phone number. */
  async checkIsEnroll(infoId: string, contactPhone: string): Promise<KeptEnroll | undefined> {
    const query = { infoId, contactPhone, pageNum: 1, pageSize: 10 };
    const { success, data } = await this.http.getData('infomanage/infoenroll/queryenrollbycondition', query);
    return success ? data[0] : undefined;
  }

  get asksForVisitors(): boolean {
    return !this.http.isLogin() && this.remembered.recall(LAST_FORM) === null;
  }

  /** Sends the form and leaves its page, or says why it wasn't taken. */
  async submit(form: Omit<NewEnroll, 'contactPosition' | 'followNum'>, thanks: string): Promise<void> {
    const enroll = { ...UNASKED, userId: this.http.viewer() || undefined, ...form };
    const isVisitor = !this.http.isLogin();
    const isThere = this.pages.mark();
    const reply = await this.dialogs.covered(() =>
      this.http.doOnce('infomanage/infoenroll/addinfoenroll', enroll, () => this.find(enroll)),
    );
    if (reply.success && isVisitor) this.remembered.remember(LAST_FORM, JSON.stringify(enroll));
    // Who has left meanwhile still has to know.
    if (!reply.success) return this.dialogs.showToast(reasonOf(reply));
    if (isSet(reply.data.sendSmsFlag)) {
      const alert = await this.dialogs.alert({ message: '已经提交成功，请留意手机短信', short: true });
      await alert.onDidDismiss();
    } else void this.dialogs.showToast(thanks);
    const { infoId, infoType, infoSecondType: secondType } = form;
    if (isThere()) void this.pages.leave('/infomodule/Enrollment', 0, publicationOf({ infoId, infoType, secondType }));
  }

  /** Sent again it would say the same: it is there once that is so. */
  private async find(enroll: NewEnroll): Promise<ApiResult<Record<string, never> | false>> {
    const { infoId, contactPhone } = enroll;
    const query = { infoId, contactPhone, pageNum: 1, pageSize: 10 };
    const known = await this.http.getData('infomanage/infoenroll/queryenrollbycondition', query);
    return mapped(known, (rows) => rows.some((row) => isSame(enroll, row)) && {});
  }
}

const idsOf = (scenes: ActivityScene[]) => scenes.map(({ scene_id }) => scene_id).join();

/** By these an enrolment is known again. */
const COMPARED = [
  ...(['contactName', 'contactProvince', 'contactCity', 'contactRegion', 'contactAddress'] as const),
  ...(['productStyle', 'bidDesc', 'bidPicture'] as const),
];

const isSame = ({ sceneInfo, ...sent }: NewEnroll, { sceneInfo: kept, ...row }: KeptEnroll): boolean =>
  idsOf(sceneInfo) === idsOf(scenesOf(kept)) && COMPARED.every((name) => (sent[name] || '') === (row[name] || ''));

/** What an enrolment says of what it is for. Something without a first day has no last one either. */
export const enrolledInfo = (info: InfoItem): EnrolledInfo => ({
  infoId: info.infoId,
  infoCompanyId: info.companyId,
  infoName: info.infoName,
  infoType: String(info.infoType),
  infoSecondType: String(info.secondType),
  infoStartDate: info.startDate || '',
  infoEndDate: (info.startDate && info.endDate) || '',
  infoBanner: info.infoBanner ?? '',
});

/** Where the form leads back to when the run began with it. */
export function publicationOf({ infoId, infoType = '', secondType = '' }: Partial<InfoItem>): string {
  const page = infoDetailRoute({ infoType, secondType });
  return page ? `${page}?infoId=${infoId}` : '/tabs/information';
}

/** The sessions in a JSON text. */
export function scenesOf(text: string | null | undefined): ActivityScene[] {
  const scenes = readJson<ActivityScene[]>(text);
  return Array.isArray(scenes) ? scenes : [];
}
