import { computed, inject, Injectable, signal } from '@angular/core';
import { EventBus } from '../event-bus';
import { isSet } from '../flags';
import { dropGiven } from '../given-names';
import { Remembered } from '../remembered';
import { SessionSecrets } from './session-secrets';
import type { UserAccess } from '../../../api/user';
import { parse } from './user-access';

const KEY = 'userAccess';
/** When somebody last signed out himself. */
const LEFT = 'lastSignOut';

/** The id of whoever is signed in by now, here or in another tab; empty for a visitor. */
export const signedInId = (): string =>
  (parse(sessionStorage.getItem(KEY)) ?? parse(localStorage.getItem(KEY)))?.userId ?? '';

/** The signed-in user's record. It is stored without the login token and read with it. */
@Injectable({ providedIn: 'root' })
export class SignedInUser {
  private readonly remembered = inject(Remembered);
  private readonly secrets = inject(SessionSecrets);
  private readonly events = inject(EventBus);

  private readonly id = signal(this.get()?.userId ?? '');
  /** The signed-in user's id, for screens that follow who is looking at them; empty for a visitor. */
  readonly viewer = this.id.asReadonly();
  private readonly changes = signal(0);
  /** His record, for screens that follow what becomes of it. */
  readonly record = computed(() => {
    this.changes();
    return this.get();
  });
  /** The last one who was signed in. */
  private last = this.id();
  /** Whose the pages are that are open, and what stands on them: also after his session has ended, until he signs out. */
  owner = this.last;
  private readonly others = signal(false);
  /** Somebody else has signed in, here or in another tab: nothing of this run is for him. */
  readonly isReplaced = this.others.asReadonly();
  private signedOut = localStorage.getItem(LEFT);
  private readonly left = signal(false);
  /** He has signed out in another tab. */
  readonly hasLeft = this.left.asReadonly();
  private isHidden = false;

  constructor() {
    addEventListener('storage', ({ key }) => {
      if (key === KEY) void this.follow();
      if (key === LEFT) this.lookWhetherLeft();
    });
    // Nobody told this tab while it was closed or showed another site.
    addEventListener('pageshow', ({ persisted }) => {
      if (!persisted) return;
      this.lookWhetherLeft();
      void this.follow();
    });
    if (parse(localStorage.getItem(KEY))?.userId !== this.id()) {
      sessionStorage.removeItem(KEY);
      this.last = this.owner = '';
      this.lookAgain();
    }
  }

  /** Another tab of the browser signed somebody in or out. This one may have slept since: what is stored by now counts. */
  private async follow(): Promise<void> {
    sessionStorage.removeItem(KEY);
    this.isHidden = false;
    // The screens that follow need the token that belongs to the record.
    if (localStorage.getItem(KEY)) await this.secrets.load();
    else this.secrets.forget('token');
    this.lookAgain();
    this.recount();
  }

  private recount(): void {
    this.events.publish('MessageNum');
    this.events.publish('getmytruck');
  }

  get isKnown(): boolean {
    return !this.isHidden && !!(sessionStorage.getItem(KEY) || localStorage.getItem(KEY));
  }

  get(): UserAccess | null {
    if (this.isHidden) return null;
    const record = parse(sessionStorage.getItem(KEY)) ?? parse(localStorage.getItem(KEY));
    return record && { ...record, token: this.secrets.get('token') };
  }

  set(record: UserAccess): void {
    // His flag counts once: later records change nothing until he signs out.
    if (record.userId !== this.id() || !localStorage.getItem('showRebate')) {
      localStorage.setItem('showRebate', isSet(record.showRebate) ? '1' : '0');
    }
    this.isHidden = false;
    const stored = { ...record, token: undefined };
    delete stored.token;
    sessionStorage.setItem(KEY, JSON.stringify(stored));
    this.remembered.remember(KEY, stored);
    this.lookAgain();
  }

  clear(): Promise<void> {
    sessionStorage.removeItem(KEY);
    const forgotten = this.remembered.forget(KEY);
    this.lookAgain();
    return forgotten;
  }

  /** This run can't act for him until he signs in. Other tabs and the next start may have his token: there he stays. */
  hide(): void {
    this.isHidden = true;
    this.lookAgain();
    this.recount();
  }

  /** He signs out himself, once his record is cleared: the other tabs hear of it. */
  leave(): void {
    this.owner = '';
    this.signedOut = String(Date.now());
    localStorage.setItem(LEFT, this.signedOut);
  }

  /** He has signed out, and nobody has signed in since: what a storage that hung has kept of him doesn't count. */
  get isGone(): boolean {
    return !!localStorage.getItem(LEFT) && !localStorage.getItem(KEY);
  }

  private lookWhetherLeft(): void {
    if (this.owner && localStorage.getItem(LEFT) !== this.signedOut) this.left.set(true);
  }

  /** For whoever changes what is stored from outside. */
  lookAgain(): void {
    const userId = this.get()?.userId ?? '';
    // Visitors take theirs along when they sign in.
    if (this.id() && userId !== this.id()) dropGiven();
    if (userId && this.last && userId !== this.last) this.others.set(true);
    this.last = userId || this.last;
    this.owner = userId || this.owner;
    this.id.set(userId);
    this.changes.update((count) => count + 1);
  }
}
