/*
 * Checks the pages on which single parts of a registration are filled in, and two introduction
 * forms. The part pages are opened by ask with the values they start from, and what they give back
 * is read from answer as JSON text, so most of these tests need nothing from the platform's data.
 * The introduction forms are opened by their address instead, and are compared with the company
 * stored in platform.data. Refused input is tried first in several tests, and the same page is
 * then corrected and completed.
 */
import type { Locator, Page } from '@playwright/test';
import type { DeptContact } from '../src/api/company';
import { answer, ask, button } from './asking';
import { people, signIn } from './client';
import { photo, pick } from './photos';
import { expect, test } from './test';

// Stands outside the tests and so holds for all of them in this file.
test.use({ edition: 'showcase' });

/**
 * Waits until there is some text, because textContent reads only once and an empty text can't be
 * parsed. An answer that is a plain string arrives with its JSON quotes, which is why other tests
 * compare with '"portraits/2.jpg"'.
 */
const answered = async (page: Page) => {
  await expect(answer(page)).not.toBeEmpty();
  return JSON.parse((await answer(page).textContent())!);
};

test('a licence is read from its newest picture, and completed by hand', async ({ page, platform }) => {
  await signIn(page, people.studioOwner);
  // The first picture is read last.
  const replies = [
    { wait: 3000, data: { marketEntityName: '旧公司' } },
    { wait: 0, data: { marketEntityName: '新公司', incorporationDate: '2015年6月8日', registrationAuthority: '无' } },
  ];
  await page.route('**/businesslicense', async (route) => {
    // Taken at the moment the request comes in, so replies go by the order of the requests and not
    // by the order in which they end. There are two of them: a third request would find none and
    // throw.
    const { wait, data } = replies.shift()!;
    await new Promise((done) => setTimeout(done, wait));
    await route.fulfill({ json: { flag: true, data, message: '' } });
  });
  await ask(page, '/company-info/upload-identity', { uploadType: '2', isLasting: 'false' });
  await button(page, '确定').click();
  await expect(page.getByText('请先上传营业执照')).toBeVisible();
  const first = page.waitForResponse('**/businesslicense');
  for (const name of ['a.jpg', 'b.jpg']) await pick(page, 'img_one_select', '从手机相册选择', await photo(name));
  await expect(page.getByLabel('市场主体名称')).toHaveValue('新公司');
  await first;
  // The reply names only the date of incorporation. The start of the business term is filled from
  // it too, and 2015年6月8日 becomes 2015-06-08.
  await expect(page.locator('.field', { hasText: '营业期限自' })).toContainText('2015-06-08');

  const fill = async (texts: Record<string, string>) => {
    for (const [label, text] of Object.entries(texts)) await page.getByLabel(label, { exact: true }).fill(text);
  };
  await fill({
    统一社会信用代码: '91330106MA2KXQ7L3T',
    类型: '有限责任公司',
    法定代表人: '林青禾',
    注册资本: '壹佰万元整',
  });
  await button(page, '确定').click();
  await expect(page.getByText('请选择营业期限至')).toBeVisible();
  // Stands in for an end date: the result has an empty surviveTime and isLasting true, although
  // the page was opened with false.
  await page.getByText('长期').click();
  await button(page, '确定').click();
  // The reply did give a registration authority, but it was 无. That counts as not filled in, so it
  // has to be typed by hand.
  await expect(page.getByText('请输入登记机关')).toBeVisible();
  await fill({ 登记机关: '杭州市市场监督管理局', 地址: '九环路31号', 经营范围: '服装设计' });
  await page.locator('.field', { hasText: '核准日期' }).getByRole('button').click();
  await page.locator('ion-modal').getByRole('button', { name: '确定' }).click();
  await button(page, '确定').last().click();

  const { extJson, ...result } = await answered(page);
  const [key] = [...platform.data.files.keys()];
  // With extJson taken out, the rest can be compared completely, so an extra key would fail here.
  // The licence's own fields are compared only in part.
  expect(result).toEqual({ idCardPicturePathResults: key, surviveTime: '', isLasting: true });
  const dates = { incorporationDate: '2015-06-08', surviveStart: '2015-06-08' };
  expect(extJson).toMatchObject({
    marketEntityName: '新公司',
    registrationAuthority: '杭州市市场监督管理局',
    ...dates,
  });
});

test('other credentials are pictures alone', async ({ page }) => {
  const path = '/company-info/upload-identity';
  // Several pictures come as one string, parted by commas. Deleting the first leaves the second,
  // which is given back in the same form.
  await ask(page, path, { idCardPicturePathData: { paths: 'portraits/1.jpg,portraits/2.jpg' } });
  await button(page, '删除').first().click();
  await button(page, '确定').click();
  await expect(answer(page)).toHaveText('"portraits/2.jpg"');

  // For this type the picture comes from trademarkCertificate in extJson and not from the paths:
  // the answer is 3.jpg, though 1.jpg is passed as well.
  const extJson = { trademarkCertificate: 'portraits/3.jpg' };
  await ask(page, path, { uploadType: '3', extJson, idCardPicturePathData: { paths: 'portraits/1.jpg' } });
  await button(page, '确定').click();
  await expect(answer(page)).toHaveText('"portraits/3.jpg"');
});

test('a legal person has to be the one whom the licence names', async ({ page }) => {
  await signIn(page, people.studioOwner);
  const pictures = { legalIdCardFront: 'identity-cards/front.jpg', legalIdCardBack: 'identity-cards/back.jpg' };
  const extJson = { legalPersonIdNum: '110101199003077758', ...pictures, legalRepresentative: '林青禾' };
  await ask(page, '/my-setting/identity-authentication', { isUploadLegalPersonIdNum: 'true', extJson });
  // The number of the identity card is among the values handed to the page, and must not show up
  // in its address. Its first four digits are enough to tell.
  expect(page.url()).not.toContain('1101');
  // Differs from legalRepresentative in extJson, so it is refused. The same form goes through once
  // the name agrees.
  await page.getByLabel('姓名').fill('王芳');
  await button(page, '提交').click();
  await expect(page.getByText('姓名与营业执照法人不一致，请先修改营业执照法人信息')).toBeVisible();
  await page.getByLabel('姓名').fill('林青禾');
  await button(page, '提交').click();
  expect(await answered(page)).toEqual(extJson);
});

test('contacts are added, changed and taken away one by one', async ({ page }) => {
  await signIn(page, people.brandOwner);
  const path = '/company-info/add-contact';
  // The contacts differ in their names alone, so the list expected at the end can be built by the
  // same function, and a changed phone or position would be noticed.
  const contact = (userName: string): DeptContact => ({
    userName,
    positionName: '店长',
    phone: '13900000001',
    deptWxNumber: 'wx',
    deptWxPath: '',
  });
  // The list page and the pane for one contact have labels in common, such as 职位 and 姓名. Typing
  // therefore takes the container as an argument.
  const shown = page.locator('app-add-contact');
  const one = page.locator('app-input-contact');
  const type = async (form: Locator, texts: Record<string, string>) => {
    for (const [label, text] of Object.entries(texts)) await form.getByLabel(label).fill(text);
  };

  await ask(page, path);
  // The phone of the signed-in user is filled in already. The exact label keeps 公司手机 from matching
  // too.
  await expect(page.getByLabel('手机', { exact: true })).toHaveValue(people.brandOwner);
  // Refused, because position and name of the first contact are still empty.
  await button(page, '添加联系人').click();
  await expect(page.getByText('填完现有联系人列表才可以添加更多!')).toBeVisible();
  await button(page, '我知道了').click();
  await type(shown, { 职位: '总经理', 姓名: '陈思远' });
  await button(page, '添加联系人').click();
  // Ten digits, one short of a mobile number, so the contact isn't accepted until it is corrected
  // below.
  await type(one, { 职位: '店长', 手机: '1390000000', 姓名: '王芳' });
  await button(page, '确定').click();
  await expect(page.getByText('请确认手机号')).toBeVisible();
  await type(one, { 手机: '13900000002' });
  await button(page, '确定').click();
  await shown.getByLabel('公司手机').fill('13800009999');
  await button(page, '保存').click();
  const { contactData, ...company } = await answered(page);
  expect(contactData.map((one: DeptContact) => `${one.userName} ${one.phone}`)).toEqual([
    `陈思远 ${people.brandOwner}`,
    '王芳 13900000002',
  ]);
  // The company's mobile number comes back as telTwo. What was left empty is null and not an empty
  // string.
  expect(company).toEqual({ weixinPath: null, tel: null, telTwo: '13800009999' });

  // Five is the limit, so with this list a sixth contact is refused before its pane opens.
  const deptContactList = ['一', '二', '三', '四', '五'].map(contact);
  await ask(page, path, { addContactData: { deptContactList, weixinPath: 'qr.png' } });
  await button(page, '添加联系人').click();
  await expect(page.getByText('最多添加5位联系人!')).toBeVisible();
  await button(page, '我知道了').click();
  await shown.getByRole('button', { name: '二' }).click();
  await type(one, { 姓名: '改名' });
  await button(page, '确定').click();
  await shown.getByRole('button', { name: '三' }).click();
  await button(page, '删除').click();
  await page.locator('ion-alert').getByRole('button', { name: '确定' }).click();
  await button(page, '保存').click();
  const changed = await answered(page);
  // Out of 一 to 五, the second was renamed and the third deleted. The others keep their order and
  // their fields, and the picture passed in comes back untouched.
  expect(changed.contactData).toEqual(['一', '改名', '四', '五'].map(contact));
  expect(changed.weixinPath).toBe('qr.png');
});

test('a company names the two partners that it needs most', async ({ page }) => {
  await ask(page, '/company-info/urgent-demand', { companyType: '1', demandData: '购物中心、零售' });
  await expect(page.getByText('找品牌商')).toHaveCount(0);
  // The two demands passed in are ticked from the start, which uses up the limit of two, so any
  // further box is locked. Unticking 找购物中心 makes room for 找原创设计.
  await expect(page.getByRole('checkbox', { name: '找原创设计' })).toBeDisabled();
  await page.getByText('找购物中心').click();
  await page.getByText('找原创设计').click();
  await button(page, '保存').click();
  // The order isn't that of ticking: the retailer was chosen from the start and still comes
  // second.
  await expect(answer(page)).toHaveText('"找原创设计,找优质零售商"');
});

test('an introduction keeps what is stored, whatever fails on the way', async ({ page, platform }) => {
  const company = platform.data.companies[0];
  // The values from before. The company itself is the live record, which the submission changes.
  const { companyPolicy, appearence } = company;
  await page.route('**/querybrandbycompanyid*', (route) => route.abort());
  await signIn(page, people.brandOwner);
  await page.goto('/company-info/brand/brand-intro-info');
  await expect(button(page, '加载失败，点击重试')).toBeVisible();
  // The route has to go before the retry, or that would fail as well.
  await page.unroute('**/querybrandbycompanyid*');
  await button(page, '加载失败，点击重试').click();
  await page.getByLabel('实体店数').fill('120家');
  await page.getByLabel('品牌介绍').click();
  // The counter shows the length of the stored text, so the editor is known to have loaded it
  // before it is replaced.
  await expect(page.getByText(`${company.brandDesc!.length}/1600`)).toBeVisible();
  await page.getByRole('textbox', { name: '品牌介绍' }).fill('新的介绍');
  await button(page, '保存').click();
  await expect(button(page, '提交')).toBeEnabled();
  await button(page, '提交').click();
  await expect(page.getByText('已提交')).toBeVisible();
  await expect(page).toHaveURL(/tabs\/my/);
  // The unit typed after the number is dropped, so 120家 is stored as 120. Policy and pictures
  // weren't touched and must be sent back as they were.
  expect(company).toMatchObject({
    brandDesc: '新的介绍',
    brandSize: '120',
    companyPolicy,
    appearence,
    companyState: 2,
  });
});

test('a retailer tells the turnover in its own unit, and may take all pictures away', async ({ page, platform }) => {
  await signIn(page, people.retailer);
  await page.goto('/company-info/retailers/retailers-intro-info');
  await expect(page.getByLabel('年营业额')).toHaveValue('1200');
  // 万 stands for ten thousand, so 1.15万 has to be stored as 1.15 × 10,000 = 11,500.
  await page.getByLabel('年营业额').fill('1.15万');
  await page.getByLabel('终端形象').click();
  const remove = button(page, '删除');
  // Counts 3, 2, 1. Waiting for the number of buttons before each click makes sure that the
  // picture deleted last has gone, so no click lands on it again.
  for (let left = 3; left > 0; left--) {
    await expect(remove).toHaveCount(left);
    await remove.first().click();
  }
  await button(page, '确定').click();
  await expect(page.getByLabel('终端形象')).toHaveText('请上传');
  await button(page, '提交').click();
  await expect(page.getByText('已提交')).toBeVisible();
  const company = platform.data.companies[2];
  expect(company).toMatchObject({ lastYearTurnover: 11_500, appearence: '', companyState: 5 });
});
