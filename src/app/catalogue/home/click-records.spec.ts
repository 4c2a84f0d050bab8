/*
 * Checks that repeated taps on one position end up in a single stored record. The clock and the
 * user change between the taps, so the expected record shows which values stay from the first tap.
 * The result is read back from localStorage, where setRecord leaves it.
 */
import { TestBed } from '@angular/core/testing';
import { HttpUtil } from '../../core/http-util';
import { SecurityService } from '../../core/session/security.service';
import type { UserAccess } from '../../../api/user';
import { ClickRecords, getJumpParam } from './click-records';

const key = 'click-record-list';
/**
 * Read by the stub at each call, so a test can sign a user in halfway by assigning it.
 */
let user: Partial<UserAccess> | null;
let clicks: ClickRecords;

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2027-03-05 09:07:01') });
  user = null;
  // What an upload leaves behind.
  localStorage.setItem(key, '');
  TestBed.configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: { getUserAccess: () => user } },
      { provide: SecurityService, useValue: { terminalId: 't-1' } },
    ],
  });
  clicks = TestBed.inject(ClickRecords);
});
afterEach(() => vi.useRealTimers());

it('counts the taps on a position in the record of the first one', () => {
  const advert = {
    adName: '春日上新',
    picturePath: 'a.jpg',
    linkType: 2,
    linkUrl: 'subjectDetailPage',
    jumpParam: '{"themeId":7}',
  };
  clicks.setRecord('首页顶部轮播_位置1', getJumpParam(advert));
  vi.setSystemTime(new Date('2027-03-05 10:00:00'));
  user = { userId: 'u1', phone: '13800000001' };
  clicks.setRecord('首页顶部轮播_位置1');
  clicks.setRecord('首页热卖TOP榜');

  // Compared as text, so the order of the fields counts too; toMatchObject below looks only at the
  // fields it names.
  const records = JSON.parse(localStorage.getItem(key)!);
  expect(JSON.stringify(records[0])).toBe(
    JSON.stringify({
      positionIndex: '首页顶部轮播_位置1',
      userId: '010006666666666666666666',
      userPhone: '10000000006',
      terminalId: 't-1',
      terminalType: '3',
      recordNumber: 2,
      clickTime: '2027-03-05 09:07:01',
      busiType: 'theme',
      busiId: '7',
      busiName: '春日上新',
      busiLogo: 'a.jpg',
      extJson: { themeId: 7 },
    }),
  );
  expect(records[1]).toMatchObject({ userId: 'u1', userPhone: '13800000001', busiType: '', extJson: '' });
});
