/*
 * Checks what a user gets on tapping a kind of publication: a refusal, the path of the form, or no
 * such entry at all. Rights are judged by the real `hasRight` on the row's own user, so the rows
 * exercise `judgeId` too.
 */
import { TestBed } from '@angular/core/testing';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { MyService } from '../../offered/my.service';
import type { RightCode, UserAccess } from '../../../../api/user';
import { hasRight } from '../../../core/session/user-access';
import { DemandPulishModalComponent } from './publish-chooser';

/**
 * Gives the one outcome of a tap as text, so that a row can compare refusals and paths alike.
 */
async function tap(label: string, user: Partial<UserAccess>) {
  const said = vi.fn();
  const opened = vi.fn();
  // Each call needs its own user, and a test module can't be configured again once it has created
  // something.
  TestBed.resetTestingModule().configureTestingModule({
    providers: [
      { provide: HttpUtil, useValue: { getUserAccess: () => user } },
      { provide: MyService, useValue: { judgeFuncRolesById: (code: RightCode) => hasRight(user as UserAccess, code) } },
      { provide: Dialogs, useValue: { showToast: said } },
      { provide: Pages, useValue: { openWith: opened } },
    ],
  });
  const page = TestBed.createComponent(DemandPulishModalComponent);
  page.detectChanges();
  const entries = [...(page.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('.kinds button')];
  const entry = entries.find((one) => one.querySelector('b')!.textContent === label);
  if (!entry) return 'not offered';
  entry.click();
  await page.whenStable();
  // A refusal shows a toast and opens nothing, so the path counts only when nothing was said.
  return said.mock.lastCall?.[0] ?? opened.mock.lastCall?.[0];
}

// Types and states come both as numbers and as strings, and both forms must work.
it.each([
  ['资讯', { companyType: 8, companyState: 5, judgeId: '1012' }, '个人用户不能发布信息！'],
  ['学院', { companyType: '1', companyState: 3, judgeId: '101201' }, '请完善企业信息！'],
  ['学院', { companyType: 1, companyState: '5', judgeId: '1012' }, '您没有权限'],
  ['资讯', { companyType: 1, companyState: 5, judgeId: '1005101201' }, '/company-demand-publish/activity-publish'],
  ['资讯', { companyType: 3, companyState: 5, judgeId: '1012' }, 'not offered'],
])('%s for %j: %s', async (label, user, outcome) => expect(await tap(label, user)).toBe(outcome));
