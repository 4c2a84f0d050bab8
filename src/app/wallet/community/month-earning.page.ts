/*
 * Shows the earnings of one of three months, all of them or of one kind. The month and the kind
 * are signals that `myList` reads, so a change of either fetches by itself. A tap on the tab
 * already chosen changes neither, and for that case the two handlers call `askAgain`.
 */
import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { Code } from '../../../api/call';
import type { Option } from '../../core/constants';
import { PageHeader } from '../../shared/page-header/page-header';
import { Tabs } from '../../shared/widgets/tabs';
import { monthOf } from '../calendar';
import { EarningsList, monthEarnings } from './earnings-list';

const ALL = '';
/** By the kind of their changes to the account. */
const kinds: Option<Code>[] = [
  { value: ALL, text: '全部' },
  { value: 3, text: '自购' },
  { value: 4, text: '社群' },
];

/** What has reached the user's account in one of the last three months. */
@Component({
  selector: 'app-month-earning',
  imports: [EarningsList, IonContent, PageHeader, Tabs],
  template: `
    <app-page-header backTo="/asset/myAsset">
      <app-tabs slot="start" [tabs]="months" [chosen]="chosenMonth()" (choose)="choiceMonth($event)" />
    </app-page-header>
    <ion-content>
      <app-tabs [tabs]="kinds" [chosen]="shownKind()" (choose)="choiceType($event)" />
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
    return { value: start, text: back ? `${number}月份收益` : '本月收益' };
  });
  protected readonly chosenMonth = signal(this.months[0].value);
  protected readonly kinds = kinds;
  /**
   * Starts as the input and starts over when the input changes, yet the tabs can write to it in
   * between.
   */
  private readonly changeType = linkedSignal<Code | undefined>(() => this.type());
  protected readonly shownKind = computed(
    () => kinds.find(({ value }) => String(value) === String(this.changeType()))?.value ?? ALL,
  );
  protected readonly myList = monthEarnings(() => ({
    startDate: this.chosenMonth(),
    changeType: this.changeType(),
  }));

  protected choiceMonth(month: string): void {
    if (month === this.chosenMonth()) this.askAgain();
    this.chosenMonth.set(month);
    // Brings the request in line with the highlighted tab: "3" becomes 3, and a missing or unknown
    // kind becomes ''.
    this.changeType.set(this.shownKind());
  }

  protected choiceType(changeType: Code): void {
    // A strict comparison: after a start with "3", a tap on 自购 brings the number 3 and isn't a
    // repeat. Setting it changes the signal, and that loads the list.
    if (changeType === this.changeType()) this.askAgain();
    this.changeType.set(changeType);
  }

  private askAgain(): void {
    // A load under way will bring the same list, so a second one isn't started.
    if (!this.myList.loading()) void this.myList.reload();
  }
}
