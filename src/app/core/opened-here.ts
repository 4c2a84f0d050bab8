import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { SignedInUser } from './session/signed-in-user';

/**
 * Tells pages that the client has opened from those to which an address led: a link, or the way back that one names. The
 * browser keeps the mark beside the address, where nobody else can write, also when it loads the page again.
 */
@Injectable({ providedIn: 'root' })
export class OpenedHere {
  private readonly router = inject(Router);
  private readonly user = inject(SignedInUser);

  /** Goes with each page that the client opens. */
  mark(): { openedBy: string } {
    return { openedBy: this.user.owner };
  }

  /** For a page on its way: whether the client has opened it, for whoever is looking now. */
  isMarked(): boolean {
    const openedBy = this.router.currentNavigation()?.extras.state?.['openedBy'];
    // A visitor's pages are his also once he has signed in.
    return openedBy === '' || openedBy === this.user.owner;
  }
}
