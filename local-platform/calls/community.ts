/*
 * Answers the calls about a user's community: whom he invited, what was bought, which rebates came
 * of it, and his contact codes. Most figures start from `tradeOf`, the community orders in states
 * 2 to 4, or from `invitedBy`, the members with the user as inviter. Periods are picked by
 * comparing date strings, which works because year, month and day stand in that order. Sums of
 * money pass through `cents` at the end. Two calls write: one sets a member's grade, the other
 * replaces the user's entry in `wechatContacts`.
 */
import type { Code } from '../../src/api/call';
import type { communityCalls } from '../../src/api/community';
import { paged, refuse } from '../api';
import type { Answers } from '../api';
import type { Data } from '../data';
import type { CommunityOrderData } from '../data/community';
import { daysAgo } from '../data/ids';
import type { User } from '../data/users';
import { cents, perDay } from '../data/wallet';

/** What a user's community has bought and paid. */
const tradeOf = ({ userId }: User, { communityOrders }: Data) =>
  communityOrders.filter(
    (order) => order.userId === userId && order.orderBelongto === 2 && [2, 3, 4].includes(Number(order.orderState)),
  );
/**
 * The sum starts at 0, so no orders give 0. `cents` is applied once to the finished total, not to
 * each addend.
 */
const sumOf = (orders: CommunityOrderData[]) => cents(orders.reduce((sum, { sumPrice }) => sum + sumPrice, 0));

/** Those whom the user has invited himself. */
const invitedBy = ({ userId }: User, { members }: Data) => members.filter(({ inviterId }) => inviterId === userId);

/**
 * `invitedBy` returns a new array each time, so the sorting in `userdirectinvitelist` leaves
 * `data.members` in its order. The member objects inside are the stored ones, though, and a change
 * to one of them lasts.
 */
export const communityAnswers: Answers<typeof communityCalls> = {
  'user/userrelate/spotuserinfo': (_, { wechatContacts, users }, { user }) => ({
    userGrade: user.userGrade,
    communityNum: user.communityNum,
    relatedUserPhoto: wechatContacts.has(user.userId) ? users[0].userPhoto : '',
  }),
  'user/userrelate/usercommunityinfolately': (_, data, { user }) => {
    const members = invitedBy(user, data);
    // Read once, so that month and day come from the same moment even around midnight.
    const now = daysAgo(0);
    // Of a date in the form YYYY-MM-DD the first 7 characters are the month and the first 10 the
    // day. `startsWith` then selects the period, and whatever counts for the day counts for the
    // month too.
    const [month, day] = [now.slice(0, 7), now.slice(0, 10)];
    const orders = tradeOf(user, data);
    return {
      communityMonthNun: members.filter(({ createDate }) => createDate.startsWith(month)).length,
      communityDayNun: members.filter(({ createDate }) => createDate.startsWith(day)).length,
      communityMonthTraded: sumOf(orders.filter(({ buyDate }) => buyDate.startsWith(month))),
      communityDayTraded: sumOf(orders.filter(({ buyDate }) => buyDate.startsWith(day))),
    };
  },
  'user/userrelate/usertradeddata': ({ startDate, endDate }, data, { user }) =>
    perDay(
      tradeOf(user, data).filter(({ buyDate }) => buyDate >= startDate && buyDate <= endDate),
      ({ buyDate }) => buyDate,
      ({ sumPrice }) => sumPrice,
    ).map(({ createDate, amount }) => ({ createDate, tradedAmount: amount })),
  'user/userrelate/userinvitedata': ({ startDate, endDate }, data, { user }) =>
    perDay(
      invitedBy(user, data).filter(({ createDate }) => createDate >= startDate && createDate <= endDate),
      ({ createDate }) => createDate,
      () => 1,
    ).map(({ createDate, amount }) => ({ createDate, userAmount: amount })),
  'user/userrelate/querymytradedamount': (_, data, { user }) => {
    const orders = tradeOf(user, data);
    // Turns YYYY-MM-DD into YYYYMM. Replacing the first hyphen is enough, because the seven
    // characters hold just one.
    const monthOf = (date: string) => date.slice(0, 7).replace('-', '');
    // Only months with orders appear. A month that has nothing but rebates is left out, and a user
    // without orders gets an empty object.
    const months = [...new Set(orders.map(({ buyDate }) => monthOf(buyDate)))];
    return Object.fromEntries(
      months.map((month) => {
        const those = orders.filter(({ buyDate }) => monthOf(buyDate) === month);
        // Paid covers states 2, 3 and 4, traded only state 4. An order of 100 in state 4 and one
        // of 50 in state 2 make 150 paid, 100 traded and 50 untraded.
        const [paid, traded] = [sumOf(those), sumOf(those.filter(({ orderState }) => Number(orderState) === 4))];
        // A rebate counts in the month of its own ledger row, which need not be the month of the
        // order behind it.
        const rebates = data.ledger.filter(
          (row) => row.userId === user.userId && row.changeType === 4 && monthOf(row.createDate) === month,
        );
        return [
          month,
          {
            communityMonthPaid: paid,
            communityMonthTraded: traded,
            communityMonthUntraded: cents(paid - traded),
            monthRebate: cents(rebates.reduce((sum, { changeAmount }) => sum + changeAmount, 0)),
          },
        ];
      }),
    );
  },

  'user/userrelate/comminitydirecttradedlist': ({ userState, pageNumber, pageSize }, data, { user }) => {
    const members = invitedBy(user, data);
    const traded = members.filter(({ hasTraded }) => hasTraded);
    const untraded = members.filter(({ hasTraded }) => !hasTraded);
    const shown = Number(userState) === 2 ? traded : untraded;
    // The first count spans the whole community, the direct ones only those the user invited. With
    // `communityNum` 10, 3 invited members untraded and 2 traded, `tradedNum` is 7 and
    // `directTradedNum` 2.
    return {
      tradedNum: user.communityNum - untraded.length,
      untradedNum: untraded.length,
      directTradedNum: traded.length,
      directUntradedNum: untraded.length,
      directInviteList: paged(shown, { pageNum: pageNumber, pageSize }).rows,
    };
  },
  'user/userrelate/userdirectinvitelist': ({ pageNumber, pageSize }, data, { user }) =>
    paged(
      invitedBy(user, data).sort((one, other) => other.paidAmount - one.paidAmount),
      { pageNum: pageNumber, pageSize },
    ),
  'user/userrelate/querydirectinvitationtrade': ({ yearMonth, ...request }, data, { user }) => {
    // The current month gets the full share, any other month 0.7 of it. A `paidAmount` of 100
    // gives 200 paid, 100 traded and 80 finished this month, and 140, 70 and 56 for another.
    const share = daysAgo(0).startsWith(yearMonth.slice(0, 7)) ? 1 : 0.7;
    // Each member is copied before the figures are added, so they don't end up in the stored rows.
    const rows = invitedBy(user, data).map((member) => ({
      ...member,
      communityMonthPaid: cents(member.paidAmount * 2 * share),
      communityMonthTraded: cents(member.paidAmount * share),
      monthFinish: cents(member.paidAmount * 0.8 * share),
    }));
    return paged(rows, request);
  },
  'user/userrelate/grantseconddistribution': ({ phone, operate }, data, { user }) => {
    // The search runs only among the user's own invited members; a phone number of somebody else's
    // member is refused like an unknown one.
    const member = invitedBy(user, data).find((row) => row.phone === phone);
    if (!member) throw refuse('user_relate_notsub_busi', '该手机号不是您的下级');
    // `member` is the stored object, so this assignment is the whole saving.
    member.userGrade = operate === '1' ? 2 : 1;
  },

  'user/userqrcode/getmywxqrcode': (_, { wechatContacts }, { user }) => wechatContacts.get(user.userId) ?? {},
  'user/userqrcode/editrelateqrcode': ({ userWxCode, userQrcode }, { wechatContacts }, { user }) => {
    // The related code and picture aren't part of this request. They are carried over from the old
    // entry, or start empty at the first edit.
    const known = wechatContacts.get(user.userId) ?? { relatedWxCode: '', relatedQrcode: '' };
    wechatContacts.set(user.userId, { ...known, userWxCode, userQrcode });
  },

  'order/spotorder/mycommunityorder': (request, { communityOrders }, { user }) => {
    const { startDate, endDate, profitState, orderBelongto, orderState } = request;
    const isOpen = (state: Code) => [2, 3].includes(Number(state));
    // `profitState` 2 admits only orders in states 2 and 3; other values don't filter. An empty
    // `orderState` admits them all. The conditions add up, so `profitState` 2 together with
    // `orderState` 4 finds nothing.
    const rows = communityOrders.filter(
      (order) =>
        order.userId === user.userId &&
        order.orderBelongto === Number(orderBelongto) &&
        order.buyDate >= startDate &&
        order.buyDate <= endDate &&
        (Number(profitState) !== 2 || isOpen(order.orderState)) &&
        (!orderState || Number(orderState) === order.orderState),
    );
    return paged(rows, request);
  },
  'order/addition/queryrebatelist': (request, { communityOrders }, { user }) =>
    paged(
      communityOrders.filter(({ userId, orderState }) => userId === user.userId && [2, 3].includes(Number(orderState))),
      request,
    ),
};
