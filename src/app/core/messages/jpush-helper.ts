import { inject, Injectable } from '@angular/core';
import { push } from '../../phone/push';
import { isAndroid, isIOS, isMobile } from '../../phone/system';
import { EventBus } from '../event-bus';
import { Remembered } from '../remembered';
import { SecurityService } from '../session/security.service';

/** The push service: its registration of this device, its notifications and the numbers on the app's icon. */
@Injectable({ providedIn: 'root' })
export class JPushHelper {
  private readonly events = inject(EventBus);
  private readonly remembered = inject(Remembered);
  private readonly security = inject(SecurityService);
  private isListening = false;

  async initJpush(): Promise<void> {
    if (!isMobile()) return;
    this.jPushAddEventListener();
    try {
      await push.init();
      await push.setDebugMode({ on: true });
      this.keepRegistration((await push.getRegistrationID()).id);
    } catch {
      // The next return to the app tries again.
    }
  }

  /** Notifications are heard from the start of a run, also by a device that is registered already. */
  jPushAddEventListener(): void {
    if (this.isListening || !isMobile()) return;
    this.isListening = true;
    const listen = (name: string, handler: (payload: Record<string, unknown>) => void) =>
      document.addEventListener(`jpush.${name}`, (event) => handler(payloadOf(event)));

    listen('receiveRegistrationId', ({ registrationId }) => this.keepRegistration(String(registrationId ?? '')));
    listen('openNotification', (notification) => {
      this.events.publish('MessageNum');
      this.events.publish('JPush:open', notification);
    });
    listen('receiveNotification', () => this.events.publish('MessageNum'));
    listen('receiveMessage', (message) =>
      console.log(
        'JPushHelper jpush.receiveMessage 收到自定义消息时触发这个事件',
        isIOS() ? message['content'] : message['message'],
      ),
    );
    push.getUserNotificationSettings().catch(() => undefined);
  }

  async setTags(): Promise<void> {
    if (isMobile()) await push.setTags({ sequence: 1, tags: [isAndroid() ? 'android' : 'ios'] });
  }

  async setAlias(alias: string): Promise<void> {
    if (isMobile()) await push.setAlias({ sequence: 1, alias });
  }

  setApplicationIconBadgeNumber(badge: number): void {
    push.setApplicationIconBadgeNumber({ badge }).catch(() => undefined);
  }

  setBadge(badge: number): void {
    push.setBadge({ badge }).catch(() => undefined);
  }

  private keepRegistration(id: string): void {
    this.remembered.remember('jgRegId', id);
    this.security.jgRegId = id;
  }
}

/** The bridge puts the payload beside the event's own fields or, as a record or JSON text, into its detail. */
function payloadOf(event: Event): Record<string, unknown> {
  const payload = (event as CustomEvent).detail ?? event;
  return typeof payload === 'string' ? JSON.parse(payload) : payload;
}
