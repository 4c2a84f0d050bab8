/** A person with an account. What the client gets to see of it is `userAccess` in `calls/session.ts`. */
export interface User {
  userId: string;
  phone: string;
  passwd: string;
  userName: string;
  fullName: string;
  userPhoto: string;
  /** Absent for people who belong to no company. */
  companyId?: string;
  /** 8 for individuals; a company's people take the type of their company. */
  companyType?: number;
  /** Rights, such as "1005,1007". */
  judgeId: string;
  jobPosition: string;
  userType: number;
  userLevel: number;
  levelValid: string;
  userGrade: number;
  userCode: string;
  isNewCFlag: boolean;
  showRebate: boolean;
  frozen?: boolean;
  /** The account's WeChat openid, once bound. */
  wxOpenid?: string;
  /** What `npm start` says about this user in its list of sign-ins. */
  about: string;
}

/** Everybody's password in the demo data. */
export const demoPassword = 'tamsora8';

const idOf = (prefix: string, number: number) => prefix.padEnd(24 - 4, '0') + String(number).padStart(4, '0');

export const newUser = (number: number, phone: string, more: Partial<User> = {}): User => ({
  userId: idOf('a1', number),
  phone,
  passwd: demoPassword,
  userName: `用户${phone.slice(-4)}`,
  fullName: '',
  userPhoto: '',
  judgeId: '',
  jobPosition: '',
  userType: 1,
  userLevel: 0,
  levelValid: '',
  userGrade: 1,
  userCode: `U${String(number).padStart(5, '0')}`,
  isNewCFlag: false,
  showRebate: true,
  about: '',
  ...more,
});

const person = (number: number, userName: string, about: string, more: Partial<User> = {}) =>
  newUser(number, `138000000${String(number).padStart(2, '0')}`, { userName, fullName: userName, about, ...more });

export const createUsers = (): User[] => [
  person(1, '王芳', 'individual', { companyType: 8 }),
  person(2, '李娜', 'nobody yet: has not chosen an identity'),
];
