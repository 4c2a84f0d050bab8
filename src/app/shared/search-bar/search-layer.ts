import { Component, input, output, signal } from '@angular/core';
import { PhoneBackDirective } from '../phone-back.directive';
import { SearchBar } from './search-bar';

/**
 * Lies over a page that lists something while its keyword is typed, and closes with "搜索" or "取消":
 * `<app-search-layer #search hint="输入搜索内容" (find)="find($event)" />`, opened by `search.open(keyword)`.
 */
@Component({
  selector: 'app-search-layer',
  imports: [PhoneBackDirective, SearchBar],
  template: `
    @if (isOpen()) {
      <div class="layer" (phoneBack)="close()">
        <app-search-bar [hint]="hint()" focused [(keyword)]="keyword" (find)="search()" hasLeave (leave)="close()" />
        <button type="button" class="rest" aria-label="取消" (click)="close()"></button>
      </div>
    }
  `,
  styles: `
    .layer {
      position: absolute;
      inset: 0;
      z-index: 20;
      display: flex;
      flex-direction: column;
      animation: from-right 0.25s ease-out;
    }
    .rest {
      flex: 1;
      background: var(--shade);
    }
    @keyframes from-right {
      from {
        transform: translateX(100%);
      }
    }
  `,
})
export class SearchLayer {
  readonly hint = input.required<string>();
  readonly find = output<string>();

  protected readonly isOpen = signal(false);
  protected keyword = '';

  /** With the keyword that holds. */
  open(keyword = ''): void {
    this.keyword = keyword;
    this.isOpen.set(true);
  }

  protected close(): void {
    this.isOpen.set(false);
  }

  protected search(): void {
    this.close();
    this.find.emit(this.keyword);
  }
}
