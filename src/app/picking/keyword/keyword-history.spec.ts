/*
 * Checks that a history whose storage rejects both reading and writing still resolves, and then
 * has no terms.
 */
import type { StorageHelper } from '../../core/storage-helper';
import { ListHistory } from './keyword-history';

it('lets one search where the phone keeps nothing', async () => {
  const refuse = () => Promise.reject(new Error('No database'));
  const history = new ListHistory({ getItem: refuse, setItem: refuse } as unknown as StorageHelper, 'orders');
  await history.add('连衣裙');
  expect(await history.terms()).toEqual([]);
});
