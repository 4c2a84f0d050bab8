/*
 * Loads the first page of two supplier groups side by side, both driven by one keyword signal:
 * setting it makes both load anew. Each answer also tells whether its group has more to show than
 * fits here, which is remembered for the link to the full list. Loading and emptiness are judged
 * over both groups together.
 */
import { Component, inject, signal } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { addIcons } from 'ionicons';
import { chevronForward, searchOutline } from 'ionicons/icons';
import { Pages } from '../../core/pages';
import { BackToTop } from '../../shared/lists/back-to-top';
import { LoadState } from '../../shared/loading/load-state';
import { loaded, together } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { FoundTerm } from '../../shared/search-bar/found-term';
import { NoMsgModule } from '../../shared/widgets/no-msg';
import { SupplierCards } from './supplier-cards';
import { askKeyword, groupReader, SUPPLIER_GROUPS, type SupplierGroup } from './supplier-groups';

/** The brand hall: the first suppliers of the two upper levels. */
@Component({
  selector: 'app-great-brand',
  imports: [
    BackToTop,
    FoundTerm,
    IonContent,
    IonIcon,
    IonRefresher,
    IonRefresherContent,
    LoadState,
    NoMsgModule,
    PageHeader,
    SupplierCards,
  ],
  templateUrl: './great-brand.page.html',
  styleUrl: './brands.scss',
})
export default class GreatBrandPage {
  private readonly pages = inject(Pages);
  /**
   * Made in a field because groupReader injects its services, which works only while the page is
   * being constructed.
   */
  private readonly read = groupReader();

  protected readonly keyWord = signal('');
  /** The groups with more suppliers than are shown here, also while a keyword narrows them. */
  protected readonly withMore = new Set<SupplierGroup>();
  /** The second is asked for first. */
  protected readonly groups = [SUPPLIER_GROUPS[1], SUPPLIER_GROUPS[0]]
    .map((group) => ({
      group,
      suppliers: loaded(this.keyWord, async (keyword) => {
        const answer = await this.read(group, 1, keyword);
        // Noted before the answer is handed on, so the set, which is no signal, is already right
        // when the new suppliers are drawn. A total of 25 against a page size of 20 adds the
        // group; a missing total counts as 0. Nothing is ever taken out.
        if ((answer.total ?? 0) > group.pageSize) this.withMore.add(group);
        return answer;
      }),
    }))
    .reverse();
  protected readonly state = together(this.groups[0].suppliers, this.groups[1].suppliers);

  constructor() {
    addIcons({ chevronForward, searchOutline });
  }

  protected get isEmpty(): boolean {
    // A group without an answer yet has the value undefined, not a length of 0, so the page isn't
    // called empty while it loads.
    return this.groups.every(({ suppliers }) => suppliers.value()?.length === 0);
  }

  protected async goSearchPage(): Promise<void> {
    // Trimmed here, so a keyword of spaces only means no keyword. An unchanged keyword leaves the
    // signal, and thus the lists, as they are.
    this.keyWord.set((await askKeyword(this.pages)).trim());
  }

  protected goMore({ showType }: SupplierGroup): void {
    void this.pages.open('/spot-goods-second-page/more-brand', { showType });
  }

  /**
   * Clearing a keyword already makes both groups load, so reload is called only where there is
   * none. The groups are copied before they are reversed, since reverse works in place and would
   * swap them on the screen.
   */
  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    // Without the keyword they load by themselves.
    if (this.keyWord()) this.keyWord.set('');
    else await Promise.all([...this.groups].reverse().map(({ suppliers }) => suppliers.reload()));
    void target.complete();
  }
}
