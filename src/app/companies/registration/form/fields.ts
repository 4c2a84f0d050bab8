import type { FormControl } from '@angular/forms';
import type { CompanyInfo, GoodsClassNames, SavedFields } from '../../../../api/company';
import { field } from '../../../shared/forms/field';
import { classLine } from '../../company-texts';
import { type Classes, type Contacts, noClasses, nobody, nowhere } from '../rows/ways';
import type { PickedAddress } from '../../../core/picked';

// What registrations of several types have alike.

/** A name that is typed. Only a stored one can be too long. */
export const nameField = (problem: string, longest = 40): FormControl<string> =>
  field('', problem, (name) => !!name.trim() && name.length <= longest);

export const placeField = (problem: string): FormControl<PickedAddress> =>
  field(nowhere, problem, ({ address }) => !!address);

export const classesField = (): FormControl<Classes> => field(noClasses, '请先选择经营品类', ({ names }) => !!names);

export const contactsField = (): FormControl<Contacts> =>
  field(nobody, '请先填写联系信息', ({ deptContactList }) => deptContactList.length > 0);

interface Values {
  place: PickedAddress;
  contacts: Contacts;
  goodsClass?: Classes;
  [name: string]: unknown;
}

/** What the fields of a form hold, as it is saved. */
export function savedFields({ place, contacts, goodsClass, ...others }: Values): SavedFields {
  const { deptContactList: deptContactJson, ...numbers } = contacts;
  return { ...others, ...place, ...(goodsClass && { goodsClass: goodsClass.values }), deptContactJson, ...numbers };
}

/** Fields of which nothing is saved here: they keep what they have. */
export const unchanged = (...names: string[]): Record<string, null> =>
  Object.fromEntries(names.map((name) => [name, null]));

/** Fields that the platform wants to be there and empty. */
export const emptied = (...names: string[]): Record<string, ''> => Object.fromEntries(names.map((name) => [name, '']));

type Stored = Partial<CompanyInfo> & { goodsClass?: GoodsClassNames; [name: string]: unknown };

/** Some services write "-" for none. */
const textOf = (value: unknown): string => (value === '-' ? '' : String(value ?? ''));

/** What the fields of a form take over from a stored registration. */
export function storedFields(names: string[], info: Stored): Record<string, unknown> {
  const textsOf = <Name extends string>(...names: Name[]) =>
    Object.fromEntries(names.map((name) => [name, textOf(info[name])])) as Record<Name, string>;
  return {
    ...textsOf(...names),
    place: textsOf('province', 'city', 'region', 'address', 'coordinate'),
    contacts: { deptContactList: info.deptContactList || [], ...textsOf('tel', 'telTwo', 'weixinPath') },
    goodsClass: { names: classLine(info.goodsClass, ' '), values: null },
  };
}
