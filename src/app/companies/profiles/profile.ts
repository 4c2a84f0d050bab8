import type { Followable } from '../../../api/commons';
import type { ChatCounterpart } from '../../shared/messages/open-chat';

/** A name over what it stands for. Without a value it heads those that follow. */
export interface Fact {
  label: string;
  value?: string;
}

/** A part of what a company tells of itself. */
export interface ProfileSection {
  title: string;
  /** The word beside the title. */
  tag: string;
  /** As the company wrote it, with its own lines. */
  text?: string | null;
  /** A stored picture in its full height. */
  picture?: string | null;
  facts?: Fact[];
  /** Stored pictures beside each other. */
  pictures?: string[];
  film?: { path?: string | null; picture?: string | null };
}

/** What the public page of a company shows and hands on, whatever the company's type. */
export interface Profile {
  companyId?: string;
  name: string;
  banner?: string | null;
  /** Where the company is, over the banner. */
  place?: string;
  sections: ProfileSection[];
  /** As users follow it; by the id that the page was opened with, where none is given. */
  followed: Partial<Followable>;
  /** Whom visitors write to. */
  talk: ChatCounterpart;
  /** What it looks for, in a line under its name where the page is shared. */
  digest: string;
  logo?: string | null;
}

type Text = string | null | undefined;

/** The facts that are known. */
export const known = (facts: Record<string, Text>): Fact[] =>
  Object.entries(facts).flatMap(([label, value]) => (value ? { label, value } : []));

/** The sections that have something in them, and the first one, which always stands there. */
export const filled = (sections: ProfileSection[]): ProfileSection[] =>
  sections.filter(
    ({ text, facts, pictures, film }, index) => !index || text || facts?.length || pictures?.length || film?.path,
  );

/** What a company wrote, as other apps and the list of follows get it. */
export const inOneLine = (text: Text): string => (text ?? '').replace(/\r\n|\r|\n/g, '<br>');
