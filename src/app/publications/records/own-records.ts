import { computed, Directive, effect, inject, untracked, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { RightCode } from '../../../api/user';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { hasRight } from '../../core/session/user-access';
import type { PagedList } from '../../shared/lists/paged-list';

/** What the pages of a user's own records have in common: whoever signs in while one is open sees his own. */
@Directive()
export abstract class OwnRecords {
  protected readonly http = inject(HttpUtil);
  protected readonly pages = inject(Pages);
  protected readonly dialogs = inject(Dialogs);
  private readonly content = viewChild(IonContent);
  /** Whether the user also sees the records of his whole company. */
  protected readonly maySeeAll = computed(
    () => !!this.http.viewer() && hasRight(this.http.getUserAccess(), RightCode.INNER_USERS),
  );

  constructor() {
    effect(() => {
      this.http.viewer();
      untracked(() => this.begin());
    });
  }

  /** Shows the records of whoever is signed in now. */
  protected abstract begin(): void;

  protected scrollToTop(): void {
    void this.content()?.scrollToTop();
  }

  /** For another tab, filter or user. A visitor has no records. */
  protected restart(list: Pick<PagedList<unknown>, 'clear' | 'restart' | 'ended'>): void {
    list.clear();
    this.scrollToTop();
    if (this.http.viewer()) void list.restart();
    else list.ended = true;
  }
}
