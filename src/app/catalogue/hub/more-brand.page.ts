/*
 * Lists one supplier group page by page, with an optional keyword. Every new list goes through
 * restart, which sets the keyword and then asks for the first page with group and keyword
 * together. A change of group, a search and the forgetting of a keyword also empty the old rows
 * first and scroll up; a pull to refresh does not.
 */
import { Component, computed, effect, inject, input, signal, untracked, viewChild } from '@angular/core';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { addIcons } from 'ionicons';
import { searchOutline } from 'ionicons/icons';
import type { Supplier } from '../../../api/product';
import { Pages } from '../../core/pages';
import { BackToTop } from '../../shared/lists/back-to-top';
import { ListEnd } from '../../shared/lists/list-end';
import { PagedList } from '../../shared/lists/paged-list';
import { PageHeader } from '../../shared/page-header/page-header';
import { FoundTerm } from '../../shared/search-bar/found-term';
import { SupplierCards } from './supplier-cards';
import { askKeyword, groupReader, SUPPLIER_GROUPS, type SupplierGroup } from './supplier-groups';

/** All suppliers of one group. */
@Component({
  selector: 'app-more-brand',
  imports: [
    BackToTop,
    FoundTerm,
    IonContent,
    IonIcon,
    IonRefresher,
    IonRefresherContent,
    ListEnd,
    PageHeader,
    SupplierCards,
  ],
  template: `
    <app-page-header [title]="group().title" backTo="/">
      <button slot="end" type="button" aria-label="搜索" (click)="goSearchPage()">
        <ion-icon name="search-outline" />
      </button>
    </app-page-header>

    <ion-content>
      <ion-refresher slot="fixed" (ionRefresh)="doRefresh($event)"><ion-refresher-content /></ion-refresher>
      <div class="brands">
        <app-found-term [keyword]="keyWord()" (forget)="search('')" />
        <app-supplier-cards [suppliers]="suppliers.rows" [look]="group().cards" />
        <app-list-end [list]="suppliers" empty="没有查询到信息" end="没有更多" (next)="suppliers.next()" />
      </div>
      <app-back-to-top slot="fixed" />
    </ion-content>
  `,
  styleUrl: './brands.scss',
})
export default class MoreBrandPage {
  readonly showType = input<string>();

  private readonly pages = inject(Pages);
  private readonly read = groupReader();
  private readonly content = viewChild(IonContent);

  /**
   * An absent or unknown showType falls back to the first group, so there is always a title and a
   * look to draw.
   */
  protected readonly group = computed(
    () => SUPPLIER_GROUPS.find(({ showType }) => showType === this.showType()) ?? SUPPLIER_GROUPS[0],
  );
  protected readonly keyWord = signal('');
  protected readonly suppliers = new PagedList<Supplier, { group: SupplierGroup; keyword: string }>(
    10,
    (pageNum, _, { group, keyword }) => this.read(group, pageNum, keyword),
    'empty page',
  );

  constructor() {
    addIcons({ searchOutline });
    // Runs at the start and whenever the group changes. Reading the group outside untracked is
    // what ties the effect to it. The search reads and sets the keyword too; if that were tracked,
    // each keyword the user enters would run the effect again and be wiped at once.
    effect(() => {
      this.group();
      untracked(() => this.search(''));
    });
  }

  protected async goSearchPage(): Promise<void> {
    this.search(await askKeyword(this.pages));
  }

  /**
   * An empty keyword lists the whole group. The old rows go first, so those of another group or
   * keyword don't stand under the new heading while the answer is awaited.
   */
  protected search(keyword: string): void {
    this.suppliers.clear();
    void this.restart(keyword);
    void this.content()?.scrollToTop();
  }

  protected async doRefresh({ target }: RefresherCustomEvent): Promise<void> {
    // A refresh drops the keyword, and is awaited so that the refresher closes only when the list
    // has restarted.
    await this.restart('');
    void target.complete();
  }

  private async restart(keyword: string): Promise<void> {
    // Must come before the request below, which reads the trimmed keyword back from the signal.
    this.keyWord.set(keyword.trim());
    await this.suppliers.restart({ group: this.group(), keyword: this.keyWord() });
  }
}
