import {
  type ApplicationConfig,
  inject,
  LOCALE_ID,
  provideAppInitializer,
  provideZoneChangeDetection,
} from '@angular/core';
import { provideRouter, RouteReuseStrategy, withNavigationErrorHandler, withPreloading } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { Dialogs } from './core/dialogs';
import { routes } from './app.routes';
import { PreloadLater } from './core/start/preload-later';
import { SessionSecrets } from './core/session/session-secrets';

export const appConfig: ApplicationConfig = {
  providers: [
    provideZoneChangeDetection({ eventCoalescing: true }),
    provideIonicAngular({ mode: 'ios', backButtonText: '' }),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideRouter(
      routes,
      withPreloading(PreloadLater),
      // A page whose script didn't arrive: the user stays where he is, and can try again.
      withNavigationErrorHandler(() => void inject(Dialogs).toast('网络异常，请重新尝试')),
    ),
    provideAppInitializer(() => inject(SessionSecrets).load()),
    { provide: LOCALE_ID, useValue: 'zh' },
  ],
};
