import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { Code } from '../../../api/call';
import { PageHeader } from '../../shared/page-header/page-header';
import { monthOf } from '../calendar';
import { EarningsList, monthEarnings } from './earnings-list';

const all = { changeType: '' as Code, text: '全部' };
const kinds = [all, { changeType: 3, text: '自购' }, { changeType: 4, text: '社群' }];

/** What has reached the user's account in one of the last three months. */
@Component({
  selector: 'app-month-earning',
  imports: [EarningsList, IonContent, PageHeader],
  template: `
    <app-page-header backTo="/asset/myAsset">
      <div slot="start" class="chips">
        @for (month of months; track month.back) {
          <button [class.on]="month === chosenMonth()" (click)="choiceMonth(month)">{{ month.text }}</button>
        }
      </div>
    </app-page-header>
    <ion-content>
      <div class="chips kinds">
        @for (kind of kinds; track kind.text) {
          <button [class.on]="kind === shownKind()" (click)="choiceType(kind.changeType)">{{ kind.text }}</button>
        }
      </div>
      <app-earnings-list [of]="myList" />
    </ion-content>
  `,
  styleUrl: './tabs.scss',
})
export default class MonthEarningPage {
  /** The kind to begin with; all of them without it. */
  readonly type = input<string>();

  protected readonly months = [0, 1, 2].map((back) => {
    const { start, number } = monthOf(new Date(), back);
    return { back, start, text: back ? `${number}月份收益` : '本月收益' };
  });
  protected readonly chosenMonth = signal(this.months[0]);
  protected readonly kinds = kinds;
  private readonly changeType = linkedSignal<Code | undefined>(() => this.type());
  protected readonly shownKind = computed(
    () => kinds.find(({ changeType }) => String(changeType) === String(this.changeType())) ?? all,
  );
  protected readonly myList = monthEarnings(() => ({
    startDate: this.chosenMonth().start,
    changeType: this.changeType(),
  }));

  protected choiceMonth(month: (typeof this.months)[number]): void {
    if (month === this.chosenMonth()) this.askAgain();
    this.chosenMonth.set(month);
    this.changeType.set(this.shownKind().changeType);
  }

  protected choiceType(changeType: Code): void {
    if (changeType === this.changeType()) this.askAgain();
    this.changeType.set(changeType);
  }

  private askAgain(): void {
    if (!this.myList.loading()) void this.myList.reload();
  }
}
