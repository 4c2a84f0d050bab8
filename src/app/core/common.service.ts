import { inject, Injectable } from '@angular/core';
import { openInApp } from '../phone/in-app-browser';
import { isPageMark, pageOf } from './page-marks';
import { Pages } from './pages';

type Params = Record<string, unknown> | string | null;

/** The way from a message to what it speaks of. */
@Injectable({ providedIn: 'root' })
export class CommonService {
  private readonly pages = inject(Pages);

  /** Scrolls to the element with this id, if there is one. */
  toView(id: string): void {
    document.getElementById(id)?.scrollIntoView();
  }

  /** Opens what a tapped notification points to: a web page, or a page of the client with its parameters. */
  jumpPage(params: Params | undefined, target: string): void {
    console.log('消息被点击了：', target);
    if (target.includes('http:')) void openInApp(target);
    else this.openPageMark(target, params);
  }

  /** Opens the page behind a name that the platform gives it. Unknown names and unreadable parameters open nothing. */
  openPageMark(mark: string, params?: Params): void {
    if (!isPageMark(mark)) return;
    try {
      const query = typeof params === 'string' && params ? JSON.parse(params) : params || {};
      void this.pages.openWith(pageOf(mark), mark === 'RecommendPage' ? {} : query);
    } catch (error) {
      console.warn(`The parameters of "${mark}" can't be read`, error);
    }
  }
}
