import { keptByName } from '../../core/own-storage';
import type { StorageHelper } from '../../core/storage-helper';

/** What one user has searched in one place, oldest first and with repeats. */
export interface KeywordHistory {
  terms(): Promise<string[]>;
  add(term: string): Promise<void>;
  clear(): Promise<void>;
}

/** Among one kind of companies. The key names the user. */
export class CompanyHistory implements KeywordHistory {
  constructor(private readonly key: string) {}

  async terms(): Promise<string[]> {
    try {
      const { keyWord } = JSON.parse(keptByName.read(this.key) ?? '{}');
      return Array.isArray(keyWord) ? keyWord : [];
    } catch {
      return [];
    }
  }

  async add(term: string): Promise<void> {
    keptByName.write(this.key, JSON.stringify({ keyWord: [...(await this.terms()), term] }));
  }

  async clear(): Promise<void> {
    keptByName.remove(this.key);
  }
}

/** In a list that names its history itself. */
export class ListHistory implements KeywordHistory {
  constructor(
    private readonly storage: StorageHelper,
    private readonly key: string,
  ) {}

  async terms(): Promise<string[]> {
    const terms = await this.storage.getItem<string[]>(this.key).catch(() => []);
    return Array.isArray(terms) ? terms : [];
  }

  async add(term: string): Promise<void> {
    await this.keep([...(await this.terms()), term]);
  }

  clear(): Promise<void> {
    return this.keep([]);
  }

  /** Where the phone keeps nothing, one can search all the same. */
  private async keep(terms: string[]): Promise<void> {
    await this.storage.setItem(this.key, terms).catch(() => undefined);
  }
}
