/*
 * Decides which menu entries a user sees and what happens when he taps one. The menus are plain
 * data: conditions hide blocks and entries, checks refuse a tap with a text, and routes and
 * queries may depend on the account. menusFor() filters the blocks and marks entries that have no
 * page, and openingOf() then turns a tapped entry into a refusal or an address. Both work from the
 * MyAccount they are given and keep nothing between calls, so they have to be asked again when the
 * account changes.
 */
import {
  businessOutline,
  calendarOutline,
  carOutline,
  clipboardOutline,
  cubeOutline,
  documentTextOutline,
  enterOutline,
  footstepsOutline,
  giftOutline,
  headsetOutline,
  heartOutline,
  locationOutline,
  megaphoneOutline,
  peopleOutline,
  receiptOutline,
  schoolOutline,
  settingsOutline,
  shareSocialOutline,
  shirtOutline,
  statsChartOutline,
  storefrontOutline,
  swapHorizontalOutline,
  ticketOutline,
  walletOutline,
} from 'ionicons/icons';
import { settings } from '../../../settings/settings';
import { CompanyState, CompanyType, RightCode, type UserAccess } from '../../../api/user';
import { atHand } from '../../core/own-storage';
import type { OrderTab, PagePath, QueryOf } from '../../core/pages';
import { hasCompany, hasRight, isApproved, isIndividual, isOf, isOperator } from '../../core/session/user-access';
import { reader } from '../../shared/text/labels';

/** Whose menus these are. */
export interface MyAccount {
  user: UserAccess;
  /** The company type under which the client acts. */
  tempCompanyType: string;
  /** Set when the user's company is a supplier. */
  supplierCode: string;
}

/** Answers what speaks against opening an entry, if anything does. */
type Check = (my: MyAccount) => string | false;
/**
 * False hides a block or an entry altogether, whereas a Check leaves it visible and explains the
 * refusal after the tap.
 */
type Condition = (my: MyAccount) => boolean;

export interface MenuEntry {
  text: string;
  /** A drawing of the toolkit. */
  icon: string;
  /** Always, when missing. */
  shown?: Condition;
  /** The first that has something to say ends the tap. */
  checks?: Check[];
  /** Nowhere, for some company types. */
  route?: PagePath | ((my: MyAccount) => PagePath | undefined);
  /**
   * A function is called at the tap, by openingOf(), with the account of that moment.
   */
  query?: Record<string, unknown> | ((my: MyAccount) => Record<string, unknown>);
  /** Leaves word for the page before it opens. */
  prepare?: (my: MyAccount) => void;
  /** There is no such page for this company type. */
  isIdle?: boolean;
}

export interface MenuBlock {
  title?: string;
  /** Opened by the title. */
  all?: MenuEntry;
  /**
   * Judged apart from the conditions of the entries: a visible block stays even if all its entries
   * are hidden.
   */
  shown?: Condition;
  entries: MenuEntry[];
}

export type View = 'visitor' | 'personal' | 'company';

/**
 * Sorts a user into one of three views. An individual stays personal even with a company id, and
 * so does a user whose company has no type: type 8 with c1 is personal, type 5 with c1 is company.
 */
export function viewOf(user: UserAccess | null | undefined): View {
  if (!user) return 'visitor';
  return hasCompany(user) && user.companyType && !isIndividual(user) ? 'company' : 'personal';
}

const inView =
  (view: View): Condition =>
  ({ user }) =>
    viewOf(user) === view;

/** Where an entry leads, with what the page there reads. */
const to = <P extends PagePath>(route: P, ...[query]: QueryOf<P>): Pick<MenuEntry, 'route' | 'query'> => ({
  route,
  query,
});

/**
 * The state may come as a string, hence Number(). Any state but these two yields false, which lets
 * the tap go on; the spec sees states 6 and 7 refused.
 */
const active: Check = ({ user }) =>
  [CompanyState.FROZEN, CompanyState.INVALID].includes(Number(user.companyState)) && '此账号该功能已暂停!';
/**
 * Stricter than active: state 2 passes that check but is stopped here, and state 5 passes both.
 */
const approved: Check = ({ user }) => !isApproved(user) && '请完善企业信息并提交审核通过';
/**
 * Takes the right and returns the check for it, so that entries can list it beside the ready-made
 * ones.
 */
const allowed =
  (right: RightCode): Check =>
  ({ user }) =>
    !hasRight(user, right) && '您没有权限';

/** What the company handed in for its registration, and how far the review is. */
const previews: Record<CompanyType, PagePath | undefined> = {
  [CompanyType.BRAND]: '/company-info/brand/brand-reg-preview',
  [CompanyType.STUDIO]: '/company-info/studio/studio-reg-preview',
  [CompanyType.RETAILER]: '/company-info/retailers/retailers-reg-preview',
  [CompanyType.MALL]: '/company-info/shopping-center/shopping-center-reg-preview',
  [CompanyType.FACTORY]: undefined,
  [CompanyType.FABRIC_SUPPLIER]: undefined,
  [CompanyType.TRIMS_SUPPLIER]: undefined,
  [CompanyType.INDIVIDUAL]: undefined,
  [CompanyType.THIRD_PARTY]: '/company-info/third-party/third-party-reg-preview',
};
/**
 * The table is a full Record, so a new company type won't compile until someone decides whether it
 * has a preview page.
 */
const previewOf = reader(previews, undefined);

export const registrationPreview: MenuEntry = {
  text: '注册资料',
  icon: documentTextOutline,
  // Worked out for each account: type 4 leads to the shopping-center preview, type 6 to undefined,
  // and menusFor() then marks the entry idle.
  route: ({ user }) => previewOf(user.companyType),
};

export const identityChoice: MenuEntry = {
  text: '可更改身份',
  icon: '',
  // Individuals get no route. The entry isn't part of menus, so menusFor() never sets its isIdle,
  // and leads() is the way to ask whether it opens anything.
  route: ({ user }) => (isIndividual(user) ? undefined : '/company-info/register-edidtype'),
  query: { comeFromLogin: 'N' },
};

export const settingsList: MenuEntry = { text: '设置', icon: settingsOutline, route: '/my-setting/setting-list' };

export const customerService: MenuEntry = {
  text: '专属客服',
  icon: headsetOutline,
  route: '/my-tools/dedicated-service',
};

const enrolments: MenuEntry = {
  text: '我的报名',
  icon: calendarOutline,
  checks: [active],
  route: '/infomodule/MgActivityPage',
};

/** Whether companies see what they have bought, and what they have sold. */
const trades: Record<CompanyType, { buys: boolean; sells: boolean }> = {
  [CompanyType.BRAND]: { buys: true, sells: false },
  [CompanyType.STUDIO]: { buys: true, sells: true },
  [CompanyType.RETAILER]: { buys: true, sells: false },
  [CompanyType.MALL]: { buys: true, sells: false },
  [CompanyType.FACTORY]: { buys: false, sells: true },
  [CompanyType.FABRIC_SUPPLIER]: { buys: false, sells: true },
  [CompanyType.TRIMS_SUPPLIER]: { buys: false, sells: true },
  [CompanyType.INDIVIDUAL]: { buys: true, sells: false },
  [CompanyType.THIRD_PARTY]: { buys: true, sells: false },
};
const tradeOf = reader(trades, { buys: false, sells: true });

/** An order list opens on the tab that the entry is named after. */
const orders = (
  title: string,
  list: '/my-order/order-list' | '/my-order/seller-order-list',
  shown: Condition,
): MenuBlock => {
  // The state is both the label and the query, so 待收货 opens the list with state 待收货. Renaming a
  // label therefore means changing the tab's name too.
  const entry = (state: OrderTab, icon: string): MenuEntry => ({ text: state, icon, ...to(list, { state }) });
  return {
    title,
    shown,
    all: { ...entry('全部', ''), text: '查看全部订单' },
    entries: [
      entry('待付款', walletOutline),
      entry('待发货', cubeOutline),
      entry('待收货', carOutline),
      entry('售后', swapHorizontalOutline),
    ],
  };
};

/** Opens no page: the tab itself shares the app. */
export const appShare: MenuEntry = { text: '分享APP', icon: shareSocialOutline };

/**
 * Kept outside menus, so menusFor() neither filters these nor marks them idle. Their checks still
 * count once openingOf() is asked.
 */
export const shortcuts: MenuEntry[] = [
  { text: '我的收藏', icon: heartOutline, route: '/infomodule/myCollection' },
  { text: '我的足迹', icon: footstepsOutline, route: '/infomodule/myFootprint' },
  {
    text: '收货地址',
    icon: locationOutline,
    checks: [active],
    ...to('/my-address/my-address-manage', { action: 'manage' }),
  },
  appShare,
];

/**
 * Blocks and entries appear in the order written here, as filtering keeps it.
 */
export const menus: MenuBlock[] = [
  orders(
    '拿货订单',
    '/my-order/order-list',
    ({ user }) => viewOf(user) === 'personal' || tradeOf(user.companyType).buys,
  ),

  // The platform's own company sells too.
  orders('销售订单', '/my-order/seller-order-list', ({ user, tempCompanyType }) => {
    // In the personal view the type under which the client acts decides, and it is a string. In
    // the company view the table of trades does.
    const sells =
      viewOf(user) === 'personal' ? Number(tempCompanyType) === CompanyType.STUDIO : tradeOf(user.companyType).sells;
    // All three must hold. A studio with right 1008 in company c1 doesn't see the block, and the
    // same studio under the platform's own company id does, but not without the right.
    return sells && hasRight(user, RightCode.SALES_ORDERS) && user.companyId === settings.selfOperatedCompanyId;
  }),

  {
    title: '企业管理',
    shown: inView('company'),
    entries: [
      registrationPreview,
      {
        text: '活动需求',
        icon: megaphoneOutline,
        // Needs a listed phone as well as the right. The first test also rules out a missing
        // phone, which includes() would not accept.
        shown: ({ user }) =>
          !!user.phone && settings.infoPublishPhoneList.includes(user.phone) && hasRight(user, RightCode.PUBLISHING),
        checks: [active, allowed(RightCode.PUBLISHING), approved],
        route: '/company-demand-publish/demand-pulish-list',
      },
      {
        text: '商品管理',
        icon: shirtOutline,
        shown: ({ user }) => isOf(user, CompanyType.STUDIO) && hasRight(user, RightCode.PRODUCTS),
        checks: [active, allowed(RightCode.PRODUCTS), approved],
        route: '/productManage/productSearchPage',
      },
      {
        text: '供应商管理',
        icon: businessOutline,
        // Open to any company type with the right, unlike the goods above: a brand with 1007 sees
        // the suppliers but not 商品管理.
        shown: ({ user }) => hasRight(user, RightCode.PRODUCTS),
        checks: [active, approved],
        route: '/productManage/supplierListPage',
      },
      enrolments,
      {
        text: '内部用户',
        icon: peopleOutline,
        shown: ({ user }) => hasRight(user, RightCode.INNER_USERS),
        checks: [active, allowed(RightCode.INNER_USERS), approved],
        route: '/internal-users',
      },
      {
        text: '买手统计',
        icon: statsChartOutline,
        // Depends on the user being an operator in a studio, not on a right, so there is no
        // allowed check to go with it.
        shown: ({ user }) => isOf(user, CompanyType.STUDIO) && isOperator(user),
        checks: [active],
        route: '/productManage/myPutawayPage',
      },
    ],
  },

  {
    title: '实用工具',
    entries: [
      { text: '领券中心', icon: giftOutline, route: '/place-order/coupon-receive-center' },
      { text: '现金券', icon: ticketOutline, ...to('/place-order/coupon-select', { select: false }) },
      customerService,
      { text: '发票申请', icon: receiptOutline, route: '/asset/invoice' },
      {
        text: '采购单',
        icon: clipboardOutline,
        shown: ({ user }) => hasRight(user, RightCode.SUPPLIERS) && isOf(user, CompanyType.STUDIO),
        route: '/my-tools/purchase-note',
      },
      {
        text: '学院',
        icon: schoolOutline,
        shown: inView('personal'),
        checks: [active],
        route: '/infomodule/fashionClassroomPage',
        // Stores the text "true" for individuals and users without a company type, otherwise
        // "false". openingOf() doesn't run prepare, so whoever follows the route has to call it
        // first.
        prepare: ({ user }) => atHand.write('goFashionClassroom', String(!user.companyType || isIndividual(user))),
      },
      { ...enrolments, shown: inView('personal') },
      { text: '加入企业', icon: enterOutline, shown: inView('personal'), route: '/my-tools/company-list' },
      {
        text: '供应商',
        icon: storefrontOutline,
        // An empty supplierCode means the company is no supplier, and the entry stays hidden.
        shown: ({ user, supplierCode }) => viewOf(user) === 'company' && !!supplierCode,
        route: '/my-tools/supplier-statistics',
        query: ({ supplierCode }) => ({ supplierCode }),
      },
    ],
  },
];

/**
 * Undefined both for an entry without a route, such as appShare, and for a route function that
 * finds no page for this account.
 */
const routeOf = ({ route }: MenuEntry, my: MyAccount): PagePath | undefined =>
  typeof route === 'function' ? route(my) : route;

/** Whether there is a page behind the entry: some company types have none. */
export const leads = (entry: MenuEntry, my: MyAccount): boolean => !!routeOf(entry, my);

/** The blocks and entries that this user gets to see. */
export const menusFor = (my: MyAccount): MenuBlock[] =>
  menus
    .filter(({ shown }) => shown?.(my) ?? true)
    .map((block) => ({
      ...block,
      entries: block.entries
        .filter(({ shown }) => shown?.(my) ?? true)
        .map((entry) => ({ ...entry, isIdle: !leads(entry, my) })),
    }));

/** Where a tap leads, or what stands against it. */
export function openingOf(
  entry: MenuEntry,
  my: MyAccount,
): { refusal?: string; route?: PagePath; queryParams?: Record<string, unknown> } {
  // The order of the checks is the order of the reasons: in state 6 active answers first, and
  // approved is no longer asked. An entry without checks goes straight on.
  for (const check of entry.checks ?? []) {
    const refusal = check(my);
    if (refusal) return { refusal };
  }
  const { query } = entry;
  // The route can be undefined without a refusal, as with appShare or a company type that has no
  // preview, so callers must allow for a tap that opens nothing.
  return { route: routeOf(entry, my), queryParams: typeof query === 'function' ? query(my) : query };
}
