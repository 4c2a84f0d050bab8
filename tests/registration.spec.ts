/*
 * Registers companies of five kinds through the real forms and compares them with what the
 * platform has stored. Form knows how to fill the rows, including those that open a pane or a page
 * of their own; begin signs in a newcomer, has an identity chosen and gives the form for it. A
 * typical test fills rows, submits, and then reads the last company in platform.data, where a new
 * one is added. The later tests cover what comes in between: drafts saved along the way, requests
 * that fail, wait or overtake each other, and stored values that a form must not lose.
 */
import type { Locator, Page, Route } from '@playwright/test';
import { reviewAll } from '../local-platform/review';
import { cutLine, people, signIn } from './client';
import { photo, pick } from './photos';
import { expect, test } from './test';

/**
 * These selectors name the page first and the picker in it second, parted by a space. The pictures
 * method relies on that when it looks for the page's own button.
 */
const credentials = 'app-upload-identity img_multiple_select';
const logo = 'app-upload-logo img_one_select';
const banner = 'app-upload-banner img_one_select';

/** A registration form, and the pages and panes on which its rows are filled. */
class Form {
  /**
   * Rows and buttons are looked up inside the form, because pages opened from it have some of the
   * same labels, such as 地址 on the licence.
   */
  private readonly form: Locator;

  constructor(private readonly page: Page) {
    this.form = page.locator('app-registration-form');
  }

  row(label: string): Locator {
    // Exact, since some labels are part of others: 地址 would also find 企业地址.
    return this.form.getByLabel(label, { exact: true });
  }

  press(name: string): Promise<void> {
    return this.form.getByRole('button', { name, exact: true }).click();
  }

  /** Types what is typed. */
  async type(texts: Record<string, string>): Promise<void> {
    // Filling replaces what was there, so a row can be corrected by typing it again.
    for (const [label, text] of Object.entries(texts)) await this.row(label).fill(text);
  }

  /** Picks values from the panes of these rows. */
  async choose(values: Record<string, string[]>, within = this.page.locator('app-registration-form')): Promise<void> {
    for (const [label, names] of Object.entries(values)) {
      await within.getByLabel(label, { exact: true }).click();
      const pane = this.page.getByRole('dialog');
      for (const name of names) await pane.getByRole('button', { name, exact: true }).click();
      await pane.getByRole('button', { name: '确定' }).click();
      // The pane is found by its role alone and not by its row. If the next one were opened before
      // this one had gone, both would match.
      await expect(pane).toBeHidden();
    }
  }

  async address(label: string, street = '长安街1号'): Promise<void> {
    const page = await this.open(label, 'page-map');
    await page.locator('app-place-field').getByRole('button').click();
    // The place is taken as the dialog proposes it. Province, city and district come from there,
    // and only the street is typed.
    await this.page.locator('ion-modal').getByRole('button', { name: '确定' }).click();
    await page.getByRole('textbox').fill(street);
    await page.getByRole('button', { name: '确定' }).last().click();
    // Contained, not equal: the row shows the region in front of the street.
    await expect(this.row(label)).toContainText(street);
  }

  /** Rows on whose pages pictures are uploaded, each with the picker there. */
  async pictures(rows: Record<string, string>): Promise<void> {
    for (const [label, picker] of Object.entries(rows)) {
      await this.row(label).click();
      // A picker for one picture and one for several word their menu differently. The end of the
      // selector decides, so app-upload-logo img_one_select gives 从手机相册选择.
      const way = picker.endsWith('img_one_select') ? '从手机相册选择' : '从手机相册选择（多张）';
      await pick(this.page, picker, way, await photo('a.jpg'));
      // The part before the space is the page: app-upload-identity img_multiple_select gives
      // app-upload-identity.
      await this.page.locator(picker.split(' ')[0]).getByRole('button', { name: '确定', exact: true }).click();
      // The mark shows that the form has received the picture, and that the next row can be
      // opened.
      await expect(this.row(label).getByLabel('已上传')).toBeVisible();
    }
  }

  async classes(label: string, within = this.form): Promise<void> {
    await within.getByLabel(label, { exact: true }).click();
    const page = this.page.locator('app-category-selection');
    await page.locator('.choice-grid').getByText('女装').click();
    await page.getByRole('button', { name: '确定', exact: true }).click();
    // One class is chosen and nothing beneath it, which is stored as 女装 with an empty list.
    await expect(within.getByLabel(label, { exact: true })).toHaveText('女装');
  }

  async demand(): Promise<void> {
    const page = await this.open('当前急需的需求', 'app-urgent-demand');
    await page.getByText('找优质零售商').click();
    await page.getByRole('button', { name: '保存' }).click();
    await expect(this.row('当前急需的需求')).toHaveText('已填写');
  }

  /**
   * Only position and name are typed. The phone is that of the signed-in user, as the stored
   * contact shows in the test of the brand.
   */
  async contact(): Promise<void> {
    const page = await this.open('联系信息', 'app-add-contact');
    await page.getByLabel('职位').fill('店长');
    await page.getByLabel('姓名').fill('王芳');
    await page.getByRole('button', { name: '保存' }).click();
    await expect(this.row('联系信息')).toHaveText('已填写');
  }

  async open(label: string, selector: string): Promise<Locator> {
    await this.row(label).click();
    // A locator looks for its element only when it is used, so the page needn't have opened yet.
    return this.page.locator(selector);
  }
}

/** Signs in as somebody without a company, who chooses as what to register one. */
async function begin(page: Page, identity: string): Promise<Form> {
  await signIn(page, people.newcomer);
  await page.goto('/tabs/my');
  await page.getByRole('button', { name: '头像' }).click();
  await page.getByRole('button', { name: identity }).click();
  // The form may still be on its way here. Its rows are waited for when they are first used.
  return new Form(page);
}

test('a brand registers, and goes on to its introduction', async ({ page, platform }) => {
  const form = await begin(page, '品牌商');
  // Submitted empty, to see that the first missing row is the one named.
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
    '价位段（秋冬）': ['2000-99999'],
  });
  await form.demand();
  await form.contact();
  // The line goes down with the submission, so the page can't know whether it arrived. It has to
  // say that it may have, instead of calling it a failure.
  await cutLine(page, 'brandsubmit');
  await form.press('提交审核');
  await expect(page.getByText('可能已经提交成功')).toBeVisible();
  await page.context().setOffline(false);
  // What is corrected meanwhile is what the reviewers get.
  await form.type({ 品牌名称: '春山里' });
  await form.press('提交审核');
  // The way on to the introduction. The other answer, 稍后完善, leads to the My tab, as for the
  // retailer below.
  await page.getByRole('button', { name: '继续填写' }).click();
  await expect(page).toHaveURL(/brand-intro-info$/);

  const company = platform.data.companies.at(-1)!;
  // The second submission must win over the first: the name is 春山里 and no longer 春山. The price
  // ranges 1000+ and 2000-99999 end up as 1000-99999, which spans both, and the ages are joined by
  // a comma.
  expect(company).toMatchObject({
    companyType: 1,
    companyState: 2,
    companyName: '杭州春山服饰有限公司',
    brandName: '春山里',
    city: '北京市',
    region: '东城区',
    address: '长安街1号',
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

  // Works directly on the stored data, in place of the people who approve companies. The message
  // looked for next comes from there.
  reviewAll(platform.data);
  await page.goto('/message/all-message');
  await page.getByRole('tab', { name: '通知' }).click();
  await page.getByText('企业资料审核通过').click();
  await expect(page).toHaveURL(/brand-reg-preview/);
  // Exact, because 审核通过 is also the end of 企业资料审核通过.
  await expect(page.getByText('审核通过', { exact: true })).toBeVisible();
});

test('a retailer says whom it looks for, which saves a draft by itself', async ({ page, platform }) => {
  const form = await begin(page, '零售商');
  // A function, so that each poll counts the requests anew. Requests are told by the end of their
  // path.
  const drafts = () => platform.requests.filter(({ path }) => path.endsWith('channelsavedraft'));
  await form.type({ '公司/店铺名称': '南京小满服饰店' });
  const intention = await form.open('当前急需的需求', 'app-retailers-intention');
  await intention.getByRole('button', { name: '保存' }).click();
  // The four rows filled next: classes, ages, styles and the way of cooperating.
  await expect(intention.locator('.error-item')).toHaveCount(4);
  // These rows belong to the intention page, so it is passed as the place to look.
  await form.classes('意向品类', intention);
  await form.choose({ 意向年龄段: ['18-35岁'], 意向风格: ['通勤', '复古'], 合作方式: ['代理'] }, intention);
  await intention.getByRole('button', { name: '保存' }).click();
  await expect(page.getByText('已保存草稿')).toBeVisible();
  await expect(form.row('当前急需的需求')).toHaveText('已填写');

  // Opened again, it keeps the classes that were chosen.
  await form.open('当前急需的需求', 'app-retailers-intention');
  await intention.getByRole('button', { name: '保存' }).click();
  // Saved unchanged, the page still counts as answered and causes the second draft. The contact
  // below causes the third.
  await expect.poll(drafts).toHaveLength(2);
  await form.contact();
  await expect.poll(drafts).toHaveLength(3);
  await form.address('地址');
  await form.pictures({ 认证资料: credentials });
  await form.choose({ '价位段（春夏）': ['100-300'], '价位段（秋冬）': ['200-500'] });
  await form.press('提交审核');
  await page.getByRole('button', { name: '稍后完善' }).click();
  await expect(page).toHaveURL(/tabs\/my$/);

  // Three drafts and a submission must have ended in a single company, so the whole filtered list
  // is compared and not just its last entry. Both styles are kept, joined by a comma.
  expect(platform.data.companies.filter(({ companyName }) => companyName === '南京小满服饰店')).toEqual([
    expect.objectContaining({
      companyState: 2,
      cooperationIntention: expect.objectContaining({ brandGoodsClass: { 女装: [] }, intentionStyle: '通勤,复古' }),
      deptContactList: [expect.objectContaining({ userName: '王芳' })],
    }),
  ]);
});

test('a shopping centre is told what is missing in the order in which it is checked', async ({ page, platform }) => {
  const form = await begin(page, '购物中心(百货)');
  // The number ends in a point and is therefore unfinished. It is treated like a row that wasn't
  // filled in.
  await form.type({ 企业全称: '杭州湖滨商业有限公司', 项目名称: '湖滨里', '项目体量(万㎡)': '12.' });
  await form.press('提交审核');
  await expect(page.getByText('请先填写项目体量')).toBeVisible();
  // Size, rent, visitors, address, credentials, logo, banner, demand and contact make nine.
  // Company and project name were typed and aren't marked.
  await expect(page.locator('.error-item')).toHaveCount(9);
  await form.type({ '项目体量(万㎡)': '12.5', '服装板块租金(元/㎡)': '380', '月均客流量(万人次/月)': '150' });
  await form.address('项目地址');
  await form.pictures({ 认证资料: credentials, 项目Logo: logo, 广告图: banner });
  await form.demand();
  await form.contact();
  // Each mark goes when its row is filled, without another submission.
  await expect(page.locator('.error-item')).toHaveCount(0);
  await form.press('提交审核');
  await page.getByRole('button', { name: '稍后完善' }).click();
  await expect(page.getByText('待审核')).toBeVisible();
  await expect
    .poll(() => platform.data.companies.at(-1))
    .toMatchObject({
      companyType: 4,
      projectSize: '12.5',
      urgentDemand: '找优质零售商',
    });
});

test('a design studio registers with what its licence says', async ({ page, platform }) => {
  const form = await begin(page, '原创设计');
  const drafts = () => platform.requests.filter(({ path }) => path.endsWith('studiosavedraft'));
  await form.type({ 企业名称: '春山原创设计工作室', 企业简称或店铺名: '春山' });
  const licence = await form.open('营业执照', 'app-upload-identity');
  // Typed before the picture is read. The reading fills in what is empty, such as the legal
  // representative, but must not replace this.
  await licence.getByLabel('注册资本').fill('叁佰万元整');
  await pick(page, 'app-upload-identity img_one_select', '从手机相册选择', await photo('a.jpg'));
  await expect(licence.getByLabel('法定代表人')).toHaveValue('陈思远');
  await expect(licence.getByLabel('注册资本')).toHaveValue('叁佰万元整');
  await licence.getByText('长期').click();
  await licence.getByRole('button', { name: '确定', exact: true }).click();
  // Nobody typed this. It is the address of the licence, taken apart into region and street when
  // that page is confirmed.
  await expect(form.row('通讯地址')).toHaveText('浙江省 杭州市 西湖区 文三路88号锦衣大厦6楼');
  await expect.poll(drafts).toHaveLength(1);

  // A second look at the licence doesn't bring its address back.
  await form.address('通讯地址', '南山路218号');
  await form.open('营业执照', 'app-upload-identity');
  await licence.getByRole('button', { name: '确定', exact: true }).click();
  await expect.poll(drafts).toHaveLength(2);
  await expect.poll(() => platform.data.companies.at(-1)).toMatchObject({ address: '南山路218号' });

  const card = await form.open('企业法人', 'app-identity-authentication');
  // The page has a picker for each side of the card. They are told apart by the text of the span
  // around them.
  for (const side of ['正面', '反面']) {
    await pick(
      page,
      `app-identity-authentication span:has-text("${side}") img_one_select`,
      '从手机相册选择',
      await photo('a.jpg'),
    );
  }
  await card.getByLabel('姓名').fill('陈思远');
  // The number isn't typed but read from the picture, so it has to be waited for before
  // submitting.
  await expect(card.getByLabel('身份证号码')).not.toHaveValue('');
  await card.getByRole('button', { name: '提交' }).click();
  await expect.poll(drafts).toHaveLength(3);
  await form.pictures({ '企业LOGO/店铺LOGO': logo });
  await form.classes('经营品类');
  await form.choose({ 年龄段: ['18-35岁'], 设计风格: ['复古'] });
  await form.contact();
  await form.press('提交审核');
  await page.getByRole('button', { name: '继续填写' }).click();
  await expect(page).toHaveURL(/studio-intro-info$/);
  // Stored as a string of JSON, so it is parsed and compared apart from the rest. The data of the
  // licence and of the legal person lie in it together.
  const { extJson, ...company } = platform.data.companies.at(-1)!;
  expect(company).toMatchObject({ companyType: 2, companyState: 2, abbreviation: '春山', isLasting: true });
  expect(JSON.parse(extJson!)).toMatchObject({
    socialCreditCode: '91330106MA2KXQ7L3T',
    legalRepresentative: '陈思远',
    legalPersonIdNum: expect.any(String),
  });
});

test('a studio that corrects its licence hands in the address that this says', async ({ page, platform }) => {
  await signIn(page, people.studioOwner);
  await page.goto('/company-info/studio/studio-reg');
  const form = new Form(page);
  const asked: Route[] = [];
  // The requests are collected and neither answered nor refused, so each address stays
  // unrecognised until the test lets its request go on.
  await page.route('**/AnalysisAddress', (route) => void asked.push(route));
  for (const address of ['浙江省杭州市余杭区乔司街道博园路36号', '浙江省杭州市西湖区文三路90号']) {
    const licence = await form.open('营业执照', 'app-upload-identity');
    await licence.getByLabel('地址', { exact: true }).fill(address);
    await licence.getByRole('button', { name: '确定', exact: true }).click();
    // The page must be gone before the row is opened again, or the locator could find the old one.
    await expect(licence).toHaveCount(0);
  }
  // In the order in which the licence was confirmed: the first asks about the address in 余杭区, the
  // second about the one in 西湖区.
  const [first, second] = asked;
  await first.continue();
  await expect(page.getByText('已保存草稿')).toBeVisible();
  // One answer has arrived, but it belongs to an address that has been corrected since. Submitting
  // has to wait for the second, or the company would be handed in with the wrong address.
  await form.press('提交审核');
  await expect(page.getByText('正在识别企业地址，请稍后')).toBeVisible();
  await second.continue();
  await expect(form.row('通讯地址')).toHaveText('浙江省 杭州市 西湖区 文三路90号');
  await form.press('提交审核');
  await expect(page.getByText('已提交审核')).toBeVisible();
  const { companyId } = platform.data.users.find(({ phone }) => phone === people.studioOwner)!;
  // Found by its id, because a company that existed before isn't the last in the list.
  expect(platform.data.companies.find((row) => row.companyId === companyId)).toMatchObject({
    companyState: 2,
    address: '文三路90号',
  });
});

test('a third party comes back to its draft and submits it', async ({ page, platform }) => {
  let form = await begin(page, '第三方');
  await form.choose({ 业务类型: ['培训教育', '咨询'] });
  await form.type({ 公司全称: '上海云裳咨询有限公司', 公司简称: '云裳' });
  await form.press('保存草稿');
  await expect(page.getByText('已保存草稿')).toBeVisible();
  await form.press('返回');

  // Written into the draft behind the form, which isn't given this text by the test. Loading and
  // submitting the draft must not wipe it out.
  platform.data.companies.at(-1)!.companyDesc = '培训';
  await page.goto('/company-info/third-party/third-party-reg');
  form = new Form(page);
  await expect(page.getByText('草稿', { exact: true })).toBeVisible();
  await expect(form.row('业务类型')).toHaveText('培训教育 咨询');
  await form.address('企业地址');
  await form.pictures({ 认证资料: credentials, 企业Logo: logo });
  await form.contact();
  await form.press('提交审核');
  await expect(page.getByText('已提交审核')).toBeVisible();
  await expect(page.locator('app-registration-form')).toHaveCount(0);
  // The submission has to go on with the draft and not create a second company.
  expect(platform.data.companies.filter(({ companyName }) => companyName.includes('云裳'))).toHaveLength(1);
  // The two business types are stored as codes joined by a comma, here 2,1.
  await expect
    .poll(() => platform.data.companies.at(-1))
    .toMatchObject({ companyState: 2, businessType: '2,1', companyDesc: '培训' });
});

test('whatever request fails, nothing typed or stored is lost', async ({ page, platform }) => {
  await signIn(page, people.mallOwner);
  const company = platform.data.companies[3];
  // A deep copy, since company is the live record and changes with the submission.
  const stored = structuredClone(company);
  // Covers drafts and submissions alike, as the platform records them.
  const saved = () => platform.requests.filter(({ path }) => /savedraft|submit/.test(path));
  let lost = 0;
  // Counts each attempt to load the company, then lets it fail.
  await page.route('**/querymycompany*', (route) => (lost++, route.abort()));
  await page.goto('/company-info/shopping-center/shopping-center-reg');
  const form = new Form(page);
  const again = page.getByRole('button', { name: '加载失败，点击重试' });
  await expect(again).toBeVisible();

  // What the platform holds isn't known yet: it must not be saved over.
  await form.press('保存草稿');
  await form.press('提交审核');
  // One attempt comes from opening the page and one from each of the two buttons: with nothing
  // loaded, they try to load first instead of saving.
  await expect.poll(() => lost).toBe(3);
  expect(saved()).toHaveLength(0);

  await page.unroute('**/querymycompany*');
  await again.click();
  await expect(form.row('企业全称')).toHaveValue(stored.companyName);
  // Typed before the draft fails to save. It must still be in the form afterwards, since nothing
  // is typed again before the submission.
  await form.type({ 项目名称: '锦里新天街' });
  await page.route('**/mallsavedraft*', (route) => route.abort());
  await form.press('保存草稿');
  await expect(page.getByText('网络异常，请重新尝试').last()).toBeVisible();
  await page.unroute('**/mallsavedraft*');
  await form.press('提交审核');
  await expect(page.getByText('已提交审核')).toBeVisible();
  // These two are left out of the comparison; all other stored fields have to survive.
  const { modifyDate, coordinate, ...kept } = stored;
  // Listed after the kept fields, so these replace the old values. The abbreviation follows the
  // project name, though only the latter was typed.
  expect(company).toMatchObject({
    ...kept,
    projectName: '锦里新天街',
    companyAbbreviation: '锦里新天街',
    companyState: 2,
    averageRent: '380',
  });
});

test('a company is known as soon as its first draft is answered, wherever the user is by then', async ({
  page,
  platform,
}) => {
  await signIn(page, people.newcomer);
  await page.goto('/tabs/my');
  await page.getByRole('button', { name: '头像' }).click();
  await page.getByRole('button', { name: '品牌商' }).click();
  await new Form(page).type({ 企业全称: '杭州云裳服饰有限公司' });
  let goOn = () => {};
  // The promise runs its function at once, so goOn is the real one by the next line. The empty
  // function above only gives the variable a value to start with.
  const held = new Promise<void>((resolve) => (goOn = resolve));
  // The draft has been sent but doesn't reach the platform until goOn is called.
  await page.route('**/brandsavedraft*', (route) => held.then(() => route.continue()));
  await new Form(page).press('保存草稿');
  await page.getByRole('button', { name: '返回' }).last().click();
  // Confirms that the form is to be left, although its draft hasn't been answered.
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page).toHaveURL(/tabs\/my/);

  // Another form is open meanwhile: it doesn't make a retailer of the brand.
  await page.getByRole('button', { name: '头像' }).click();
  await page.getByRole('button', { name: '零售商' }).click();
  await new Form(page).type({ '公司/店铺名称': '悦木' });
  // The brand's draft gets through only now, with the form of a retailer on the screen.
  goOn();
  await expect(page.getByText('已保存草稿')).toBeVisible();
  await new Form(page).press('保存草稿');
  // By now the user has a company, so a second one is refused. The last company must still be the
  // brand, with type 1.
  await expect(page.getByText('您已有所属企业')).toBeVisible();
  await expect
    .poll(() => platform.data.companies.at(-1))
    .toMatchObject({ companyType: 1, companyName: '杭州云裳服饰有限公司' });
  await page.getByRole('button', { name: '返回' }).last().click();
  await page.getByRole('button', { name: '确定' }).click();
  // The tab offers the registration, which shows that the company is known there without a new
  // sign-in.
  await expect(page.getByRole('button', { name: '注册资料' })).toBeVisible();
});

/**
 * Each entry becomes a test of its own. As constants, the names keep their literal types and can
 * be used as keys of people.
 */
const registered = [
  ['brandOwner', '/company-info/brand/brand-reg'],
  ['studioOwner', '/company-info/studio/studio-reg'],
  ['retailer', '/company-info/retailers/retailers-reg'],
  ['mallOwner', '/company-info/shopping-center/shopping-center-reg'],
  ['thirdParty', '/company-info/third-party/third-party-reg'],
] as const;

for (const [person, path] of registered) {
  test(`a registration that is saved as it came stays as it is: ${person}`, async ({ page, platform }) => {
    await signIn(page, people[person]);
    const { companyId } = platform.data.users.find(({ phone }) => phone === people[person])!;
    const company = platform.data.companies.find((row) => row.companyId === companyId)!;
    // Copied before the form is opened, because saving changes the record itself.
    const before = structuredClone(company);
    await page.goto(path);
    // No field is awaited first. A draft sent before the stored values had arrived would show up
    // below as lost data.
    await new Form(page).press('保存草稿');
    await expect(page.getByText('已保存草稿')).toBeVisible();
    // Numbers come back as texts, and every record says when it was saved.
    const asText = (_: string, value: unknown) => (typeof value === 'number' ? String(value) : value);
    // The replacer is called for nested values too, so a 5 anywhere in the record is compared as
    // the text 5. The date of the change is taken out, as saving renews it.
    const { modifyDate, ...kept } = JSON.parse(JSON.stringify(before, asText));
    // Fields that saving adds are allowed; one that is missing or different is not.
    expect(JSON.parse(JSON.stringify(company, asText))).toMatchObject(kept);
  });
}

test('an identity is kept on the phone, whatever the platform says to it', async ({ page }) => {
  // The platform never hears of the choice, so what is found below was written by the phone
  // itself.
  await page.route('**/updateusertemporarystatus', (route) => route.abort());
  await signIn(page, people.newcomer);
  const identity = () =>
    page.evaluate(() => [localStorage.getItem('tempCompanyType'), localStorage.getItem('isSpotGoods')]);
  await page.goto('/company-info/choice-identity');
  await page.getByRole('button', { name: '零售商' }).click();
  await expect(page).toHaveURL(/tabs\/my$/);
  // 3 is the type kept for a retailer, together with Y. The third party chosen next must replace
  // both values, by 9 and N.
  expect(await identity()).toEqual(['3', 'Y']);

  await page.goto('/company-info/choice-identity');
  await page.getByRole('button', { name: '第三方' }).click();
  await expect(page).toHaveURL(/tabs\/my$/);
  expect(await identity()).toEqual(['9', 'N']);
});
