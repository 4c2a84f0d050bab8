import { inject, Injectable } from '@angular/core';
import { isSet } from './flags';
import { HttpUtil } from './http-util';

const KEPT_FOR = 30 * 60_000;

/** Switches and limits that the platform sets while the client runs. They are kept for half an hour. */
@Injectable({ providedIn: 'root' })
export class ServerConstants {
  private readonly http = inject(HttpUtil);
  private readonly asked = new Map<string, Promise<string | undefined>>();

  /** The value as it stands on the server; undefined when it can't be had. */
  async text(name: string): Promise<string | undefined> {
    const kept = this.kept(name);
    if (kept !== undefined) return kept;
    const asked = this.asked.get(name) ?? this.ask(name).finally(() => this.asked.delete(name));
    this.asked.set(name, asked);
    return asked;
  }

  /** For whoever was refused by a newer value: it is asked for again. */
  forget(...names: string[]): void {
    for (const name of names) sessionStorage.removeItem(`constant-${name}`);
  }

  async number(name: string, fallback = 0): Promise<number> {
    const value = Number((await this.text(name)) || NaN);
    return Number.isNaN(value) ? fallback : value;
  }

  async flag(name: string): Promise<boolean> {
    return isSet(await this.text(name));
  }

  async json<T>(name: string): Promise<T | undefined> {
    try {
      return JSON.parse((await this.text(name)) ?? '') as T;
    } catch {
      return undefined;
    }
  }

  private async ask(constantName: string): Promise<string | undefined> {
    const { success, data } = await this.http.getData('commons/constant/queryconstantdatabyname', { constantName });
    const value = success ? data.constantValue : undefined;
    if (value === undefined || value === null) return undefined;
    const text = typeof value === 'string' ? value : JSON.stringify(value);
    sessionStorage.setItem(`constant-${constantName}`, JSON.stringify({ text, time: Date.now() }));
    return text;
  }

  private kept(name: string): string | undefined {
    const { text, time } = JSON.parse(sessionStorage.getItem(`constant-${name}`) ?? '{}');
    return Date.now() - time < KEPT_FOR ? text : undefined;
  }
}
