import type { orderCalls } from '../../src/api/order';
import { paged } from '../api';
import type { Answers } from '../api';

export const orderAnswers: Answers<typeof orderCalls> = {
  'order/spotorder/transactiontrends': (_, { dealTrends }) => dealTrends,

  // One group for each seller.
  'order/ordertruck/getmytruck': (_, { truck, items }, { user }) => {
    const lines = truck
      .filter(({ userId }) => userId === user.userId)
      .map((line) => ({ ...items.find(({ itemId }) => itemId === line.itemId)!, ...line }));
    return [...new Set(lines.map(({ companyId }) => companyId))].map((companyId) => {
      const truckItemList = lines.filter((line) => line.companyId === companyId);
      return { goodsCompanyId: companyId, goodsCompanyName: truckItemList[0].companyName, truckItemList };
    });
  },

  'order/addition/queryitemevaluationarray': ({ itemId, ...request }, { evaluations }) =>
    paged(
      evaluations.filter((row) => row.itemId === itemId),
      request,
    ),
};
