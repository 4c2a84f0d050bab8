/*
 * Shows themes page by page and lets the user tick several of them. A change of class or keyword
 * is stored in its signal first and then restarts the list, whose loader reads the signals with
 * each request. The ticked ids live apart from the rows, so they outlast such a restart.
 * Confirming sends ids and names back to themeChoice, which asked for this page and remembers the
 * answer for the next new offer.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { checkmarkCircle, searchOutline } from 'ionicons/icons';
import type { ThemeRow } from '../../../api/product';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { ListEnd } from '../../shared/lists/list-end';
import { DirectivesModule } from '../../shared/media/directives.module';
import { PageHeader } from '../../shared/page-header/page-header';
import { SearchLayer } from '../../shared/search-bar/search-layer';
import { reader } from '../../shared/text/labels';
import { CompanyList } from '../company-list';

const classTypes = [
  { text: '全部', value: '' },
  { text: '女装', value: 1 },
  { text: '童装', value: 3 },
  { text: '男装', value: 2 },
];

const themeStateLabel = reader(
  { 1: '草稿', 2: '待审核', 3: '审核中', 4: '审核不通过', 5: '已发布', 6: '已删除', 7: '已失效' },
  '',
);

/** The themes of the platform, for an offer to be shown among their goods. */
@Component({
  selector: 'app-subject-list',
  imports: [DirectivesModule, IonContent, IonIcon, ListEnd, PageHeader, SearchLayer],
  templateUrl: './subject-list.page.html',
  styleUrl: './subject-list.page.scss',
})
export default class SubjectListPage {
  /** The ids of those that are chosen already, joined by ",". */
  readonly thematicId = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);

  /**
   * A template reaches just the members of its class, so the constants are handed on here.
   */
  protected readonly classTypes = classTypes;
  protected readonly themeStateLabel = themeStateLabel;
  protected readonly classType = signal<string | number>('');
  /** Undefined until the user has searched. */
  protected readonly keyword = signal<string | undefined>(undefined);
  /** In the order in which they were chosen. */
  private readonly subjectHasChoice = linkedSignal(() => (this.thematicId() ?? '').split(',').filter(Boolean));
  /**
   * A set for quick lookups by row; the array stays the source, since a set made from it can't be
   * changed in its stead.
   */
  private readonly ticked = computed(() => new Set(this.subjectHasChoice()));

  /** By their ids, in the order of the list, also of those that another choice of themes has hidden since. */
  private readonly names = new Map<string, string>();

  protected readonly list = new CompanyList<ThemeRow>(20, async (pageNum, pageSize) => {
    // Before the first search themeName is left out, as spreading false adds nothing. A search for
    // an empty text does send it, as "".
    const page = await this.http.getData('product/itemtheme/showthemelist', {
      ...{ classType: this.classType(), specialFlag: 1, pageNum, pageSize },
      ...(this.keyword() !== undefined && { themeName: this.keyword() }),
    });
    // The ids from thematicId are text, so the keys must be text too. Setting an id again keeps
    // its first place in the map.
    if (page.success) for (const { themeId, themeName } of page.data) this.names.set(String(themeId), themeName);
    return page;
  });

  constructor() {
    addIcons({ checkmarkCircle, searchOutline });
  }

  /**
   * Ionic calls this each time the page is entered, not just once, so the rows are loaded anew
   * while the ticks stay.
   */
  ionViewWillEnter(): void {
    this.showAllProduct();
  }

  protected isChoice({ themeId }: ThemeRow): boolean {
    return this.ticked().has(String(themeId));
  }

  protected choiceType(classType: string | number): void {
    this.classType.set(classType);
    this.showAllProduct();
  }

  protected searchItem(keyword: string): void {
    this.keyword.set(keyword);
    this.showAllProduct();
  }

  protected choiceIten(theme: ThemeRow): void {
    const id = String(theme.themeId);
    // An id that is ticked again goes to the end: from 7,9 a tap on 7 leaves 9, and another gives
    // 9,7.
    this.subjectHasChoice.update((ids) =>
      this.isChoice(theme) ? ids.filter((chosen) => chosen !== id) : [...ids, id],
    );
  }

  protected choiceSuppplier(): void {
    // Names follow the order in which they were loaded and ids the order of choice, so the two
    // texts can't be paired by position. An id whose row was never loaded adds no name.
    const named = [...this.names].filter(([id]) => this.ticked().has(id));
    const value = { item: this.subjectHasChoice().join(','), nameText: named.map(([, name]) => name).join(',') };
    // The path has to be the one with which themeChoice asks.
    this.pages.answer('/productManage/subjectListPage', value);
  }

  private showAllProduct(): void {
    this.list.clear();
    void this.list.restart();
  }
}
