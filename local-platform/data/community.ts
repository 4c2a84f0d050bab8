/*
 * Makes up what belongs to a user's community: the people he has invited, the orders that earn him
 * a rebate, and the WeChat codes of himself and his tutor. `communityNum` steers all three: it
 * sets how many people he has invited, and users without a community get neither orders nor codes.
 * Names, amounts and states are worked out from positions in the lists, so the same input gives
 * the same ones.
 */
import type { CommunityOrder, Member, WechatContacts } from '../../src/api/community';
import { drawn } from '../pictures';
import { codeScene } from '../pictures/scenes';
import type { Item } from './goods';
import { daysAgo, idOf } from './ids';
import type { User } from './users';
import { cents } from './wallet';

/** Somebody whom a user has invited. */
export interface Invited extends Member {
  inviterId: string;
  createDate: string;
  /** Has ordered before. */
  hasTraded: boolean;
  paidAmount: number;
}

const surnames = '李张刘陈杨黄吴周徐孙胡朱高林何郭马罗梁宋';
const givenNames = ['晓燕', '建国', '丽华', '志明', '雪梅', '文静', '海涛', '秀英', '俊杰', '小红'];
/**
 * Both parts depend on the remainder by 20 at most, so names repeat after 20 numbers; the factor 7
 * mixes the order of the given names.
 */
const nameOf = (number: number) => surnames[number % surnames.length] + givenNames[(number * 7) % givenNames.length];

/** Two of three people in a user's community are there by his own invitation. */
export const createMembers = (users: User[]): Invited[] =>
  users.flatMap(({ userId, communityNum }, user) =>
    Array.from({ length: Math.ceil((communityNum * 2) / 3) }, (_, index) => {
      // Leaves 31 numbers to each user, which keeps the phones of different users' people apart as
      // long as nobody has invited more.
      const number = user * 31 + index;
      // At index 4, 13, 22 and so on the name is missing, and the odd ones among them have a
      // nickname instead. Every third person hasn't ordered and has paid 0; for the others the sum
      // falls by 410 with each place and stops at 0.
      return {
        inviterId: userId,
        // Not everybody has told his name.
        userName: index % 9 === 4 ? '' : nameOf(number),
        wxNickname: index % 9 === 4 && index % 2 ? `微信用户${number}` : '',
        userGrade: index % 6 === 1 ? 2 : 1,
        phone: `139${String(10_000_000 + number * 977)}`,
        createDate: daysAgo(index * 3),
        hasTraded: index % 3 !== 2,
        paidAmount: index % 3 === 2 ? 0 : cents(Math.max(0, 5600.5 - index * 410)),
      };
    }),
  );

export interface CommunityOrderData extends CommunityOrder {
  /** Who earns the rebate, and whether he has ordered it himself (1) or somebody of his community has (2). */
  userId: string;
  orderBelongto: number;
}

/** Over the last months, newest first: something on most days. */
export const createCommunityOrders = (users: User[], items: Item[]): CommunityOrderData[] =>
  users
    .filter(({ communityNum }) => communityNum)
    .flatMap(({ userId, userName }, user) =>
      Array.from({ length: 36 }, (_, index) => {
        // One of the goods at an even index, two at an odd one.
        const goods = items.slice(user + index, user + index + 1 + (index % 2));
        const orderRowList = goods.map(({ productName, finePaths, showPrice, itemStandard }, row) => {
          // The goods used here need both specs, and two colours for a second row: for an offer
          // without colours `colours` would be undefined and reading from it would throw.
          const { 颜色: colours, 尺码: sizes } = JSON.parse(itemStandard) as Record<string, string[]>;
          return {
            itemName: productName,
            itemPrice: showPrice,
            goodsAmount: 3 + ((index + row) % 5),
            briefPath: finePaths,
            productStandard: JSON.stringify({ 颜色: colours[row % 2], 尺码: sizes[index % sizes.length] }),
          };
        });
        const sumPrice = cents(orderRowList.reduce((sum, row) => sum + row.itemPrice * row.goodsAmount, 0));
        const days = index * 3;
        // Index 5, 16 and 27 get state 5. Otherwise age decides: today's order has 1, those of 3,
        // 6 and 9 days ago have 3, 2 and 3, and from 12 days on it is 4.
        const orderState = index % 11 === 5 ? 5 : days < 3 ? 1 + (index % 2) : days < 12 ? 2 + (index % 2) : 4;
        const orderBelongto = index % 4 === 3 ? 1 : 2;
        // The 36 orders fit into the hundred ids kept for each user. The award is 5% of the goods'
        // sum, without regard to coupon and sending fee.
        return {
          userId,
          orderBelongto,
          orderId: idOf(91, user * 100 + index + 1),
          addressee: orderBelongto === 1 ? userName : nameOf(index + user),
          orderState,
          buyDate: daysAgo(days),
          sumPrice,
          couponAmount: index % 5 === 0 ? 20 : 0,
          sendFee: index % 3 === 0 ? 12 : 0,
          awardAmount: cents(sumPrice * 0.05),
          orderRowList,
        };
      }),
    );

/** Who can be reached over WeChat, by user. Everybody's tutor is the one who came before him. */
export const createWechatContacts = (users: User[]): Map<string, WechatContacts> => {
  const codeOf = (number: number) => ({
    id: `tamsora_${number}`,
    code: drawn(`codes/${number}.png`, () => codeScene(`https://u.example.com/${number}`)),
  });
  // The very first user is left out, so looking him up in the map gives undefined.
  return new Map(
    users
      .slice(1)
      .filter(({ communityNum }) => communityNum)
      .map(({ userId }, index) => {
        // The first one here gets code 2 and tutor 1, the next 3 and 2: the tutor's code is the
        // own code of the entry before.
        const [own, tutor] = [codeOf(index + 2), codeOf(index + 1)];
        return [
          userId,
          { userWxCode: own.id, userQrcode: own.code, relatedWxCode: tutor.id, relatedQrcode: tutor.code },
        ];
      }),
  );
};
