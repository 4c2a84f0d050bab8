/*
 * Checks stored play progress through a fake HttpUtil whose viewer can be changed during the test.
 */
import { TestBed } from '@angular/core/testing';
import { HttpUtil } from '../../core/http-util';
import { PlayProgress } from './play-progress';

it('keeps for each user how far he has played, and nothing for visitors', () => {
  localStorage.clear();
  let viewer = 'ann';
  TestBed.configureTestingModule({ providers: [{ provide: HttpUtil, useValue: { viewer: () => viewer } }] });
  const progress = TestBed.inject(PlayProgress);
  progress.save('-7', 'first', 12);
  progress.save('-7', 'second', 100);
  // The second save for 'first' replaces its entry in place, so it still stands before 'second'.
  progress.save('-7', 'first', 30);
  expect(localStorage.getItem('ann-7')).toBe(
    '{"data":[{"programId":"first","progress":"30"},{"programId":"second","progress":"100"}]}',
  );
  expect(progress.of('-7')).toEqual({ first: 30, second: 100 });
  // The loop assigns the outer variable and leaves it at '', so the next save is a visitor's and
  // must add no key.
  for (viewer of ['ben', '']) expect(progress.of('-7')).toEqual({});
  progress.save('-7', 'first', 50);
  expect(Object.keys(localStorage)).toEqual(['ann-7']);
});
