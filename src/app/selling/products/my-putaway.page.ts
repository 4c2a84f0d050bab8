/*
 * Shows a filtered and ordered list of the products put up by one buyer, the signed-in viewer.
 * State, order and dates are held on the page; `query` gathers them into one choice and starts the
 * list afresh with it. Choosing a state or an order queries at once, while the dates wait for the
 * next query, whatever sets it off.
 */
import { Component, inject } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import type { Code } from '../../../api/call';
import type { PutawayProduct, PutawayQuery } from '../../../api/selling';
import { HttpUtil } from '../../core/http-util';
import { DateField } from '../../shared/forms/date-field';
import { field } from '../../shared/forms/field';
import { BackToTop } from '../../shared/lists/back-to-top';
import { ListEnd } from '../../shared/lists/list-end';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { addDate, formatDatetime } from '../../shared/text/dates';
import { money } from '../../shared/text/numbers';
import { Tabs } from '../../shared/widgets/tabs';
import { CompanyList } from '../company-list';

/**
 * What the user can choose. The buyer and the paging are left out because the list's loader adds
 * them to each request.
 */
type Choice = Omit<PutawayQuery, 'buyerId' | 'pageNum' | 'pageSize'>;

const DAYS_SHOWN = 30;

/** What one of the platform's own buyers has put up, and how it sells. */
@Component({
  selector: 'app-my-putaway',
  imports: [BackToTop, DateField, IonContent, ListEnd, PageHeader, ReactiveFormsModule, ResizeImgFullDirective, Tabs],
  templateUrl: './my-putaway.page.html',
  styleUrl: './my-putaway.page.scss',
})
export default class MyPutawayPage {
  private readonly http = inject(HttpUtil);
  protected readonly userName = this.http.getUserAccess()?.userName;

  /**
   * An empty value stands for no limit on the state; it is also what the page starts with.
   */
  protected readonly states: { text: string; value: Code }[] = [
    { text: '全部', value: '' },
    { text: '待上架', value: 1 },
    { text: '已上架', value: 2 },
    { text: '已下架', value: 3 },
  ];
  protected readonly orders = [
    { text: '销售排行榜', value: 'pay_amount asc' },
    { text: '价格排行', value: 'purchase_price asc' },
  ] as const;
  protected productState: Code = '';
  protected orderBy: Choice['orderBy'] = 'pay_amount asc';
  /**
   * Worked out once, when the page is created: from `DAYS_SHOWN` days back to that moment. A page
   * that stays open keeps these dates until the user picks others.
   */
  protected readonly dates = new FormGroup({
    start: field(addDate(new Date(), -DAYS_SHOWN)),
    end: field(formatDatetime(new Date())),
  });

  /**
   * The loader takes the choice as an argument and doesn't read the fields above, so a date picked
   * between two pages of the list can't slip into the second one.
   */
  protected readonly products = new CompanyList<PutawayProduct, Choice>(20, (pageNum, pageSize, choice) =>
    this.http.getData('product/product/queryproductanditembycondition', {
      ...{ buyerId: this.http.viewer(), ...choice, pageNum, pageSize },
    }),
  );
  protected readonly money = money;

  constructor() {
    // Has to come after the field initialisers, as `query` reads `dates` and uses `products`.
    this.query();
  }

  protected chooseState(state: Code): void {
    this.productState = state;
    this.query();
  }

  protected chooseOrder(order: Choice['orderBy']): void {
    this.orderBy = order;
    this.query();
  }

  /** The dates hold from here on, not from when they are picked. */
  protected query(): void {
    const { start: createStartDate, end: createEndDate } = this.dates.getRawValue();
    const { productState, orderBy } = this;
    // The rows of the former choice go first, so that they don't stand under the newly chosen
    // state or order.
    this.products.clear();
    void this.products.restart({ productState, createStartDate, createEndDate, orderBy });
  }
}
