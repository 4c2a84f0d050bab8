import {
  type ApplicationConfig,
  inject,
  Injector,
  LOCALE_ID,
  provideAppInitializer,
  provideZoneChangeDetection,
} from '@angular/core';
import {
  provideRouter,
  RouteReuseStrategy,
  withComponentInputBinding,
  withNavigationErrorHandler,
  withPreloading,
  withRouterConfig,
} from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { NavController } from '@ionic/angular/nav-controller';
import { beginsAtHome, HomeReply } from './catalogue/home/home-reply';
import { routes } from './app.routes';
import { PageReuse } from './core/page-reuse';
import { pageTransition } from './core/page-transition';
import { MissingPart } from './core/start/missing-part';
import { PreloadLater } from './core/start/preload-later';
import { StraightNavController } from './core/straight-nav-controller';
import { SessionSecrets } from './core/session/session-secrets';
import { askingRoutes } from './core/unsaved-input';

export const appConfig: ApplicationConfig = {
  providers: [
    // Drawn at once, not a frame later: a quick thumb would meet what stood there before its last tap.
    provideZoneChangeDetection(),
    // What is opened over a page gets its inputs as a page's own parts do.
    provideIonicAngular({ mode: 'ios', backButtonText: '', useSetInputAPI: true, navAnimation: pageTransition }),
    { provide: NavController, useClass: StraightNavController },
    { provide: RouteReuseStrategy, useClass: PageReuse },
    provideRouter(
      askingRoutes(routes),
      withComponentInputBinding(),
      // Who stays on his page after all finds the way back as it was.
      withRouterConfig({ canceledNavigationResolution: 'computed' }),
      withPreloading(PreloadLater),
      // A page whose script didn't arrive: the user stays where he is, and can try again.
      withNavigationErrorHandler(() => void inject(MissingPart).explain()),
    ),
    provideAppInitializer(() => {
      const injector = inject(Injector);
      // Its content comes while the client is still being put together.
      const begin = () => beginsAtHome() && void injector.get(HomeReply);
      return inject(SessionSecrets).load().then(begin);
    }),
    { provide: LOCALE_ID, useValue: 'zh' },
  ],
};
