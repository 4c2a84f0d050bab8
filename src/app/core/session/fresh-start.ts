import { effect, inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { dropOthersAtHand } from '../own-storage';
import { within } from '../pause';
import { StorageHelper } from '../storage-helper';
import { UnsavedInput } from '../unsaved-input';
import { SessionSecrets } from './session-secrets';
import { SignedInUser } from './signed-in-user';

/** For what is being written when the client begins anew. */
const LONGEST_WRITE = 2000;

/**
 * Begins the client anew when somebody else has signed in, at the page to which he gets, and at home when the user has
 * signed out in another tab: forms, lists and choices of the last user go with all that was in memory.
 */
@Injectable({ providedIn: 'root' })
export class FreshStart {
  private readonly router = inject(Router);
  private readonly unsaved = inject(UnsavedInput);
  private readonly secrets = inject(SessionSecrets);
  private readonly store = inject(StorageHelper);

  constructor() {
    const { isReplaced, hasLeft } = inject(SignedInUser);
    effect(() => isReplaced() && void this.begin());
    effect(() => hasLeft() && void this.beginAtHome());
  }

  private async begin(): Promise<void> {
    this.unsaved.drop();
    // The sign-in page leads on by itself.
    const arrivals = this.router.events.pipe(filter((event) => event instanceof NavigationEnd));
    while (this.router.url.startsWith('/security')) await firstValueFrom(arrivals);
    // The form that has asked for something here is gone, and the address may say what was typed.
    const { callback, searchTerm } = this.router.parseUrl(this.router.url).queryParams;
    if (callback || searchTerm) return this.beginAtHome();
    await this.written();
    dropOthersAtHand();
    location.reload();
  }

  private async beginAtHome(): Promise<void> {
    this.unsaved.drop();
    await this.written();
    dropOthersAtHand();
    location.replace(document.baseURI);
  }

  /** Safari's databases can hang for the next start when a page goes while it writes. A read ends after the writes before it. */
  private written(): Promise<unknown> {
    return within(LONGEST_WRITE, Promise.allSettled([this.secrets.load(), this.store.getItem('userAccess')]));
  }
}
