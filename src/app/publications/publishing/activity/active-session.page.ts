/*
 * Edits a list of sessions in memory and hands it on through pages.tell. addMore and edit fill one
 * shared form and set editIndex, which also decides whether the editor is open; keep writes the
 * form back at that place. The list is replaced by a new array on each change, never altered in
 * place, so comparing identities shows whether it was touched. handOn settles the open session
 * first and then numbers them all.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import type { ActivityScene } from '../../../../api/infomanage';
import { Dialogs } from '../../../core/dialogs';
import { handedOver } from '../../../core/handed-over';
import { OneAtATime } from '../../../core/one-at-a-time';
import { holdsInput, unsavedQuestion } from '../../../core/unsaved-input';
import { Pages } from '../../../core/pages';
import { DateField } from '../../../shared/forms/date-field';
import { field } from '../../../shared/forms/field';
import { Forms } from '../../../shared/forms/forms';
import { PageHeader } from '../../../shared/page-header/page-header';
import { formatStrDate } from '../../../shared/text/dates';
import { firstFailure } from '../frame/checks';

/**
 * The milliseconds of 24 hours: 24 * 60 * 60 * 1000.
 */
const DAY = 86_400_000;
/**
 * One shared array instead of a fresh [] each time: without a list handed over, the identity check
 * in the constructor would otherwise see a change where there is none.
 */
const NONE: ActivityScene[] = [];
const inDays = (days: number) => formatStrDate(Date.now() + days * DAY, 'YYYY-MM-DD HH:mm');

/** The sessions of an activity: their list, and over it the one that is being written. */
@Component({
  selector: 'app-active-session',
  imports: [DateField, IonContent, PageHeader, Forms],
  templateUrl: './active-session.page.html',
  styleUrl: './active-session.page.scss',
})
export default class ActiveSessionPage {
  /** The sessions that there are. */
  readonly list = input(undefined, { transform: handedOver<ActivityScene[]> });

  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly asking = new OneAtATime();

  /**
   * Can be written to, but starts over from the input when that changes, which drops the edits
   * made so far.
   */
  protected readonly sessionList = linkedSignal(() => this.list() ?? NONE);
  protected readonly session_form = new FormGroup({
    scene_desc: field(''),
    scene_add: field(''),
    startDate: field(''),
    endDate: field(''),
  });
  /** The place of the session that is being written: a new one comes after all others. */
  private readonly editIndex = signal<number | undefined>(undefined);
  /**
   * Compared with undefined because 0 is a valid place.
   */
  protected readonly isShowBtn = computed(() => this.editIndex() !== undefined);

  constructor() {
    // A deletion counts as unsaved input too, as toSpliced gives a new array even when the form is
    // untouched.
    holdsInput(
      () => this.sessionList() !== (this.list() ?? NONE) || this.session_form.dirty,
      () => this.handOn(),
    );
  }

  protected addMore(): void {
    // reset also clears dirty, so the suggested dates alone don't count as input. With three
    // sessions the place becomes 3, one past the last.
    this.session_form.reset({ scene_desc: '', scene_add: '', startDate: inDays(1), endDate: inDays(2) });
    this.editIndex.set(this.sessionList().length);
  }

  protected edit(index: number): void {
    // The form has no control for scene_id, so reset passes over it; keep derives the number from
    // the place.
    this.session_form.reset(this.sessionList()[index]);
    this.editIndex.set(index);
  }

  protected delete(index: number): void {
    // The sessions behind it move up and keep their old scene_id until handOn numbers them again.
    this.sessionList.update((sessions) => sessions.toSpliced(index, 1));
  }

  protected async newSession(): Promise<void> {
    const { scene_desc, startDate, endDate } = this.session_form.getRawValue();
    // The first ten characters are the day, and days written year first sort as text in order of
    // time. Start and end on one day pass whatever their hours, and an empty date skips the
    // comparison.
    const problem = firstFailure(
      [!scene_desc.trim(), '请填写标题'],
      [startDate && endDate && startDate.slice(0, 10) > endDate.slice(0, 10), '开始时间不得晚于结束时间'],
    );
    if (problem) return this.dialogs.showToast(problem);
    this.keep();
  }

  protected async backButtonClick(): Promise<void> {
    // Back leaves the page only from the list; with a session open, it closes just that.
    if (!this.isShowBtn()) return this.pages.back();
    if (await this.asking.run(() => this.mayClose())) this.close();
  }

  /** A new session that isn't saved yet goes only when its writer says so. */
  private async mayClose(): Promise<boolean> {
    // With no session open, editIndex is undefined and equals no length, so nothing is asked.
    const isNew = this.editIndex() === this.sessionList().length;
    return !isNew || !this.session_form.dirty || this.dialogs.confirm(unsavedQuestion);
  }

  /** What was changed of a session holds without being saved; a new one is dropped. */
  private close(): void {
    // With three sessions, place 2 is one of them and is kept, while place 3 is new and is
    // dropped.
    if (this.editIndex()! < this.sessionList().length) this.keep();
    this.editIndex.set(undefined);
  }

  /** Whichever way leads on, the form gets the sessions. */
  private async handOn(): Promise<boolean> {
    // False means that the writer stays: the session remains open and nothing is handed on.
    if (!(await this.mayClose())) return false;
    if (this.isShowBtn()) this.close();
    // Numbers run from 1 in list order: once the first of three is deleted, 2 and 3 become 1 and
    // 2. The sessions are copied, so sessionList stays as it is.
    const numbered = this.sessionList().map((session, place) => ({ ...session, scene_id: place + 1 }));
    this.pages.tell('/company-demand-publish/active-session', numbered);
    return true;
  }

  private keep(): void {
    const index = this.editIndex()!;
    const written = { scene_id: index + 1, ...this.session_form.getRawValue() };
    // At a place equal to the length, toSpliced removes nothing and appends, so new and changed
    // sessions take the same way.
    this.sessionList.update((sessions) => sessions.toSpliced(index, 1, written));
    this.editIndex.set(undefined);
  }
}
