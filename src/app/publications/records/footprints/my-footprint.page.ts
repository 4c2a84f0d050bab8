/*
 * Shows what the user has looked at, goods in one view and publications in the other, each with
 * its own paged list. Goods are narrowed by a window of days and, for today only, by class as
 * well. Changing the window or the class sets its signal and then restarts `goods`, whose loader
 * reads both. Changing the view restarts only the publications, so `begin` has to load the goods
 * whichever view is open.
 */
import { Component, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { GoodsBrowseRecord, InformationBrowseRecord } from '../../../../api/commons';
import { mapped } from '../../../core/api-result';
import type { Option } from '../../../core/constants';
import type { PagePath } from '../../../core/pages';
import { reasonOf } from '../../../core/reason-of';
import { ListEnd } from '../../../shared/lists/list-end';
import { PagedList } from '../../../shared/lists/paged-list';
import { loaded } from '../../../shared/loading/loaded';
import { PageHeader } from '../../../shared/page-header/page-header';
import { ScollSeleteBarComponent } from '../../../shared/widgets/scoll-selete-bar';
import { CartAdder } from '../../../shared/ordering/cart-adder';
import { Tabs } from '../../../shared/widgets/tabs';
import { ClassChoice } from '../goods/class-choice';
import { KeptGoods, type KeptItem } from '../goods/kept-goods';
import { InformationRow } from '../information-row';
import { OwnRecords } from '../own-records';

/** Goods or publications. */
type View = '1' | '2';

/** What the user has looked at: goods of today, a week or a month, and publications. */
@Component({
  selector: 'app-my-footprint',
  imports: [CartAdder, InformationRow, IonContent, KeptGoods, ListEnd, PageHeader, ScollSeleteBarComponent, Tabs],
  templateUrl: './my-footprint.page.html',
  styleUrls: ['../records.scss', './my-footprint.page.scss'],
})
export default class MyFootprintPage extends OwnRecords {
  protected readonly empty = '您还没有任何足迹，快去逛逛吧～';
  protected readonly views: Option<View>[] = [
    { value: '1', text: '商品' },
    { value: '2', text: '信息' },
  ];
  /** By their days. */
  protected readonly windows = [
    { value: 0, text: '今天' },
    { value: 7, text: '近一周' },
    { value: 30, text: '近一月' },
  ];
  protected readonly view = signal<View>('1');
  /**
   * In days, as in `windows`: 0 is today, the only window that has classes.
   */
  protected readonly timeSort = signal(0);
  /**
   * `todayFlag` limits the classes to those of goods seen today, which is why they can't narrow a
   * week or a month.
   */
  private readonly todaysClasses = loaded(
    () => this.http.viewer() || undefined,
    (userId) => this.http.getData('commons/browsehistory/querybrowsehistoryspecialtype', { userId, todayFlag: true }),
  );
  protected readonly classes = new ClassChoice(() =>
    this.todaysClasses.value()?.specialTypeList?.map((one) => [one.specialTypeName, one.specialType]),
  );

  protected readonly goods = new PagedList<GoodsBrowseRecord>(
    10,
    async (pageNum, pageSize) => {
      // Read once, so that the window sent and the decision to send a class agree. With 0 the
      // class goes along, null for all; with 7 or 30 the spread of false adds no key.
      const timeSort = this.timeSort();
      const answer = await this.http.getData('commons/browsehistory/showitembrowsehistory', {
        ...{ userId: this.http.viewer(), pageNum, pageSize, timeSort },
        ...(timeSort === 0 && { specialType: this.classes.value() }),
      });
      if (!answer.success) void this.dialogs.showToast(reasonOf(answer));
      // The rows lie one level deeper than in the answer for publications. A missing list counts
      // as an empty page.
      return mapped(answer, ({ itemList }) => itemList ?? []);
    },
    'empty page',
  );
  protected readonly information = new PagedList<InformationBrowseRecord>(
    9,
    (pageNum, pageSize) =>
      this.http.getData('commons/browsehistory/showinformationbrowsehistory', {
        userId: this.http.viewer(),
        pageNum,
        pageSize,
      }),
    'empty page',
  );

  protected begin(): void {
    // Comes before the goods are restarted, or they would be asked for with the old class. The
    // window of days is kept.
    this.classes.clear();
    this.restart(this.goods);
    // Passing the current view keeps it open, and loads the publications too if they are what is
    // shown.
    this.getUserHistory(this.view());
  }

  /** Publications are read anew on every tap; goods stay as they were. */
  protected getUserHistory(view: View): void {
    this.view.set(view);
    this.scrollToTop();
    if (view === '2') this.restart(this.information);
  }

  protected choose(days: number): void {
    // The chosen class is not cleared. It is merely left out for 7 and 30 days, and narrows the
    // goods again on return to today.
    this.timeSort.set(days);
    this.restart(this.goods);
  }

  protected choiceClassType(name: string): void {
    this.classes.chosen.set(name);
    this.restart(this.goods);
  }

  protected toItem({ itemInfo }: GoodsBrowseRecord): KeptItem {
    // The picture comes from `briefPath` here, whereas a collection keeps it as `picturePath`;
    // both end up in the same `KeptItem`.
    const { productName, briefPath, showPrice, priceMode } = itemInfo;
    return { name: productName, picture: briefPath, price: showPrice, priceMode };
  }

  protected goProductDetail({ dumpParm }: GoodsBrowseRecord): void {
    void this.pages.open('/product/productDetail', { itemId: dumpParm.itemId, backHref: '/infomodule/myFootprint' });
  }

  /** The platform has written down which page it was, and its query. */
  protected goDetailPage({ pageMark, dumpParm }: InformationBrowseRecord): void {
    // The mark is known only at run time, hence the cast. A record without a query opens its page
    // with an empty one.
    void this.pages.openWith(`/infomodule/${pageMark}` as PagePath, dumpParm ?? {});
  }
}
