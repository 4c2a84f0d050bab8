/** What one user searched among one kind of companies, oldest first and with repeats. */
export class KeywordHistory {
  constructor(private readonly key: string) {}

  terms(): string[] {
    try {
      const { keyWord } = JSON.parse(localStorage.getItem(this.key) ?? '{}');
      return Array.isArray(keyWord) ? keyWord : [];
    } catch {
      return [];
    }
  }

  add(term: string): void {
    localStorage.setItem(this.key, JSON.stringify({ keyWord: [...this.terms(), term] }));
  }

  clear(): void {
    localStorage.removeItem(this.key);
  }
}
