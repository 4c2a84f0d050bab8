import { inject, Injectable } from '@angular/core';
import { Dialogs } from '../dialogs';
import { OneAtATime } from '../one-at-a-time';
import { UNREACHABLE } from '../reason-of';

/** The client's first script carries a name of its own in each deployment. */
const MAIN = /\bmain-[\w-]+\.js\b/;
/** Whoever taps waits no longer (in ms) to learn why nothing happens. */
const PATIENCE = 2000;

/**
 * Tells the user why a part of the client didn't arrive. Mostly the line is lost. Where the platform has a newer client
 * by now, the scripts of this one are gone for good: he may open it anew, and nothing that he has typed goes unasked.
 */
@Injectable({ providedIn: 'root' })
export class MissingPart {
  private readonly dialogs = inject(Dialogs);
  private readonly telling = new OneAtATime();

  async explain(): Promise<void> {
    await this.telling.run(async () => {
      if (!(await hasSuccessor().catch(() => false))) return this.dialogs.showToast(UNREACHABLE);
      const message = '客户端已更新，请保存后重新打开';
      if (await this.dialogs.confirm({ message, short: true, ok: '重新打开' })) location.reload();
    });
  }
}

/** During a deployment the start page may name a script that isn't there yet: servers answer with that page again. */
async function hasSuccessor(): Promise<boolean> {
  const anew: RequestInit = { cache: 'no-store', signal: AbortSignal.timeout(PATIENCE) };
  const startPage = await (await fetch('/', anew)).text();
  const [latest] = MAIN.exec(startPage) ?? [];
  if (!latest || [...document.scripts].some(({ src }) => src.endsWith(latest))) return false;
  const { headers } = await fetch(`/${latest}`, { ...anew, method: 'HEAD' });
  return !!headers.get('content-type')?.includes('javascript');
}
