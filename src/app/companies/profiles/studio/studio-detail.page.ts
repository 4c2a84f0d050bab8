/*
 * Shows a studio's profile under four tabs and decides what the viewer gets to see of its goods.
 * `studioId` loads the profile, and the two counts take their keys from it. `currentType` holds
 * the open tab; together with the viewer and the company it determines `refusal`, the text that
 * stands in for the goods. Searching and the sale modes lead on to other pages.
 */
import {
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { PriceMode } from '../../../../api/product';
import { mapped } from '../../../core/api-result';
import type { Option } from '../../../core/constants';
import { Dialogs } from '../../../core/dialogs';
import { listOver } from '../../../core/list-over';
import { loaded } from '../../../shared/loading/loaded';
import { NoMsgModule } from '../../../shared/widgets/no-msg';
import { SignInFirst } from '../../../shared/widgets/sign-in-first';
import { Tabs } from '../../../shared/widgets/tabs';
import { ProfilePage, profileParts, type ProfileTraits } from '../profile-page';
import { isStudio, mayBuyFrom, mayLookAt } from './goods-access';
import { KeywordBox } from '../../keyword-box';
import { StudioAllGoods } from './studio-all-goods';
import { StudioNewGoods } from './studio-new-goods';
import { studioProfile } from './studio-profile';

type Tab = 'detail' | 'home' | 'all' | 'active';

/** What a design studio shows to everybody, and its goods to those who may buy them. */
@Component({
  selector: 'studio-detail',
  imports: [KeywordBox, NoMsgModule, profileParts, SignInFirst, StudioAllGoods, StudioNewGoods, Tabs],
  templateUrl: './studio-detail.page.html',
  styleUrl: './studio-detail.page.scss',
})
export default class StudioDetailComponent extends ProfilePage {
  readonly studioId = input('');
  protected readonly id = this.studioId;
  private readonly dialogs = inject(Dialogs);

  protected readonly traits: ProfileTraits = {
    companyType: 2,
    contacts: 'studio',
  };
  protected readonly profile = loaded(this.id, async (studioId) =>
    mapped(await this.http.getData('company/studio/querydesignstudiobystudioid', { studioId }), studioProfile),
  );
  /**
   * The key is undefined until the profile has come, and it is the `studioId` of the answer, not
   * the one of the route.
   */
  protected readonly caredNum = loaded(
    () => this.profile.value()?.studioId,
    (caredId) => this.http.getData('commons/concern/companycaredcount', { caredId }),
  );
  /**
   * The profile serves only as a condition here; the value handed on is the company's id.
   */
  protected readonly specialOrderNum = loaded(
    () => this.profile.value() && this.companyId(),
    (companyId) => this.http.getData('product/item/monopolycount', { companyId }),
  );

  protected readonly tabs: Option<Tab>[] = [
    { value: 'detail', text: '介绍' },
    { value: 'home', text: '新品上市' },
    { value: 'all', text: '全部作品' },
    { value: 'active', text: '活动需求' },
  ];
  protected readonly modes = listOver(PriceMode, {
    HOT_ITEM: '爆款追单',
    EXCLUSIVE_ORDER: '专单',
    GROUP_ORDER: '拼单',
    SPOT_GOODS: '现货',
    BATCH: undefined,
    GROUP_KILL: undefined,
    FLASH_SALE: undefined,
    SPEC_PRICE: undefined,
  }).map(([priceMode, caption]) => ({ priceMode, caption }));
  protected readonly currentType = signal<Tab>('detail');
  /** Of what stands above the tabs. */
  private readonly end = viewChild<ElementRef<HTMLElement>>('end');

  /**
   * Inside the class the bare `isStudio` is still the imported function, while `this.isStudio` is
   * this signal, which a template can reach.
   */
  protected readonly isStudio = computed(() => isStudio(this.viewer()));
  /**
   * Narrower than `mayLookAt` in `refusal`: an approved third party may look at the goods, yet
   * this is false for it.
   */
  protected readonly mayBuy = computed(() => mayBuyFrom(this.companyId(), this.viewer()));
  /** Visitors are asked to sign in for it. */
  protected readonly maySearch = computed(() => !this.viewer() || this.mayBuy());
  /** Why a signed-in viewer sees nothing on the tab. The introduction is for everybody. */
  protected readonly refusal = computed(() => {
    // An empty string means no refusal, and visitors get it too, as they are asked to sign in
    // instead. An approved brand passes `mayLookAt`. A brand not yet approved is told to complete
    // its company's data, and another studio gets one of two texts, depending on the tab.
    const tab = this.currentType();
    if (tab === 'detail' || !this.viewer() || mayLookAt(this.companyId(), this.viewer())) return '';
    if (!this.isStudio()) return '请完善企业信息！';
    return tab === 'active' ? '原创设计不能查看工作室信息' : '原创设计不能查看原创设计信息！';
  });

  constructor() {
    super();
    // Reading `id` is what makes the effect run again when the route brings another studio.
    effect(() => {
      // Another studio on the same page begins with its introduction.
      this.id();
      untracked(() => this.currentType.set('detail'));
    });
  }

  protected choose(tab: Tab): void {
    // Has to come before `refusal` is read: that signal is computed from the open tab, so the
    // toast speaks of the new tab and not of the one just left.
    this.currentType.set(tab);
    this.showTop();
    if (this.refusal()) void this.dialogs.showToast(this.refusal());
  }

  /** Whoever has scrolled sees something new from its top. */
  protected showTop(): void {
    // With 'nearest' nothing moves while the element is in view. Before the view is there, the
    // call is skipped.
    this.end()?.nativeElement.scrollIntoView({ block: 'nearest' });
  }

  protected goToOrderPage(priceMode: PriceMode): void {
    void this.pages.open('/company-info/studio/studio-order-page', { priceMode, companyId: this.companyId() });
  }

  protected goFindProductsPage(): void {
    // A falsy answer ends the method here, before the search page is opened.
    if (!this.http.loginAlert()) return;
    // Travels as a JSON string within the parameters, so the page that opens has to parse it.
    const query = { searchTerm: '', companyId: this.companyId(), pageNum: 1, pageSize: 9, actionType: 'filter' };
    void this.pages.open('/company-info/studio/find-desine-studio', {
      companyType: 2,
      searchType: 'products',
      produts_params: JSON.stringify(query),
      searchStr: 'studio_detail_event',
      searchPage: 7,
    });
  }
}
