/*
 * Shows three columns of goods classes, where a tap in one fills the next. The chosen path is the
 * state behind it all: the columns are derived from it, and so are the names and values that are
 * handed back. It starts from the names of the product's present class once the tree is there, and
 * confirming needs all three levels.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { SpotGoodsClass } from '../../../api/commons';
import { succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { PageHeader } from '../../shared/page-header/page-header';
import { StaticLists } from '../../shared/static-lists';
import { Chooser } from '../chooser';
import { type ChosenClass, classPath } from './goods-class';

/** Lets a seller choose what kind of goods a product is, level by level. */
@Component({
  selector: 'app-category-select',
  imports: [IonContent, LoadState, PageHeader],
  template: `
    <app-page-header title="品类" [backTo]="null">
      <button type="button" slot="start" (click)="close()">取消</button>
      <button type="button" slot="end" (click)="confirm()">确认</button>
    </app-page-header>
    <ion-content [scrollY]="false">
      <app-load-state shape="text" [of]="tree" />
      <div class="columns">
        @for (column of columns(); track $index; let level = $index) {
          <ul>
            @for (entry of column; track entry.value) {
              <li>
                <button type="button" [class.active]="entry === path()[level]" (click)="choose(level, entry)">
                  {{ entry.name }}
                </button>
              </li>
            }
          </ul>
        }
      </div>
    </ion-content>
  `,
  styles: `
    .columns {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      height: 100%;
    }
    ul {
      overflow-y: auto;
      padding-bottom: var(--ion-safe-area-bottom, 0px);
      background: var(--card);

      &:first-child {
        background: var(--ground);
      }

      &:last-child {
        border-left: 1px solid var(--line);
      }
    }
    button {
      width: 100%;
      min-height: 0.88rem;
      padding: 0.12rem;
      line-height: 1.3;
    }
    .active {
      color: var(--accent);
      background: var(--card);
      font-weight: 600;
    }
  `,
})
export default class CategorySelectPage extends Chooser<ChosenClass> {
  /** All classes of the platform, where the form has them already. */
  readonly categories = input<SpotGoodsClass[]>();
  /** The names of the class that the product has, joined by ",". */
  readonly goodsClass = input<string>();

  private readonly dialogs = inject(Dialogs);
  private readonly lists = inject(StaticLists);
  /**
   * Classes that came with the input are wrapped as a successful result, so both branches have the
   * same shape and no request is made for them. An absent or empty input leads to classTree().
   */
  protected readonly tree = loaded(
    () => this.categories() ?? [],
    async (known) => (known.length ? succeeded(known) : this.lists.classTree()),
  );
  /**
   * The state may be text or a number, hence the conversion. This filter covers the first level;
   * the columns below take childList as it is.
   */
  private readonly offered = computed(() => (this.tree.value() ?? []).filter(({ state }) => Number(state) === 1));
  /** What is chosen, from the first level on. */
  protected readonly path = linkedSignal(() => classPath(this.offered(), this.goodsClass() ?? ''));
  /**
   * There are three columns from the start, as the grid expects; those whose parent isn't chosen
   * yet are empty. With a path of one entry, the second shows its children and the third nothing.
   */
  protected readonly columns = computed(() => [
    this.offered(),
    ...[0, 1].map((level) => this.path()[level]?.childList ?? []),
  ]);
  /** Only a class that was tapped brings its weight. */
  private weight?: ChosenClass['weight'];

  protected choose(level: number, entry: SpotGoodsClass): void {
    // Deeper choices belong to the old parent and are cut off: with A, B, C chosen, a tap on D in
    // the second column leaves A, D.
    this.path.update((path) => [...path.slice(0, level), entry]);
    // A tap on the first or second level clears the weight, so that of a class given up isn't
    // handed back.
    this.weight = (level === 2 && entry.extern) || undefined;
  }

  protected confirm(): void {
    const path = this.path();
    // The page stays open here, so the seller can go on choosing.
    if (path.length < 3) return void this.dialogs.showToast('请先选择品类');
    // Names and values are joined in the same order, level by level, so their positions match. The
    // names have the form in which goodsClass is read.
    const joined = (key: 'name' | 'value') => path.map((entry) => entry[key]).join(',');
    void this.close({ obj: joined('name'), value: joined('value'), weight: this.weight });
  }
}
