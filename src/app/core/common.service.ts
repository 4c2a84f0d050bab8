import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { openInApp } from '../phone/in-app-browser';
import { Dialogs } from './dialogs';
import { EventBus } from './event-bus';
import { PAGE_MARKS } from './page-marks';

/** What every screen needs now and then, and the way from a push notification to its page. */
@Injectable({ providedIn: 'root' })
export class CommonService {
  private readonly dialogs = inject(Dialogs);
  private readonly events = inject(EventBus);
  private readonly router = inject(Router);

  showToast(message: string): Promise<void> {
    return this.dialogs.toast(message);
  }

  publishEvents(topic: string, payload?: unknown): void {
    this.events.publish(topic, payload);
  }

  subscribeEvents<T>(topic: string, handler: (payload: T) => void) {
    return this.events.subscribe(topic, handler);
  }

  /** Detaches every handler of the topic. */
  unSubscribeEvents(topic: string): void {
    this.events.destroy(topic);
  }

  toView(elementId: string): void {
    document.getElementById(elementId)?.scrollIntoView();
  }

  /** Opens what a tapped notification points to: a web page, or a page of the client with its parameters. */
  jumpPage(params: string | Record<string, unknown> | null | undefined, target: string): void {
    console.log('消息被点击了：', target);
    if (target.includes('http:')) void openInApp(target);
    else this.openPageMark(target, params);
  }

  /** Opens the page behind a name that the platform gives it. Unknown names and unreadable parameters open nothing. */
  openPageMark(mark: string, params?: string | Record<string, unknown> | null): void {
    if (mark === 'RecommendPage') return void this.router.navigateByUrl('/tabs/information');
    const route = Object.hasOwn(PAGE_MARKS, mark) ? PAGE_MARKS[mark] : undefined;
    if (route === undefined) return;
    try {
      const queryParams = typeof params === 'string' && params ? JSON.parse(params) : params || undefined;
      void this.router.navigate([`/${route}`], { queryParams });
    } catch (error) {
      console.warn(`The parameters of "${mark}" can't be read`, error);
    }
  }
}
