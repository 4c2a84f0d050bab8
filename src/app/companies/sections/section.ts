/** A name and what it stands for. */
export type Fact = [label: string, value: string | number | null | undefined];

/** A picture in its own proportions, as wide as the page; a logo or a code is small. */
export interface Picture {
  /** Stored path. */
  path: string | null | undefined;
  alt?: string;
  isSmall?: true;
}

/** What stands together in a section, in the order in which it is seen. */
export interface Part {
  heading?: string;
  /** As the company wrote it, with its own lines. */
  text?: string | null;
  /** The same as markup, cleaned. */
  markup?: string;
  facts?: Fact[];
  pictures?: Picture[];
  /** Stored pictures beside each other. */
  slides?: string[];
  /** Stored paths of a film and of the picture that it lies under. */
  film?: { path?: string | null; picture?: string | null };
}

/** What a company tells of itself under one title. */
export interface Section {
  title: string;
  /** The word beside the title. */
  tag: string;
  /** At the end of the title's line. */
  marks?: string[];
  parts: Part[];
}

export const isEmpty = ({ heading, text, markup, facts, pictures, slides, film }: Part): boolean =>
  !heading &&
  !text &&
  !markup &&
  !facts?.length &&
  !pictures?.some(({ path }) => path) &&
  !slides?.length &&
  !film?.path;
