import { FormGroup } from '@angular/forms';
import type { Code } from '../../../../api/call';
import type { ActivityScene, InfoItem } from '../../../../api/infomanage';
import type { ActivityForm } from '../../../../api/publishing';
import { isArticle } from '../../feed/detail/enrolling';
import { field } from '../../../shared/forms/field';
import { addDate } from '../../../shared/text/dates';
import { readJson } from '../../../shared/text/json';
import { bodyForm, bodyValues, hasBody, linkToSend } from '../frame/body-rows';
import { firstFailure } from '../frame/checks';
import { hasContact, hasSessions, needsAddress } from './activity-kinds';

const NO_START = '请填写开始时间！';
const NO_END = '请填写结束时间！';

const nowhere = { province: '', city: '', region: '', address: '' };

/** What the user fills in. An activity begins tomorrow at the earliest. */
const fields = () => ({
  secondType: field<Code>(''),
  infoName: field(''),
  sceneInfo: field<ActivityScene[] | null>(null),
  startDate: field(addDate(new Date(), 1), NO_START),
  endDate: field(addDate(new Date(), 2), NO_END),
  place: field(nowhere),
  infoBanner: field(''),
  companyLogo: field(''),
  body: bodyForm(),
  contact: field({ name: '', tel: '' }),
  canEnrol: field(true),
  threeType: field<Code>(''),
});

export const activityForm = (): FormGroup<ReturnType<typeof fields>> => new FormGroup(fields());

export type ActivityValues = ReturnType<ReturnType<typeof activityForm>['getRawValue']>;

const dayOf = (date: string | null | undefined) => date?.split(' ')[0] ?? '';

/** A stored activity, as the form shows it. */
export const activityValues = (info: InfoItem): ActivityValues => ({
  secondType: info.secondType,
  infoName: info.infoName ?? '',
  sceneInfo: readJson<ActivityScene[]>(info.sceneInfo) ?? null,
  startDate: dayOf(info.startDate),
  endDate: dayOf(info.endDate),
  place: {
    province: info.province ?? '',
    city: info.city ?? '',
    region: info.region ?? '',
    address: info.address ?? '',
  },
  infoBanner: info.infoBanner ?? '',
  companyLogo: info.companyLogo ?? '',
  body: bodyValues(info),
  contact: { name: info.contactName ?? '', tel: info.contactPhone ?? '' },
  canEnrol: Number(info.enrollType) === 1,
  threeType: info.threeType ?? '',
});

/** Before its body is written, as a draft, or for everybody to read. */
export type SaveMode = 'body' | 'sava' | 'send';

/** What is wrong first. A draft needs a kind and a title alone, but its days have to be in order too. */
export function activityProblem(form: ActivityValues, mode: SaveMode): string | undefined {
  const { secondType, infoName, startDate, endDate, place, body, contact } = form;
  const takesPlace = !isArticle(secondType);
  const needed: Parameters<typeof firstFailure> = [
    [takesPlace && !startDate, NO_START],
    [takesPlace && !endDate, NO_END],
    [needsAddress(secondType) && !place.province, '请填写活动地址！'],
    [!hasBody(body), body.ContentType ? '详情内容和链接网页必须填写一个！' : '请填写活动链接！'],
    [hasContact(secondType) && !contact.name, '请填写联系信息！'],
  ];
  return firstFailure(
    [!secondType, '请填写活动类型！'],
    [!infoName.trim(), mode === 'body' ? '请填写活动标题！' : '请填写活动主题！'],
    ...(mode === 'send' ? needed : []),
    [takesPlace && startDate && endDate && startDate > endDate, '开始时间不得晚于结束时间'],
  );
}

/** The form as the platform takes it, with what it leaves of a stored activity. */
export function activityToSend(form: ActivityValues, infoId: string, stored?: InfoItem): ActivityForm {
  const { sceneInfo, place, body, contact, canEnrol, threeType, companyLogo, ...rest } = form;
  const { infoContent = null, infoPicture } = stored ?? {};
  return {
    ...rest,
    ...(isArticle(form.secondType) ? { ...nowhere, startDate: '', endDate: '' } : place),
    ...{ contentList: body.contentList ?? undefined, infoContent, infoPicture: infoPicture ?? '' },
    // The editor has stored it.
    ...(body.hasText && { textContent: null, infoContent: null, infoPicture: null }),
    ...linkToSend(body),
    infoId,
    infoType: stored?.infoType ?? 1,
    threeType: threeType || undefined,
    // Another kind may have had some.
    sceneInfo: sceneInfo?.filter(() => hasSessions(form.secondType)),
    companyLogo: companyLogo || undefined,
    contactName: contact.name || null,
    contactPhone: contact.tel || null,
    enrollType: canEnrol ? 1 : 0,
  };
}
