/*
 * Gathers what the application starts with: change detection, the Ionic toolkit, the router with
 * its routes and preloading, and the session's secrets.
 */
import {
  type ApplicationConfig,
  inject,
  LOCALE_ID,
  provideAppInitializer,
  provideZoneChangeDetection,
} from '@angular/core';
import { provideRouter, RouteReuseStrategy, withPreloading } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { routes } from './routes';
import { PreloadLater } from './start/preload-later';
import { SessionSecrets } from './session/session-secrets';

/**
 * If `load` gives a promise, Angular holds up the first page until it settles, and a rejection
 * stops the start.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideZoneChangeDetection({ eventCoalescing: true }),
    provideIonicAngular({ mode: 'ios', backButtonText: '' }),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideRouter(routes, withPreloading(PreloadLater)),
    provideAppInitializer(() => inject(SessionSecrets).load()),
    { provide: LOCALE_ID, useValue: 'zh' },
  ],
};
