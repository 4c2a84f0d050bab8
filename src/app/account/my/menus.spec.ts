/*
 * Checks the menus from three sides: which view a user gets, which blocks and entries he sees, and
 * what a tap on an entry answers. Accounts are built by company() and run through the real menus,
 * so a change to a condition, a text or the order of entries shows up here.
 */
import { settings } from '../../../settings/settings';
import type { UserAccess } from '../../../api/user';
import { menusFor, type MyAccount, openingOf, registrationPreview, viewOf } from './menus';

/**
 * An account in state 5, which passes both the active and the approved check. Rights go into
 * judgeId, separated by commas, and more overrides any of the defaults, companyId included.
 */
const company = (companyType: number, judgeId = '', more: Partial<UserAccess> = {}): MyAccount => ({
  user: { userId: 'u1', companyId: 'c1', companyType, companyState: 5, judgeId, ...more },
  tempCompanyType: String(companyType),
  supplierCode: '',
});
const own = { companyId: settings.selfOperatedCompanyId };

/**
 * Block titles with their entries' texts joined in order. A hidden block has no key, so it reads
 * as undefined.
 */
const entriesOf = (my: MyAccount) =>
  Object.fromEntries(menusFor(my).map(({ title, entries }) => [title, entries.map(({ text }) => text).join(' ')]));

/**
 * Finds the first visible entry with this text. 待收货 can stand in both order blocks, and the
 * purchases come first. A hidden entry gives undefined despite the exclamation mark.
 */
const entry = (my: MyAccount, text: string) =>
  menusFor(my)
    .flatMap(({ entries }) => entries)
    .find((one) => one.text === text)!;

// Ids and types come as numbers or strings, and an id of 24 zeros counts as no company.
it.each([
  [null, 'visitor'],
  [{ companyType: '' }, 'personal'],
  [{ companyType: 1 }, 'personal'],
  [{ companyType: 1, companyId: '0'.repeat(24) }, 'personal'],
  [{ companyType: '8', companyId: 'c1' }, 'personal'],
  [{ companyId: 'c1' }, 'personal'],
  [{ companyType: 5, companyId: 'c1' }, 'company'],
] as const)('%j gets the %s view', (user, view) => expect(viewOf(user as UserAccess | null)).toBe(view));

describe('who sees what', () => {
  it.each<[string, MyAccount, Record<string, string | undefined>]>([
    [
      'an individual',
      company(8),
      { 企业管理: undefined, 实用工具: '领券中心 现金券 专属客服 发票申请 学院 我的报名 加入企业' },
    ],
    [
      'a brand without rights',
      company(1),
      { 企业管理: '注册资料 我的报名', 实用工具: '领券中心 现金券 专属客服 发票申请' },
    ],
    ['a brand that manages goods', company(1, '1007'), { 企业管理: '注册资料 供应商管理 我的报名' }],
    ['a studio that manages goods', company(2, '1007'), { 企业管理: '注册资料 商品管理 供应商管理 我的报名' }],
    [
      'an operator in a studio',
      company(2, '1006,1016', { userType: 2 }),
      { 企业管理: '注册资料 我的报名 内部用户 买手统计' },
    ],
    [
      'a publisher whose phone is not listed',
      company(1, '1012', { phone: '13900000000' }),
      { 企业管理: '注册资料 我的报名' },
    ],
    ['a factory', company(5), { 拿货订单: undefined }],
    ['a seller elsewhere', company(2, '1008'), { 销售订单: undefined }],
    ["the platform's own seller", company(2, '1008', own), { 销售订单: '待付款 待发货 待收货 售后' }],
    ["the platform's own staff without the right", company(2, '', own), { 销售订单: undefined }],
    ['a supplier', { ...company(1), supplierCode: 'S1' }, { 实用工具: '领券中心 现金券 专属客服 发票申请 供应商' }],
  ])('%s', (_, my, expected) => {
    // Only the blocks named in a row are compared, and undefined there demands that the block is
    // absent.
    const blocks = entriesOf(my);
    for (const [title, entries] of Object.entries(expected)) expect(blocks[title], title).toBe(entries);
  });
});

describe('a tap', () => {
  it.each([
    [6, '供应商管理', '此账号该功能已暂停!'],
    [7, '我的报名', '此账号该功能已暂停!'],
    [2, '供应商管理', '请完善企业信息并提交审核通过'],
    [2, '商品管理', '请完善企业信息并提交审核通过'],
    [6, '现金券', undefined],
    [2, '我的报名', undefined],
    [5, '商品管理', undefined],
  ])('in company state %s on %s: %s', (companyState, text, refusal) => {
    // Right 1007 in a studio makes both management entries visible and satisfies allowed, so the
    // refusals can only come from the company's state.
    const my = company(2, '1007', { companyState });
    expect(openingOf(entry(my, text), my).refusal).toBe(refusal);
  });

  it('leads to the registration of the company type, where there is one', () => {
    expect(openingOf(registrationPreview, company(4)).route).toMatch('shopping-center-reg-preview');
    expect(openingOf(registrationPreview, company(6)).route).toBeUndefined();
    // Type 4 has a preview page and type 6 has none, so the same entry is live for one and idle
    // for the other.
    expect([4, 6].map((type) => entry(company(type), '注册资料').isIdle)).toEqual([false, true]);
  });

  it('hands the page what it needs', () => {
    const supplier = { ...company(1), supplierCode: 'S1' };
    expect(openingOf(entry(supplier, '供应商'), supplier).queryParams).toEqual({ supplierCode: 'S1' });
    expect(openingOf(entry(supplier, '待收货'), supplier)).toMatchObject({
      route: '/my-order/order-list',
      queryParams: { state: '待收货' },
    });
  });
});
