import { booleanAttribute, Component, computed, inject, input, model, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp, trashOutline } from 'ionicons/icons';
import { succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { within } from '../../core/pause';
import { loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { SearchBar } from '../../shared/search-bar/search-bar';
import type { KeywordHistory } from './keyword-history';

/** Where the phone's database hangs, one can search all the same. */
const LONGEST_WRITE = 1000;

/** The whole of a page on which a keyword is typed, or picked among those of before and those of others. */
@Component({
  selector: 'app-keyword-search',
  imports: [IonContent, IonHeader, IonIcon, SearchBar],
  templateUrl: './keyword-search.html',
  styleUrl: './keyword-search.scss',
})
export class KeywordSearch {
  readonly keyword = model('');
  readonly history = input.required<KeywordHistory>();
  /** What others search; nothing until it is known. */
  readonly hotTerms = input.required<string[] | undefined>();
  /** So many terms are seen at first. */
  readonly folded = input(10);
  /** Asks before it forgets the history. */
  readonly careful = input(false, { transform: booleanAttribute });
  readonly chosen = output<string>();

  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly deleting = new OneAtATime();

  private readonly searchHistory = loaded(this.history, async (history) => succeeded(await history.terms()));
  protected readonly blocks = computed(() => [
    { title: '搜索历史', terms: this.searchHistory.value(), isHistory: true },
    { title: '热门搜索', terms: this.hotTerms() },
  ]);
  /** Titles of the blocks that show all their terms. */
  protected readonly unfolded = new Set<string>();
  /** A longer list has the button that unfolds it. */
  protected readonly longest = 10;

  constructor() {
    addIcons({ chevronDown, chevronUp, trashOutline });
    onShownAgain(() => this.searchHistory.reload());
  }

  protected async search(): Promise<void> {
    const keyword = this.keyword();
    if (keyword.trim()) await within(LONGEST_WRITE, this.history().add(keyword));
    this.chosen.emit(keyword);
  }

  protected async deleteHistory(): Promise<void> {
    await this.deleting.run(async () => {
      const question = { header: '确认删除全部历史记录？', ok: '确认', short: true };
      if (this.careful() && !(await this.dialogs.confirm(question))) return;
      await this.history().clear();
      await this.searchHistory.reload();
    });
  }

  protected getMore(title: string): void {
    if (!this.unfolded.delete(title)) this.unfolded.add(title);
  }

  protected back(): void {
    void this.pages.back();
  }
}
