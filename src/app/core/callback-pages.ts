import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { EventBus } from './event-bus';

/** Pages that hand a value back to the page that opened them, on an event that the caller names. */
@Injectable({ providedIn: 'root' })
export class CallbackPages {
  private readonly events = inject(EventBus);
  private readonly router = inject(Router);
  private readonly nav = inject(NavController);

  /** Opens a page and waits for its value. Nothing comes when the user goes back without choosing. */
  async openForResult<T>(route: string, params: Record<string, unknown>, topic: string): Promise<T> {
    await this.router.navigate([route], { queryParams: { ...params, callback: topic } });
    this.events.destroy(topic);
    return new Promise((resolve) => {
      const subscription = this.events.subscribe<T>(topic, (value) => {
        subscription.unsubscribe();
        resolve(value);
      });
    });
  }

  /** Hands the value over and leaves the page. */
  returnResult(topic: string, value: unknown): void {
    this.events.publish(topic, value);
    this.nav.back();
  }
}
