/*
 * Collects goods classes by tapping and hands them over as joined names and values. The page holds
 * two states of its own: the first-level class tapped last, and the chosen rows, each with its
 * chosen subclasses. Changes to the rows go through withClass and withoutClass, which return
 * arrays instead of altering the old one, so the signal can notice a change.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import type { GoodsClass } from '../../../api/commons';
import { Dialogs } from '../../core/dialogs';
import { Pages } from '../../core/pages';
import { loadFailure } from '../../core/reason-of';
import { SecurityService } from '../../core/session/security.service';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { choiceOf, type ChosenClass, withClass, withoutClass } from './chosen-classes';

/** Any number of goods classes from a tree of two levels. */
@Component({
  selector: 'app-category-selection',
  imports: [IonContent, IonIcon, LoadState, PageHeader],
  templateUrl: './category-selection.page.html',
  styleUrl: './category-selection.page.scss',
})
export default class CategorySelectionPage {
  readonly callback = input<string>();

  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly security = inject(SecurityService);

  protected readonly queryGoodsClassData = loaded(
    () => 'all',
    () => this.security.queryGoodsClass(),
    (failure) => this.dialogs.showToast(loadFailure(failure)),
  );
  /** The class of the first level that was tapped last. */
  protected readonly queryGoodsClassDatatwo = signal<GoodsClass | undefined>(undefined);
  protected readonly goodsClassbtn = signal<ChosenClass[]>([]);

  constructor() {
    addIcons({ close });
  }

  protected acquire(tapped: GoodsClass): void {
    // A class with a parent is of the second level, and tapping it leaves the opened first-level
    // class as it was.
    if (!tapped.parent) this.queryGoodsClassDatatwo.set(tapped);
    // A second tap doesn't undo the first: a class already chosen stays chosen, and only delete
    // takes it away.
    this.goodsClassbtn.update((chosen) => withClass(chosen, tapped));
  }

  protected delete(removed: GoodsClass): void {
    this.goodsClassbtn.update((chosen) => withoutClass(chosen, removed));
  }

  protected isChosen({ value }: GoodsClass): boolean {
    // Each row is itself a class, so it's compared along with its children. The value decides, not
    // the object, as withClass stores a copy of a first-level class.
    return this.goodsClassbtn().some((row) => [row, ...row.childList].some((one) => one.value === value));
  }

  protected toDetermine(): void {
    // Nobody waits for an answer.
    if (!this.callback()) return;
    // With nothing chosen the answer still goes out, with empty text for names and values.
    this.pages.answer('/company-demand-publish/category-selection', choiceOf(this.goodsClassbtn()));
  }

  protected toCancel(): void {
    void this.pages.back();
  }
}
