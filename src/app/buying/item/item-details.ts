/*
 * Shows what belongs to an item below its offer, and opens what leads on from there: theme pages,
 * the sheet of parameters, the comment list and enlarged pictures. The item's id drives the loads
 * of themes, configuration and evaluations. The evaluations depend on the configuration, which has
 * a flag that decides whether they are shown. With OnPush, a change has to come through an input
 * or a signal to be sure of reaching the screen.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { SupplierDisplay } from '../../../api/selling';
import type { ThemeLink } from '../../../api/product';
import { mapped } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { isSet } from '../../core/flags';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { CommonUtil } from '../../shared/common-util';
import { EvaluationCard } from '../../shared/goods/comment-lists/evaluation-card';
import type { PreparedItem } from '../../shared/goods/prepared-item';
import { specSummary } from '../../shared/goods/spec-grid';
import { loaded } from '../../shared/loading/loaded';
import { OssSignDirective } from '../../shared/media/oss-sign.directive';
import { factsSheet } from './facts-sheet';
import { parameters } from './item-texts';
import { StudioCard } from './studio-card';
import { SupplierCard } from './supplier-card';
import { ThemeBanners } from './theme-banners';

/**
 * Only a sample for this page; the number of all evaluations is taken from the answer's total.
 */
const SHOWN_EVALUATIONS = 2;

/** What an item's page tells below the offer: who sells it, what goes with it, what it is and what buyers say. */
@Component({
  selector: 'app-item-details',
  imports: [EvaluationCard, IonIcon, OssSignDirective, StudioCard, SupplierCard, ThemeBanners],
  templateUrl: './item-details.html',
  styleUrl: './item-details.scss',
  // The countdown above draws the page anew every second.
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ItemDetails {
  readonly item = input.required<PreparedItem>();
  /** Colours and sizes were tapped: the buyer wants to choose. */
  readonly choose = output<void>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly common = inject(CommonUtil);
  private readonly pages = inject(Pages);

  protected readonly SupplierDisplay = SupplierDisplay;
  protected readonly isSet = isSet;
  protected readonly seller = computed(() => Number(this.item().supplierDisplay));
  protected readonly specs = computed(() => specSummary(this.item()));
  /**
   * A signal of its own, so that a new item object with the same id doesn't set off the loads
   * again.
   */
  private readonly itemId = computed(() => this.item().itemId);

  private readonly matching = loaded(this.itemId, (itemId) =>
    this.http.getData('product/itemtheme/querymatchthemelist', { itemId, pageNum: 1, pageSize: 40 }),
  );
  /**
   * Checks that the key is there, not that it has a value: a row with an empty banner stays, one
   * without the key goes. Before the answer comes the list is empty.
   */
  protected readonly themelist = computed(() => this.matching.value()?.filter((row) => 'themeBanner' in row) ?? []);

  /**
   * The id isn't sent; it only makes the configuration be asked for again with another item.
   */
  private readonly config = loaded(this.itemId, () => this.http.getData('product/spottradeditem/apphomeitems'));
  /**
   * Both must hold: the platform's flag is set, and the item's `platformCompanyFlag` is not.
   */
  private readonly isShowComment = computed(
    () => isSet(this.config.value()?.appHomeConstant?.itemEvaluationFlag) && !isSet(this.item().platformCompanyFlag),
  );
  /**
   * Yields undefined instead of an id as long as evaluations aren't to be shown. Once the
   * configuration allows them the id appears, and the query follows.
   */
  protected readonly evaluations = loaded(
    () => (this.isShowComment() ? this.itemId() : undefined),
    async (itemId) => {
      const page = { itemId, pageNum: 1, pageSize: SHOWN_EVALUATIONS };
      const answer = await this.http.getData('order/addition/queryitemevaluationarray', page);
      // With a total of 37 and two rows the number is 37; without a total it is the count of rows,
      // here 2.
      return mapped(answer, (commentList) => ({ commentList, commentNum: answer.total ?? commentList.length }));
    },
  );

  constructor() {
    addIcons({ chevronForward });
  }

  protected toSubjectDetail({ themeId }: ThemeLink): void {
    void this.pages.open('/product/subjectDetailPage', { themeId, from: 'other' });
  }

  protected toThemeDetail({ themeId, themeBanner }: ThemeLink): void {
    void this.pages.open('/product/themeDetail', { themeId, themeBanner });
  }

  protected showALL(): void {
    void this.dialogs.modal(factsSheet('参数', parameters(this.item())));
  }

  protected async toCommentList(): Promise<void> {
    // The list's code is fetched only when somebody taps. If it doesn't arrive, no modal is
    // opened.
    const part = await this.common.arrival(() => import('../../shared/goods/comment-lists/comment-lists.page'));
    if (!part) return;
    const componentProps = { itemId: this.itemId() };
    await this.dialogs.modal({ component: part.default, componentProps, cssClass: 'my-custom-class' });
  }

  /**
   * The selector is put below this component's tag, so that pictures elsewhere on the page don't
   * match. The cast checks nothing: the template must pass the target of an image.
   */
  protected enlarge(selector: string, picture: EventTarget | null): void {
    void this.common.photoSwipe(`app-item-details ${selector}`, picture as HTMLImageElement);
  }
}
