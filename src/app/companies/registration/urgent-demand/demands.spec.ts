/*
 * Checks that found demands keep the list's order, stop at two and leave out the company's own
 * kind.
 */
import { demandsFor, demandsIn } from './demands';

it.each([
  [1, '找原创设计,找购物中心', '找原创设计,找购物中心'],
  [2, '品牌合作、百货专柜', '找品牌商,找购物中心'],
  [1, '找品牌商,找优质零售商,找原创设计', '找原创设计,找优质零售商'],
  [0, '品牌、工作室、零售', '找品牌商,找原创设计'],
  [4, '', ''],
])('finds for company type %i in "%s": %s', (companyType, text, found) => {
  expect(demandsIn(text, demandsFor(companyType)).join()).toBe(found);
});
