import { Component, computed, inject, input, model, output } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronDown, chevronUp, trashOutline } from 'ionicons/icons';
import { Pages } from '../../core/pages';
import { SearchBar } from '../../shared/search-bar/search-bar';

/** The page on which a keyword is typed, or picked among earlier ones and those that many search for. */
@Component({
  selector: 'app-keyword-search',
  imports: [IonContent, IonHeader, IonIcon, SearchBar],
  templateUrl: './keyword-search.html',
  styleUrl: './keyword-search.scss',
})
export class KeywordSearch {
  /** What the user has searched for, oldest first. */
  readonly history = input.required<string[]>();
  readonly hotTerms = input.required<string[]>();
  /** So many terms are seen at first. */
  readonly folded = input.required<number>();
  readonly keyword = model('');
  /** What was typed is to be searched. */
  readonly find = output<void>();
  readonly picked = output<string>();
  readonly forget = output<void>();

  private readonly pages = inject(Pages);
  protected readonly blocks = computed(() => [
    { title: '搜索历史', terms: this.history(), isHistory: true },
    { title: '热门搜索', terms: this.hotTerms() },
  ]);
  /** Titles of the blocks that show all their terms. */
  protected readonly unfolded = new Set<string>();

  constructor() {
    addIcons({ chevronDown, chevronUp, trashOutline });
  }

  protected getMore(title: string): void {
    if (!this.unfolded.delete(title)) this.unfolded.add(title);
  }

  protected back(): void {
    void this.pages.back();
  }
}
