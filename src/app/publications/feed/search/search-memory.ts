/** What somebody has searched among publications on this phone, oldest first and each once. */
export class SearchMemory {
  private readonly key: string;

  /** Everybody who signs in has his own, by his phone number. */
  constructor(phone: string) {
    this.key = `homeSearch_${phone}`;
  }

  words(): string[] {
    try {
      const words = JSON.parse(localStorage.getItem(this.key) ?? '[]');
      return Array.isArray(words) ? words : [];
    } catch {
      return [];
    }
  }

  add(word: string): void {
    localStorage.setItem(this.key, JSON.stringify([...new Set([...this.words(), word])]));
  }

  clear(): void {
    localStorage.removeItem(this.key);
  }
}
