/*
 * Checks the pure functions behind the choice of classes by replaying taps and comparing the
 * joined names and values.
 */
import type { GoodsClass } from '../../../api/commons';
import { choiceOf, type ChosenClass, withClass, withoutClass } from './chosen-classes';

const women: GoodsClass = { name: '女装', value: '11' };
const men: GoodsClass = { name: '男装', value: '14' };
const skirts: GoodsClass = { name: '裙装', value: '111', parent: '女装' };
const skirtSuits: GoodsClass = { name: '裙装套装', value: '112', parent: '女装' };

const names = (chosen: ChosenClass[]) => choiceOf(chosen).lastbtnname;
const choose = (...classes: GoodsClass[]) => classes.reduce(withClass, []);

it('names each class before those below it, in the order of the taps', () => {
  // Skirt suits were tapped before skirts, so 112 stands before 111, and both come before men,
  // though men was tapped earlier. The repeated taps on women and skirts add nothing.
  const chosen = choose(women, men, skirtSuits, skirts, women, skirts);
  expect(choiceOf(chosen)).toEqual({
    lastbtnname: '女装,裙装套装,裙装,男装',
    lastbtnvalue: '11,112,111,14',
    index: 1,
  });
});

it('takes a class away with those below it, which need it', () => {
  const chosen = choose(women, skirts, skirtSuits, men);
  expect(names(withoutClass(chosen, skirts))).toBe('女装,裙装套装,男装');
  const rest = withoutClass(chosen, women);
  // The row for women is gone, so skirts finds no parent to join and is dropped.
  expect(names(withClass(rest, skirts))).toBe('男装');
  expect(names(withoutClass(rest, men))).toBe('');
});
