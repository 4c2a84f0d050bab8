import { drawn } from '../pictures';
import { portraitScene } from '../pictures/scenes';
import { daysAgo, idOf } from './ids';

/** A person with an account. What the client gets to see of it is `userRecord` in `calls/session.ts`. */
export interface User {
  userId: string;
  phone: string;
  passwd: string;
  userName: string;
  fullName: string;
  userPhoto: string;
  /** Absent for people who belong to no company. */
  companyId?: string;
  /** 8 for individuals; a company's people get the type of their company instead. */
  companyType?: number;
  /** Codes of what the user may do, such as "1005,1007". */
  judgeId: string;
  /** Registered the company that he belongs to. */
  isOwner?: boolean;
  jobPosition: string;
  /** 1 user, 2 platform operator. */
  userType: number;
  userLevel: number;
  levelValid: string;
  /** 1 ordinary, 2 second-level and 3 first-level distributor. */
  userGrade: number;
  /** The user's own code in invitations and shared links. */
  userCode: string;
  isNewCFlag: boolean;
  showRebate: boolean;
  frozen?: boolean;
  /** The account's WeChat openid, once bound. */
  wxOpenid?: string;
  /** Balance, rebate to come and rebate so far, in yuan. */
  assets: { amount: number; unreachAmount: number; rebate: number };
  /** People whom the user has brought to the platform. */
  communityNum: number;
  /** What the list of sign-ins says about the user; only the demo data have it. */
  about?: string;
}

/** Everybody's password in the demo data. */
export const demoPassword = 'tamsora8';

export const newUser = (number: number, phone: string, more: Partial<User> = {}): User => ({
  userId: idOf(20, number),
  phone,
  passwd: demoPassword,
  userName: `用户${phone.slice(-4)}`,
  fullName: '',
  userPhoto: '',
  // Whoever registers a company has to have the right to run one.
  judgeId: '1005',
  jobPosition: '',
  userType: 1,
  userLevel: 0,
  levelValid: '',
  userGrade: 1,
  userCode: `U${String(number).padStart(5, '0')}`,
  isNewCFlag: false,
  showRebate: true,
  assets: { amount: 0, unreachAmount: 0, rebate: 0 },
  communityNum: 0,
  ...more,
});

/** What whoever runs a company may do. */
export const companyRights = '1005,1006,1007,1008,1009,1010,1011,1012,101201,1016';
const individual = { companyType: 8 };
const staff = (company: number, judgeId: string, jobPosition: string) => ({
  companyId: idOf(10, company),
  judgeId,
  jobPosition,
});
const owner = (company: number, judgeId = companyRights) => ({ ...staff(company, judgeId, '总经理'), isOwner: true });

const penniless = { assets: { amount: 0, unreachAmount: 0, rebate: 0 }, communityNum: 0 };

/** The demo users, each called by what he is for a test. */
const described = {
  buyer: ['王芳', 'individual', { ...individual, wxOpenid: 'wx-wangfang' }],
  newcomer: ['', 'has given no name and chosen no identity yet, and has no money', penniless],
  brandOwner: ['陈思远', 'brand 锦衣坊, all rights', owner(1)],
  studioOwner: ['林青禾', 'design studio 青禾, all rights, on the home page', owner(2)],
  retailer: ['赵一鸣', 'retailer 悦木, all rights', owner(3)],
  mallOwner: ['周晓岚', 'shopping centre 锦里天街, all rights', owner(4)],
  factoryOwner: ['何志强', 'factory 恒制, all rights', owner(5)],
  fabricSupplier: ['沈佳怡', 'fabric supplier 云锦, all rights', owner(6)],
  trimsSupplier: ['丁小满', 'trims supplier 小满, all rights', owner(7)],
  thirdParty: ['顾明', 'third party 衣学堂, all rights', owner(8)],
  draftBrand: ['叶拾', 'brand 拾叶, a draft (state 1)', owner(9)],
  waitingBrand: ['徐初', 'brand 初棉, awaiting review (state 2)', owner(10)],
  brandUnderReview: ['白璐', 'brand 白露, under review (state 3)', owner(11)],
  refusedBrand: ['夏雨', 'brand 半夏, refused (state 4)', owner(12)],
  frozenBrand: ['江澜', 'brand 江南里, frozen (state 6)', owner(13)],
  expiredBrand: ['石光', 'brand 旧时光, expired (state 7)', owner(14)],
  staffWithoutRights: ['吴桐', '锦衣坊 staff without any right', staff(1, '', '店员')],
  customerService: ['孙悦', '锦衣坊 customer service (right 2002)', staff(1, '2002', '客服')],
  productManager: [
    '钱多多',
    '青禾 product manager (rights 1007 and 1008), platform operator',
    { ...staff(2, '1007,1008', '商品经理'), userType: 2 },
  ],
  distributor: [
    '郑凯',
    'individual, first-level distributor',
    { ...individual, userGrade: 3, userLevel: 2, levelValid: daysAgo(-300) },
  ],
  frozenUser: ['冯冬', 'frozen account: cannot sign in', { ...individual, frozen: true }],
  userWithLongName: [
    '唐婉仪小姐的衣橱',
    'individual with a long name, hides money',
    { ...individual, showRebate: false },
  ],
  secondStudioOwner: ['苏木', 'design studio 木梨, all rights', owner(15)],
  thirdStudioOwner: ['罗川', 'design studio 山川, all rights', owner(16)],
  secondBrandOwner: ['陆野', 'brand 鹿野, all rights', owner(17)],
} satisfies Record<string, [name: string, about: string, more: Partial<User>]>;

const phoneOf = (index: number) => `138000000${String(index + 1).padStart(2, '0')}`;

/** Everybody's phone: `signIn(page, people.buyer)`. */
export const people = Object.fromEntries(Object.keys(described).map((name, index) => [name, phoneOf(index)])) as Record<
  keyof typeof described,
  string
>;

export const createUsers = (): User[] =>
  Object.values(described).map(([userName, about, more], index) => {
    const number = index + 1;
    return newUser(number, phoneOf(index), {
      userName,
      fullName: userName,
      userPhoto: drawn(`portraits/${number}.jpg`, () => portraitScene(number, !/[明强光凯冬川野远鸣]/.test(userName))),
      assets: { amount: 1280.5 + number * 37, unreachAmount: 86.4, rebate: 12560 + number },
      communityNum: number * 7,
      about,
      ...more,
    });
  });
