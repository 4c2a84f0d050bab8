import type { HotBroadcastWord } from '../../src/api/infomanage';
import type { Feedback } from '../../src/api/user';
import { createAlbumEnrolls } from './album-enrolls';
import { createAlbums } from './albums';
import { createAddresses } from './addresses';
import { createFurtherEnrolls, createReaders } from './audience';
import { createConversations } from './chat';
import { createCommunityOrders, createMembers, createWechatContacts } from './community';
import { type Company, createCompanies } from './companies';
import { createCouponOffers, createCoupons } from './coupons';
import { colours, createEvaluations, createGoodsClasses, createItems } from './goods';
import { createHelpArticles } from './help';
import { createAdverts, createDealTrends, createHome, createListingPages } from './home';
import { idOf } from './ids';
import { createJoinRequests } from './join-requests';
import { createLogisticsCompanies } from './logistics';
import { createMessages } from './messages';
import { createFurtherOffers, createProducts, createSpecialBuyers, createSuppliers } from './products';
import { createPrograms } from './programs';
import { createPublications } from './publications';
import { createBills, createOrders, createParcelRows } from './orders';
import { createCollections, createConcerns, createEnrolls, createFootprints, createGoodsEnrolls } from './records';
import { createServicePackages, type HeldPackage } from './service-packages';
import { createSpecifications } from './specs';
import { createMarketSuppliers } from './suppliers';
import { createStudioGoods } from './studio-goods';
import { createPlannedThemes, createThemes } from './themes';
import { createTruck } from './truck';
import { createUsers } from './users';
import {
  createBankCards,
  createInvoices,
  createInvoiceTitles,
  createLedger,
  createPurchases,
  createRealNames,
  createWithdrawals,
} from './wallet';

/** The whole market, fresh for every platform that starts. Tests read and change it directly. */
export function createData() {
  const companies = createCompanies();
  const users = createUsers();
  const items = createItems(companies);
  const themes = createThemes(items);
  const invoiceTitles = createInvoiceTitles(users);
  const addresses = createAddresses(users);
  const publications = createPublications(companies, users, items);
  const albums = createAlbums(companies, items);
  const couponOffers = createCouponOffers();
  const orders = createOrders(users, items, addresses, companies);
  const ledger = createLedger(users, orders);
  return {
    users,
    companies,
    /** What was approved of the companies that have changed their registration since, by company id. */
    approvedCompanies: new Map<string, Company>(),
    /** Whose goods are on sale, as buyers know them. */
    marketSuppliers: createMarketSuppliers(companies),
    goodsClasses: createGoodsClasses(),
    items: [...items, ...createFurtherOffers(items), ...createStudioGoods(companies, items)],
    /** What sellers describe once and sell in one offer or several. */
    products: createProducts(items, users),
    suppliers: createSuppliers(users, companies),
    specialBuyers: createSpecialBuyers(users),
    themes,
    /** Themes that only sellers see yet. */
    plannedThemes: createPlannedThemes(themes),
    adverts: createAdverts(items, themes),
    home: createHome(items, themes),
    dealTrends: createDealTrends(),
    evaluations: createEvaluations(items, users),
    truck: createTruck(users, items),
    /** Every list of the wallet has the newest row first. */
    ledger,
    withdrawals: createWithdrawals(ledger),
    bankCards: createBankCards(users),
    realNames: createRealNames(users),
    purchases: createPurchases(users, items),
    invoiceTitles,
    invoices: createInvoices(invoiceTitles, items),
    members: createMembers(users),
    communityOrders: createCommunityOrders(users, items),
    wechatContacts: createWechatContacts(users),
    addresses,
    orders,
    /** What lies in the parcels of the orders. */
    parcelRows: createParcelRows(orders),
    logisticsCompanies: createLogisticsCompanies(),
    bills: createBills(users),
    /** Every payment that a payment app has told of, whatever it was for. */
    payments: [] as { payIds: string; amount: number }[],
    couponOffers,
    coupons: createCoupons(users, couponOffers),
    helpArticles: createHelpArticles(),
    /** Settings that the client asks for by name. Records are sent as JSON text. */
    constants: {
      MARKETING_SECENDPAGE_PAGEINFO_CONSTANT: createListingPages(items),
      MARKETING_HIDE_IOS_VERSION_REVIEW: { appVersion: '0.0.0' },
      MARKETING_CONTACTINFO_NOTIFY_CONTENT: 'IOS_PAY_ACCESS',
      SPOT_ORDER_BANKPAY_ORDERFEE_BASE: '5000',
      APP_HOME_CONSTANT: { makeMoneyPageMsg: { newUserRegValue: 30 } },
      SPOT_ORDER_DELIVERFEE_FIRSTORDER: 'true',
      SPOT_ORDER_DELIVERFEE_FREE_BASE: '800',
      shareItemPosterHeader: themes[0].themeId,
      PRODUCT_SPECIFICATIONS: createSpecifications(colours),
      ITEM_SHELF: { display_interval: 15 },
      BJQ_HKVNL_UIVMR_HOJR_TIQPVS_PV54: 'local-short-link-key',
    } as Record<string, unknown>,
    /** What users collected, and below whom they follow: a row lies here as long as they do. */
    collections: createCollections(users, items, publications, companies),
    concerns: createConcerns(users, companies),
    /** What users have looked at, the latest last. */
    footprints: createFootprints(users, items, publications),
    /** Who has looked at publications before that. */
    readers: createReaders(users, publications, companies),
    publications,
    /** Lines that run through the search box of the information tab. */
    hotWords: [
      { type: 'tradeBulletin', infoName: '碎花连衣裙一天返单 2,600 件' },
      { type: 'active', infoName: '锦衣坊秋冬订货会开放报名' },
      { type: 'all', infoName: '橱窗陈列' },
    ] as HotBroadcastWord[],
    /** Enrolments in activities, and answers to demands. */
    enrolls: [...createFurtherEnrolls(users, publications, companies), ...createEnrolls(users, publications)],
    /** Enrolments in activities at which the platform sells goods. */
    goodsEnrolls: createGoodsEnrolls(users, publications),
    /** They can't look up whom to call. */
    companiesWithoutPackage: [idOf(10, 4)],
    servicePackages: createServicePackages(),
    heldPackages: [] as HeldPackage[],
    joinRequests: createJoinRequests(users, companies),
    feedback: [] as Feedback[],
    /** Nobody can look up whom to call there. */
    companiesWithoutContacts: [idOf(10, 18)],
    albums,
    programs: createPrograms(albums),
    /** Who has enrolled in which album, or subscribed to it. */
    albumEnrolls: createAlbumEnrolls(albums, users),
    messages: createMessages(users, items, publications, orders),
    ...createConversations(users, items, orders),
    /** Who wants to buy what, and who wants to be told when its sale begins. */
    interests: [] as { userId: string; itemId: string }[],
    reminders: [] as { userId: string; targetId: string; remindTime: string }[],
    /** Who is connected to the chat server and has said who he is, by id. */
    chatUsers: new Map<string, object>(),
    /** What a client is told that asks for a newer version of itself: `result` "true" offers one. */
    offeredVersion: { result: 'false', returnCode: '', returnUrl: '', versionDesc: '' },
    /** What the platform's people still have to look at. */
    reviews: new Set<() => void>(),
    /** Boot and click records, as the client sent them. */
    bootRecords: [] as unknown[],
    clickRecords: [] as unknown[],
    /** Addresses behind short links; `shortLinksFail` makes the first of the two services refuse. */
    shortLinks: [] as string[],
    shortLinksFail: false,
    /** Uploaded files, by their key in the object store. */
    files: new Map<string, { type: string; body: Buffer }>(),
    /** The codes that went out by SMS, newest last. */
    smsCodes: [] as { phone: string; aim: number; code: string }[],
    /** Whose code each opened invitation has named, until somebody registers by it. */
    invitations: new Map<string, string>(),
    /** Wrong passwords in a row, by phone. */
    wrongPasswords: new Map<string, number>(),
    /** Whom WeChat has vouched for without an account here, by openid: on which device. */
    wechatPeople: new Map<string, string>(),
    /** The device, as tokens name it, on which each user signed in last: that ends the session on any other. */
    terminals: new Map<string, string>(),
  };
}

export type Data = ReturnType<typeof createData>;
