import { FormGroup } from '@angular/forms';
import type { Code } from '../../../../api/call';
import type { InfoItem } from '../../../../api/infomanage';
import type { DemandForm, InvitedObject } from '../../../../api/publishing';
import { field } from '../../../shared/forms/field';
import { bodyForm, bodyValues, hasBody, linkToSend } from '../frame/body-rows';
import { firstFailure } from '../frame/checks';
import { needsInvite, soughtType } from './demand-kinds';

/** What the user fills in. */
const fields = () => ({
  secondType: field<Code>(''),
  infoName: field(''),
  infoBanner: field(''),
  body: bodyForm(),
  contact: field({ name: '', tel: '' }),
  invite: field<InvitedObject | null>(null),
});

export const demandForm = (): FormGroup<ReturnType<typeof fields>> => new FormGroup(fields());

export type DemandValues = ReturnType<ReturnType<typeof demandForm>['getRawValue']>;

/** Criteria as the platform hands them out, in the form in which it takes them. */
function invitedObject({ infoInvite }: InfoItem): InvitedObject | null {
  if (!infoInvite) return null;
  const { goodsClass, goodsClassValue, ...rest } = infoInvite;
  return { ...rest, goodsClass: goodsClassValue, goodsClassValue, goodsClassArr: goodsClass };
}

/** A stored demand, as the form shows it. */
export const demandValues = (info: InfoItem): DemandValues => ({
  secondType: info.secondType,
  infoName: info.infoName ?? '',
  infoBanner: info.infoBanner ?? '',
  body: bodyValues(info, !!(info.infoContent || info.infoPicture)),
  contact: { name: info.contactName ?? '', tel: info.contactPhone ?? '' },
  invite: invitedObject(info),
});

/** Whether something was said about the partners. */
export function hasInvite(invite: InvitedObject | null): boolean {
  const { goodsClass, ageRange, style, hotPrice, coldPrice } = invite ?? {};
  return [goodsClass, ageRange, style, hotPrice, coldPrice].some((value) => !!value && value !== '-');
}

/** What is wrong first. A draft needs a kind and a title alone. */
export function demandProblem(form: DemandValues, isDraft: boolean, companyType?: Code): string | undefined {
  const { secondType, infoName, body, contact, invite } = form;
  const needed: Parameters<typeof firstFailure> = [
    [!hasBody(body), '详情内容和链接网页必须填写一个！'],
    [!contact.tel, '请填写联系信息！'],
    [needsInvite(secondType, companyType) && !invite, '请填写意向对象！'],
  ];
  return firstFailure(
    [!secondType, '请填写需求类型！'],
    [!infoName.trim(), '请填写需求标题！'],
    ...(isDraft ? [] : needed),
  );
}

/** The form as the platform takes it. A stored demand goes back with all that it has. */
export function demandToSend(form: DemandValues, infoId: string, stored?: InfoItem): DemandForm {
  const { body, contact, invite, ...rest } = form;
  return {
    infoPicture: '',
    ...stored,
    ...rest,
    infoId: infoId || undefined,
    infoType: stored?.infoType ?? 2,
    // The editor stores the text, and may have done so since the demand was loaded.
    ...{ textContent: null, contentList: body.contentList },
    ...(body.isRewritten && { infoContent: null, infoPicture: null }),
    ...linkToSend(body),
    contactName: contact.name,
    contactPhone: contact.tel,
    // The kind may have changed since the criteria were written.
    inviteCompanyList: invite ? [{ ...invite, inviteCompanyType: soughtType(form.secondType) }] : [],
  };
}
