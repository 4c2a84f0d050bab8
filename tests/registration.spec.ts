import type { Locator, Page } from '@playwright/test';
import { people, signIn } from './client';
import { photo, pick } from './photos';
import { expect, test } from './test';

const credentials = 'app-upload-identity img_multiple_select';
const logo = 'app-upload-logo img_one_select';
const banner = 'app-upload-banner img_one_select';

/** A registration form, and the pages and panes on which its rows are filled. */
class Form {
  private readonly form: Locator;

  constructor(private readonly page: Page) {
    this.form = page.locator('app-registration-form');
  }

  row(label: string): Locator {
    return this.form.getByLabel(label, { exact: true });
  }

  press(name: string): Promise<void> {
    return this.form.getByRole('button', { name, exact: true }).click();
  }

  /** Types what is typed. */
  async type(texts: Record<string, string>): Promise<void> {
    for (const [label, text] of Object.entries(texts)) await this.row(label).fill(text);
  }

  /** Picks values from the panes of these rows. */
  async choose(values: Record<string, string[]>, within = this.page.locator('app-registration-form')): Promise<void> {
    for (const [label, names] of Object.entries(values)) {
      await within.getByLabel(label, { exact: true }).click();
      const pane = this.page.getByRole('dialog');
      for (const name of names) await pane.getByRole('button', { name, exact: true }).click();
      await pane.getByRole('button', { name: '确定' }).click();
      await expect(pane).toBeHidden();
    }
  }

  async address(label: string): Promise<void> {
    const page = await this.open(label, 'page-map');
    await page.locator('app-place-field').getByRole('button').click();
    await this.page.locator('ion-modal').getByRole('button', { name: '确定' }).click();
    await page.getByRole('textbox').fill('长安街1号');
    await page.getByRole('button', { name: '确定' }).last().click();
    await expect(this.row(label)).toHaveText('北京市 北京市 东城区 长安街1号');
  }

  /** Rows on whose pages pictures are uploaded, each with the picker there. */
  async pictures(rows: Record<string, string>): Promise<void> {
    for (const [label, picker] of Object.entries(rows)) {
      await this.row(label).click();
      const way = picker.endsWith('img_one_select') ? '从手机相册选择' : '从手机相册选择（多张）';
      await pick(this.page, picker, way, await photo('a.jpg'));
      await this.page.locator(picker.split(' ')[0]).getByRole('button', { name: '确定', exact: true }).click();
      await expect(this.row(label).getByLabel('已上传')).toBeVisible();
    }
  }

  async classes(label: string, within = this.form): Promise<void> {
    await within.getByLabel(label, { exact: true }).click();
    const page = this.page.locator('app-category-selection');
    await page.locator('.classes').getByText('女装').click();
    await page.getByRole('button', { name: '确定', exact: true }).click();
    await expect(within.getByLabel(label, { exact: true })).toHaveText('女装');
  }

  async demand(): Promise<void> {
    const page = await this.open('当前急需的需求', 'app-urgent-demand');
    await page.getByText('找优质零售商').click();
    await page.getByRole('button', { name: '保存' }).click();
    await expect(this.row('当前急需的需求')).toHaveText('已填写');
  }

  async contact(): Promise<void> {
    const page = await this.open('联系信息', 'app-add-contact');
    await page.getByLabel('职位').fill('店长');
    await page.getByLabel('姓名').fill('王芳');
    await page.getByRole('button', { name: '保存' }).click();
    await expect(this.row('联系信息')).toHaveText('已填写');
  }

  async open(label: string, selector: string): Promise<Locator> {
    await this.row(label).click();
    return this.page.locator(selector);
  }
}

/** Signs in as somebody without a company, who chooses as what to register one. */
async function begin(page: Page, identity: string): Promise<Form> {
  await signIn(page, people.newcomer);
  await page.goto('/tabs/my');
  await page.getByRole('button', { name: '头像' }).click();
  await page.getByRole('button', { name: identity }).click();
  return new Form(page);
}

test('a brand registers, and goes on to its introduction', async ({ page, platform }) => {
  const form = await begin(page, '品牌商');
  await form.press('提交审核');
  await expect(page.getByText('请先填写企业全称')).toBeVisible();
  await form.type({ 企业全称: '杭州春山服饰有限公司', 品牌名称: '春山' });
  await form.address('企业地址');
  await form.pictures({ 认证资料: credentials, 品牌Logo: logo });
  await form.classes('经营品类');
  await form.choose({
    年龄段: ['18-35岁', '35-50岁'],
    风格: ['通勤'],
    '价位段（春夏）': ['1000+'],
    '价位段（秋冬）': ['200-500'],
  });
  await form.demand();
  await form.contact();
  await form.press('提交审核');
  await page.getByRole('button', { name: '继续填写' }).click();
  await expect(page).toHaveURL(/brand-intro-info$/);

  const company = platform.data.companies.at(-1)!;
  expect(company).toMatchObject({
    companyType: 1,
    companyState: 2,
    companyName: '杭州春山服饰有限公司',
    goodsClass: { 女装: [] },
    ageRange: '18-35岁,35-50岁',
    hotPrice: '1000-99999',
    deptContactList: [{ userName: '王芳', phone: people.newcomer }],
  });
  // Back leads past the form and the choice before it. The phone knows the company by now.
  await page
    .getByRole('button', { name: /返回|back/i })
    .last()
    .click();
  await expect(page).toHaveURL(/tabs\/my$/);
  await expect(page.getByText('待审核')).toBeVisible();
});
