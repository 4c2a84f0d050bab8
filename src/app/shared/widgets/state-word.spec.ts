/*
 * Checks the colour of a state by who looks at it. The last row makes sure that the name of an
 * inherited object member counts as an unknown word.
 */
import { stateColour } from './state-word';

it.each([
  ['待付款', 'buyer', 'accent'],
  ['待付款', 'seller', 'warn'],
  ['待发货', 'buyer', 'warn'],
  ['待发货', 'seller', 'accent'],
  ['审核不通过', 'onlooker', 'accent'],
  ['待收货', 'buyer', 'warn'],
  ['订单完成', 'seller', 'ok'],
  ['订单关闭', 'buyer', 'ink-3'],
  ['constructor', 'buyer', 'ink-3'],
] as const)('the state %s has for a %s the colour %s', (word, viewer, token) => {
  expect(stateColour(word, viewer)).toBe(`var(--${token})`);
});
