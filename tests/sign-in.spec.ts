/*
 * Signs users in by password, WeChat and text message, registers a new one and replaces forgotten
 * passwords. Before each test the sign-in page is opened from the My tab, which is why going back
 * or succeeding is expected to lead there. Codes are read from the platform's own list instead of
 * a phone. The tests about a slow line hold a request with `holdAnswer`, act while it is pending,
 * and let it go.
 */
import type { Locator, Page } from '@playwright/test';
import { demoPassword, people } from '../local-platform/data/users';
import type { Platform } from '../local-platform/server';
import { expect, test } from './test';

const agree = (on: Page | Locator) => on.getByRole('checkbox').click();
/**
 * Without `exact`, 登录 would also match 微信登录. A form can be given instead of the page where a name
 * might occur elsewhere too.
 */
const press = (on: Page | Locator, name: string) => on.getByRole('button', { name, exact: true }).click();

/** Has a code sent to the phone in the form, and types it as it arrived. */
async function enterSmsCode(form: Locator, { data }: Platform) {
  await press(form, '获取验证码');
  // The list must hold exactly one code, so the one typed below is the one just sent. A test that
  // calls this a second time would wait in vain.
  await expect.poll(() => data.smsCodes).toHaveLength(1);
  await form.getByRole('textbox', { name: '请输入验证码' }).fill(data.smsCodes[0].code);
}

test.beforeEach(async ({ page }) => {
  await page.goto('/tabs/my');
  await press(page, '点击登录');
});

test('by password: after a wrong one, back to where the user came from', async ({ page, platform }) => {
  // The number is given with country code and blank, as it might be pasted, and must still find
  // the user.
  await page.getByRole('textbox', { name: '请输入手机号码' }).fill(`+86 ${people.brandOwner}`);
  await page.getByRole('textbox', { name: '请输入登录密码' }).fill('wrong-1');
  await press(page, '登录');
  await expect(page.getByText('请先勾选同意')).toBeVisible();
  // The beginning of the path covers every way of signing in that shares it, so nothing at all may
  // have been sent before the consent.
  expect(platform.requests.some(({ path }) => path.startsWith('user/login/loginby'))).toBe(false);

  await agree(page);
  await press(page, '登录');
  await expect(page.getByText('账号或密码错误，请重新填写')).toBeVisible();
  await press(page, '重新填写');
  // After a wrong password the field is empty, whereas the phone number isn't typed again and must
  // have stayed.
  await expect(page.getByRole('textbox', { name: '请输入登录密码' })).toHaveValue('');
  await page.getByRole('textbox', { name: '请输入登录密码' }).fill(demoPassword);
  await press(page, '登录');
  await expect(page.getByText('企业管理')).toBeVisible();
  await expect(page).toHaveURL(/tabs\/my$/);
});

/** Keeps the next answer to this call back until the returned function is called. */
const holdAnswer = (page: Page, call: string) =>
  new Promise<() => Promise<void>>((hold) => {
    // The promise is fulfilled when the call is caught, with a function that lets it go. The
    // request itself is held, so the platform knows nothing of it until then. The route stays and
    // the promise settles once only, so a second call of the same name would hang: use it for
    // calls made once in a test.
    void page.route(`**/${call}*`, (route) => hold(() => route.continue()));
  });

test('on a slow line: who leaves before the answer comes stays where he went', async ({ page }) => {
  const held = holdAnswer(page, 'loginbypasswd');
  await page.getByRole('textbox', { name: '请输入手机号码' }).fill(people.brandOwner);
  await page.getByRole('textbox', { name: '请输入登录密码' }).fill(demoPassword);
  await agree(page);
  await press(page, '登录');
  // Waiting for the catch makes sure that the request is under way before the user leaves.
  const goOn = await held;
  await press(page, '返回');
  await expect(page).toHaveURL(/tabs\/my$/);
  await goOn();
  // The stored name shows that the client has dealt with the late answer. Without this step the
  // address below would be checked too early to prove anything.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('username'))).toBe(people.brandOwner);
  await expect(page).toHaveURL(/tabs\/my$/);
});

test('on a slow line: nobody is called back to bind his WeChat account', async ({ page }) => {
  const held = holdAnswer(page, 'weixinauthorlogin');
  await agree(page);
  await press(page, '微信登录');
  await press(page, '允许');
  const goOn = await held;
  await expect(page.getByText('登录中...')).toBeVisible();
  await press(page, '返回');
  await expect(page).toHaveURL(/tabs\/my$/);
  const answer = page.waitForResponse(/weixinauthorlogin/);
  await goOn();
  // `finished` waits for the body too, so the client has all it needs to open the binding page, if
  // it were going to.
  await (await answer).finished();
  await page.getByRole('tab', { name: '首页' }).click();
  await expect(page).toHaveURL(/tabs\/index$/);
  await expect(page.getByText('绑定手机号')).toHaveCount(0);
});

test('a sign-in that fails right after the start says so', async ({ page, context }) => {
  // What shows messages comes two seconds after the start: here it hasn't come yet.
  await page.addInitScript(() => {
    // Only timers of exactly 2000 ms are put off, to a minute. The script runs before those of the
    // page, but only in pages loaded later, hence the `goto` that follows.
    const start = window.setTimeout;
    Object.assign(window, { setTimeout: (work: () => void, time = 0) => start(work, time === 2000 ? 60_000 : time) });
  });
  await page.goto('/security/login');
  await page.getByRole('textbox', { name: '请输入手机号码' }).fill(people.brandOwner);
  // Everything the start asks for must be in before the line is cut; otherwise the page might lack
  // parts that have nothing to do with the sign-in.
  await page.waitForLoadState('networkidle');
  await context.setOffline(true);
  await page.getByRole('textbox', { name: '请输入登录密码' }).fill(demoPassword);
  await agree(page);
  await press(page, '登录');
  await expect(page.getByText('网络异常，请重新尝试')).toBeVisible();
  await press(page, '确定');
  // Unlike a wrong password, a lost line leaves the typed one in place, ready for another try.
  await expect(page.getByRole('textbox', { name: '请输入登录密码' })).toHaveValue(demoPassword);
});

test('by WeChat: an account that nobody has yet is bound to a phone, but none from an address', async ({
  page,
  context,
  platform,
}) => {
  // An id that comes with the address must not lead to binding: this tab has to show the plain
  // sign-in by code.
  const link = await context.newPage();
  await link.goto('/security/msg-login?wxOpenid=wx-stranger');
  await expect(link.locator('app-msg-login').getByText('短信验证码登录')).toBeVisible();
  await agree(page);
  await press(page, '微信登录');
  await page.getByLabel('微信号').fill('wx-new');
  await press(page, '允许');
  const form = page.locator('app-msg-login');
  await expect(form.getByText('绑定手机号')).toBeVisible();
  await form.getByRole('textbox', { name: '请输入手机号码' }).fill(people.buyer);
  await enterSmsCode(form, platform);
  await press(form, '登录');
  await expect(page.getByText('加入企业')).toBeVisible();
  await expect(page).toHaveURL(/tabs\/my$/);
  // The first user has to be the one whose number was typed above.
  expect(platform.data.users[0].wxOpenid).toBe('wx-new');
});

test('a new user registers by an invitation and starts on the home tab', async ({ page, platform }) => {
  const { data, url } = platform;
  const [inviter] = data.users;
  // The number is copied before the registration, since the record itself is changed and compared
  // with it at the end.
  const { communityNum } = inviter;
  const query = `name=${inviter.userName}&userCode=${inviter.userCode}`;
  // The invitation is put straight into the platform's list, and `/s/1` is expected to lead to it.
  data.shortLinks.push(`${url}/web/web-edition/make-money/new-user-registration?${query}`);
  await page.goto('/s/1');
  const form = page.locator('app-phone-register');
  await form.getByRole('textbox', { name: '请输入手机号码' }).fill('13912345678');
  await enterSmsCode(form, platform);
  await form.getByRole('textbox', { name: '请输入密码' }).fill('abcdef');
  // Six letters without a digit don't open the button; `abc123`, of the same length, is accepted
  // below.
  await expect(form.getByRole('button', { name: '注册', exact: true })).toBeDisabled();
  await form.getByRole('textbox', { name: '请输入密码' }).fill('abc123');
  await agree(form);
  await press(form, '注册');
  await expect(page).toHaveURL(/tabs\/index$/);
  await page.getByRole('tab', { name: '我的' }).click();
  await expect(page.getByText('可更改身份')).toBeVisible();
  expect(inviter.communityNum).toBe(communityNum + 1);
  expect(data.members[0]).toMatchObject({ inviterId: inviter.userId, phone: '13912345678' });
});

test('a forgotten password is replaced, once the code is right', async ({ page, platform }) => {
  await press(page, '丨 忘记密码');
  const form = page.locator('app-recover-password');
  await form.getByRole('textbox', { name: '请输入手机号码' }).fill(people.studioOwner);
  await enterSmsCode(form, platform);
  await form.getByRole('textbox', { name: '请输入新密码' }).fill('new-pass-1');
  const { code } = platform.data.smsCodes[0];
  // The platform's code is changed instead of the typed one, so the form stays untouched. Once the
  // code is put back, the very same entries must go through, which shows that a refused attempt
  // hasn't used them up.
  platform.data.smsCodes[0].code = '000000';
  await press(form, '提交');
  await expect(page.getByText('验证码错误!')).toBeVisible();
  platform.data.smsCodes[0].code = code;
  await press(form, '提交');
  await expect(page.getByText('操作成功')).toBeVisible();
  expect(platform.data.users[3].passwd).toBe('new-pass-1');
});

test('a new password takes no correction while it is on its way', async ({ page, platform }) => {
  await press(page, '丨 忘记密码');
  const form = page.locator('app-recover-password');
  const password = form.getByPlaceholder('请输入新密码');
  await form.getByRole('textbox', { name: '请输入手机号码' }).fill(people.studioOwner);
  await enterSmsCode(form, platform);
  await password.fill('new-pass-1');
  const held = holdAnswer(page, 'changepasswdbyverify');
  await press(form, '提交');
  const goOn = await held;
  await expect(page.locator('ion-loading')).toBeVisible();
  const { x, y } = (await password.boundingBox())!;
  // A locator's click would wait for the field to be free, and `fill` would reach it under the
  // overlay. A bare mouse click, 5 pixels inside the corner, hits whatever lies on top, as a
  // finger does.
  await page.mouse.click(x + 5, y + 5);
  await page.keyboard.type('2');
  await expect(password).toHaveValue('new-pass-1');
  await goOn();
  await expect(page.getByText('操作成功')).toBeVisible();
  // Both the field and the stored password lack the 2, so what was sent and what the user sees
  // agree.
  expect(platform.data.users[3].passwd).toBe('new-pass-1');
});
