import type { payCalls } from '../../src/api/pay';
import type { Answers } from '../api';

export const payAnswers: Answers<typeof payCalls> = {
  'pay/cashaccount/myassets': (_, __, { user }) => user.assets,
};
