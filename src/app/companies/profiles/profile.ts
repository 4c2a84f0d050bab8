import type { Followable } from '../../../api/commons';
import type { ChatCounterpart } from '../../shared/messages/open-chat';
import { type Fact, isEmpty, type Section } from '../sections/section';

/** What the public page of a company shows and hands on, whatever the company's type. */
export interface Profile {
  companyId?: string;
  name: string;
  banner?: string | null;
  /** Where the company is, over the banner. */
  place?: string;
  sections: Section[];
  /** As users follow it; by the id that the page was opened with, where none is given. */
  followed: Partial<Followable>;
  /** Whom visitors write to. */
  talk: ChatCounterpart;
  /** What it looks for, in a line under its name where the page is shared. */
  digest: string;
  logo?: string | null;
}

type Text = string | null | undefined;

/** The facts that are known. Some services write "-" for none. */
export const known = (facts: Record<string, Text>): Fact[] =>
  Object.entries(facts).filter(([, value]) => value && value !== '-');

/** The sections that have something in them, and the first one, which always stands there. */
export const filled = (sections: Section[]): Section[] =>
  sections.filter(({ parts }, index) => !index || !parts.every(isEmpty));

/** What a company wrote, as other apps and the list of follows get it. */
export const inOneLine = (text: Text): string => (text ?? '').replace(/\r\n|\r|\n/g, '<br>');
