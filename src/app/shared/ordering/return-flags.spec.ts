/*
 * Checks in the session storage itself which values count as word for another page.
 */
import { TestBed } from '@angular/core/testing';
import { ReturnFlags } from './return-flags';

it('leaves word for the pages below, and none that says nothing', () => {
  sessionStorage.clear();
  const flags = TestBed.inject(ReturnFlags);
  flags.leave({
    refreshDetail: true,
    refreshIndex: 0,
    spliceIndex: undefined,
    reloadLogistics: 'null',
    deleteAddress: 'a1,a2',
  });
  // The index 0 is a real value and must survive, as '0'.
  expect({ ...sessionStorage }).toEqual({ refreshDetail: 'Y', refreshIndex: '0', deleteAddress: 'a1,a2' });

  // Set directly, because `leave` would have dropped it; `read` must ignore it too.
  sessionStorage.setItem('spliceIndex', 'undefined');
  expect([flags.read('spliceIndex'), flags.read('refreshIndex')]).toEqual([undefined, '0']);
  expect([flags.take('refreshIndex'), flags.take('refreshIndex')]).toEqual(['0', undefined]);
});
