import { afterRenderEffect, Component, computed, DestroyRef, ElementRef, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, closeCircle, searchOutline } from 'ionicons/icons';
import type { LogisticsCompany } from '../../../api/after-sale';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { asList } from '../../shared/lists/as-list';
import { LetterIndex } from '../../shared/lists/letter-index';
import { ListEnd } from '../../shared/lists/list-end';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { commonFirms, firmGroups, LETTERS } from './firms';

/** From the last key to the search. */
const SEARCH_AFTER = 1000;
/** The user sees what he has chosen. */
const CLOSE_AFTER = 500;

/** Lets a seller choose who carries his parcel, and hands that to the page that asked for it. */
@Component({
  selector: 'app-logistics-list',
  imports: [IonContent, IonIcon, LetterIndex, ListEnd, PageHeader],
  templateUrl: './logistics-list.page.html',
  styleUrl: './logistics-list.page.scss',
})
export default class LogisticsListPage {
  /** Names the event on which the choice is awaited. */
  readonly callback = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  protected readonly firms = loaded(
    () => 'all',
    // A page size of 0 asks for all of them.
    () => this.http.getData('order/order/querylogisticscompany', { pageNum: 1, pageSize: 0 }),
    () => this.dialogs.showToast('获取物流公司列表失败'),
  );
  protected readonly state = computed(() => asList(this.firms, this.firms.value()));
  protected readonly searchKey = signal('');
  /** What is looked for: the text, once nothing more was typed for a while. */
  protected readonly wanted = signal('');
  protected readonly groups = computed(() => {
    const wanted = this.wanted();
    const found = (this.firms.value() ?? []).filter((firm) => firm.logisticsCompanyName?.includes(wanted));
    return [{ letter: '常用', logistics: commonFirms }, ...firmGroups(found)];
  });
  protected readonly letters = LETTERS;
  /** The letter in view, or the one that was tapped last. */
  protected readonly currentId = signal('');
  private searching?: ReturnType<typeof setTimeout>;

  constructor() {
    addIcons({ add, closeCircle, searchOutline });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.searching));
    afterRenderEffect((onCleanup) => {
      this.groups();
      const observer = this.watchLetters();
      onCleanup(() => observer.disconnect());
    });
  }

  protected onInput({ value }: HTMLInputElement): void {
    this.searchKey.set(value);
    clearTimeout(this.searching);
    this.searching = setTimeout(() => this.wanted.set(value), SEARCH_AFTER);
  }

  protected goToIndex(letter: string): void {
    this.currentId.set(letter);
    this.element.querySelector(`[data-letter=${letter}]`)?.scrollIntoView();
  }

  protected selectLogistics({ logisticsCompanyName, logisticsCompanyNumber, manageId }: LogisticsCompany): void {
    if (!this.callback()) return;
    const firm = { logisticsCompanyName, logisticsCompanyNumber, manageId };
    this.pages.answer('/my-order/logistics-list', firm, CLOSE_AFTER);
  }

  /** Takes a firm that isn't in the list. Nobody can track its parcels. */
  protected async showAddLogistics(): Promise<void> {
    const hint = { placeholder: '手工输入吧（不能跟踪物流信息哦）', cssClass: 'long-hint' };
    await this.dialogs.ask('添加快递', hint, (logisticsCompanyName) =>
      logisticsCompanyName
        ? this.selectLogistics({ logisticsCompanyName, logisticsCompanyNumber: '' })
        : '请输入物流公司名称!',
    );
  }

  /** Notes whose names reach the top of the list. */
  private watchLetters(): IntersectionObserver {
    const observer = new IntersectionObserver(
      (entries) => {
        const entry = entries.find(({ isIntersecting }) => isIntersecting);
        const letter = (entry?.target as HTMLElement | undefined)?.dataset['letter'];
        if (letter) this.currentId.set(LETTERS.includes(letter) ? letter : '');
      },
      { root: this.element.querySelector('ion-content'), rootMargin: '-1px 0px -99% 0px' },
    );
    for (const section of this.element.querySelectorAll('section')) observer.observe(section);
    return observer;
  }
}
