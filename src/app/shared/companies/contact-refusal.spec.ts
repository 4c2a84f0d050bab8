/*
 * Checks where `ContactRefusal` leads for a refusal with a code, one with an empty message and a
 * reply with neither.
 */
import { TestBed } from '@angular/core/testing';
import type { Refusal } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { Pages } from '../../core/pages';
import { ServerConstants } from '../../core/server-constants';
import { ContactRefusal } from './contact-refusal';

it.each<[string, Refusal, string]>([
  ['a refusal', { errorCode: 'info_nopackage_busi', errorMessage: '…' }, '/my-tools/combo-home'],
  ['a refusal without a word', { errorMessage: '' }, '/my-tools/combo-home'],
  ['a lost answer', {}, '网络异常，请重新尝试'],
])('%s to whoever looks up a contact', async (_, refusal, seen) => {
  // Stands in for both the toast and the opening of a page, so the single expected call also
  // proves that the other one didn't happen.
  const see = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: Dialogs, useValue: { showToast: see } },
      { provide: Pages, useValue: { open: see, mark: () => () => true } },
      { provide: ServerConstants, useValue: {} },
    ],
  });
  await TestBed.inject(ContactRefusal).explain(refusal);
  expect(see.mock.calls).toEqual([[seen]]);
});
