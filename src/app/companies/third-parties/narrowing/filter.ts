import type { Code } from '../../../../api/call';
import type { Place } from '../../../shared/regions/place-field';
import type { RegionRecord } from '../../../shared/regions/region-table';

/** Names to choose from. `chosen` is the place of one of them, or -1 for all. */
export interface Column {
  entries: readonly { name: string }[];
  chosen: number;
}

/** What a list is narrowed by: a heading, and what can be chosen below it. */
export interface Filter {
  readonly heading: string;
  readonly columns: Column[];
  /** Takes an entry of a column, or all of them at -1. True when the list is to be searched by it now. */
  choose(column: number, index: number): boolean;
  clear(): void;
}

export interface Option {
  name: string;
  value: Code;
}

/** One of a few. */
export class OptionFilter implements Filter {
  private chosen: number;

  constructor(
    private readonly title: string,
    private readonly entries: readonly Option[],
    /** Empty for any. It begins in the form in which it is given. */
    public value: Code = '',
  ) {
    this.chosen = entries.findIndex((one) => String(one.value) === String(value));
  }

  get heading(): string {
    return this.entries[this.chosen]?.name ?? this.title;
  }

  get columns(): Column[] {
    return [{ entries: this.entries, chosen: this.chosen }];
  }

  choose(_: number, index: number): boolean {
    this.chosen = index;
    this.value = this.entries[index]?.value ?? '';
    return true;
  }

  clear(): void {
    this.choose(0, -1);
  }
}

/** Province, city and district. A province or a city opens the next column, and only what ends the choice searches. */
export class RegionFilter implements Filter {
  private path: RegionRecord[] = [];

  constructor(private readonly provinces: RegionRecord[]) {}

  get heading(): string {
    // One district has a blank for a name.
    return this.path.findLast(({ name }) => name.trim())?.name ?? '城市';
  }

  get place(): Place {
    const [province = '', city = '', region = ''] = this.path.map(({ name }) => name);
    return { province, city, region };
  }

  get columns(): Column[] {
    return [this.provinces, ...this.path.flatMap(({ children }) => (children ? [children] : []))].map(
      (entries, column) => ({ entries, chosen: entries.indexOf(this.path[column]) }),
    );
  }

  choose(column: number, index: number): boolean {
    const region = this.columns[column].entries[index] as RegionRecord | undefined;
    this.path = [...this.path.slice(0, column), ...(region ? [region] : [])];
    return !region?.children;
  }

  clear(): void {
    this.path = [];
  }
}
