import { ROUTES } from '@angular/router';
import { appConfig } from '../app.config';
import { askingRoutes } from '../core/unsaved-input';
import { routes } from './routes';

// The first route that fits wins, and the client's own end with one that fits everything.
appConfig.providers.unshift({ provide: ROUTES, multi: true, useValue: askingRoutes(routes) });
void import('../../main');
