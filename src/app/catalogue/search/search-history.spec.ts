import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HttpUtil } from '../../core/http-util';
import { GoodsSearchHistory } from './search-history';

it('shows everybody his own searches, also to whoever signs in or out meanwhile', () => {
  localStorage.clear();
  sessionStorage.clear();
  const viewer = signal('');
  const enter = (userId: string) => {
    sessionStorage.setItem('userAccess', JSON.stringify({ userId }));
    viewer.set(userId);
  };
  TestBed.configureTestingModule({ providers: [{ provide: HttpUtil, useValue: { viewer } }] });
  const history = TestBed.inject(GoodsSearchHistory);
  history.add('裙');
  enter('u1');
  expect(history.terms()).toEqual([]);
  history.add('衬衫');
  enter('');
  expect(history.terms()).toEqual(['裙']);
});
