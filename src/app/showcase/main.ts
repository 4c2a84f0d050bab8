import { ROUTES } from '@angular/router';
import { appConfig } from '../app.config';
import { addressed } from '../core/handed-over';
import { askingRoutes } from '../core/unsaved-input';
import { routes } from './routes';

// The first route that fits wins, and the client's own end with one that fits everything.
appConfig.providers.unshift({ provide: ROUTES, multi: true, useValue: askingRoutes(routes) });

// Pages get records from other pages alone. For tests and pictures an address holds them as JSON text:
// /company-info/add-contact?record.addContactData={"tel":"0571"}
const address = new URL(location.href);
for (const [name, text] of [...address.searchParams].filter(([name]) => name.startsWith('record.'))) {
  address.searchParams.delete(name);
  const query = addressed({ [name.slice('record.'.length)]: JSON.parse(text) });
  for (const [name, handed] of Object.entries(query)) address.searchParams.set(name, String(handed));
}
// Some pages are there for others alone, and these name an event on which they wait. Nobody does for a page that is opened
// here; one that the client has opened is loaded anew as it is.
let { state } = history;
if (!state && address.searchParams.has('callback')) {
  address.searchParams.delete('callback');
  state = { openedBy: '' };
}
history.replaceState(state, '', address);

void import('../../main');
