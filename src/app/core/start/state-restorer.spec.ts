/*
 * Checks what a restore leaves in local storage, starting from a key-value store and a local
 * storage that each test fills itself. The fake platform has to come first: its constructor clears
 * local storage and puts its own map in the place of the store.
 */
import { TestBed } from '@angular/core/testing';
import { FakePlatform } from '../testing/fake-platform';
import { StateRestorer } from './state-restorer';

// In the first row '3' replaces the local '2', and the restore returns before any identity begins,
// so isSpotGoods stays null. In the last row firstIn is missing, so the stored user isn't even
// read.
it.each([
  ['the store decides the company type', { firstIn: '1', tempCompanyType: '3' }, { tempCompanyType: '2' }, '3', null],
  ['it is taken from the stored user', { firstIn: '1', userAccess: { companyType: 1 } }, {}, '1', 'N'],
  ['a visitor sees spot goods', { firstIn: '1' }, {}, '', 'Y'],
  ['nothing before consent', { userAccess: '{"companyType":1}' }, {}, null, null],
])('identity: %s', async (_, stored, local, companyType, isSpotGoods) => {
  const platform = new FakePlatform();
  for (const [key, value] of Object.entries(stored)) platform.store.set(key, value);
  for (const [key, value] of Object.entries(local)) localStorage.setItem(key, value);
  await TestBed.inject(StateRestorer).restore();
  expect(localStorage.getItem('tempCompanyType')).toBe(companyType);
  expect(localStorage.getItem('isSpotGoods')).toBe(isSpotGoods);
});

it('gives back what local storage lost and replaces nothing that it holds', async () => {
  const platform = new FakePlatform();
  // The token isn't among the remembered keys, so it must stay in the store alone.
  platform.store.set('username', 'stored').set('MessageList', { Push: 1 }).set('token', 'secret');
  localStorage.setItem('username', 'local');
  await TestBed.inject(StateRestorer).restore();
  expect({ ...localStorage }).toMatchObject({ username: 'local', MessageList: '{"Push":1}' });
  expect(localStorage.getItem('token')).toBeNull();
});
