/*
 * Checks the rules for demands without any page: which problem is told first, what a stored demand
 * looks like when it is sent back, how criteria become words, and which kinds a company may
 * publish. The cases start from a complete demand or a stored one and change only what they are
 * about.
 */
import type { InfoItem } from '../../../../api/infomanage';
import { criteriaValues } from './criteria';
import { demandForm, demandProblem, demandToSend, demandValues, type DemandValues, hasInvite } from './demand-form';
import { demandKinds, needsInvite } from './demand-kinds';

/**
 * A body in text mode that has its text, so it passes; single cases switch one property.
 */
const written = {
  ...{
    ContentType: true,
    infoUrl: '',
    hasText: true,
    isRewritten: false,
    hasOlder: false,
    contentList: null,
    hasBoth: false,
  },
};
/**
 * The change is spread last and only one level deep, so a case that touches the body has to give a
 * whole one.
 */
const filled = (change: Partial<DemandValues> = {}): DemandValues => ({
  ...demandForm().getRawValue(),
  ...{ secondType: 11, infoName: '找品牌', contact: { name: '周晓岚', tel: '1' } },
  body: written,
  ...change,
});

// Each row holds the expected message, the change and the company type. Type 3 never has to give
// criteria, type 4 only for kind 11, and type 9 for all kinds but 14. The last row passes because
// only a null invite counts as missing, not an empty one.
it.each<[string | undefined, Partial<DemandValues>, number]>([
  [undefined, {}, 3],
  ['请填写需求类型！', { secondType: '', infoName: '' }, 3],
  ['请填写需求标题！', { infoName: '' }, 3],
  // A link of the other mode is no body, nor the other way round.
  ['详情内容和链接网页必须填写一个！', { body: { ...written, infoUrl: 'a.com', hasText: false } }, 3],
  ['详情内容和链接网页必须填写一个！', { body: { ...written, ContentType: false } }, 3],
  ['请填写联系信息！', { contact: { name: '1', tel: '' } }, 4],
  ['请填写意向对象！', {}, 4],
  [undefined, { secondType: 12 }, 4],
  ['请填写意向对象！', { secondType: '13' }, 9],
  [undefined, { secondType: '14' }, 9],
  [undefined, { invite: {} }, 9],
])('tells %s of %o by a company of type %i', (problem, change, companyType) => {
  expect(demandProblem(filled(change), false, companyType)).toBe(problem);
});

/**
 * The "-" stands where no age range was given, and the class without subclasses tests the empty
 * list.
 */
const stored: InfoItem = {
  ...{ infoId: 'i1', infoType: 2, secondType: 13, infoName: '招商', infoState: 5, scanNum: 7, infoPicture: 'a.jpg' },
  textContent: '<p>旧</p>',
  infoInvite: {
    goodsClass: { 女装: ['上装', '裙装'], 鞋包: [] },
    goodsClassValue: '1,2',
    ageRange: '-',
    style: '甜美',
  },
};

it('sends a stored demand back with all that it has but its text, and its criteria for the kind that it has now', () => {
  // Kind 13 becomes 11 after loading, so the criteria must go out for company type 1, the one that
  // kind 11 looks for.
  const sent = demandToSend({ ...demandValues(stored), secondType: 11 }, 'i1', stored);
  expect(sent).toMatchObject({ scanNum: 7, infoPicture: 'a.jpg', infoState: 5, secondType: 11, textContent: null });
  expect(sent.inviteCompanyList).toMatchObject([{ goodsClass: '1,2', goodsClassValue: '1,2', inviteCompanyType: 1 }]);
  const rewritten = { ...written, isRewritten: true };
  expect(demandToSend({ ...demandValues(stored), body: rewritten }, 'i1', stored)).toMatchObject({
    ...{ textContent: null, infoContent: null, infoPicture: null },
  });
  // In link mode the text goes out as an empty string, not as null: linkToSend is spread after the
  // default and wins.
  const link = { ...written, ContentType: false, infoUrl: 'a.com' };
  expect(demandToSend({ ...demandValues(stored), body: link }, 'i1', stored)).toMatchObject({
    ...{ textContent: '', infoPicture: '' },
  });
  // The platform writes its posts here, too.
  expect([sent.infoType, demandToSend(demandValues(stored), 'i1', { ...stored, infoType: 3 }).infoType]).toEqual([
    2, 3,
  ]);
});

it('puts criteria into words', () => {
  // The old picture alone is enough for hasOlder.
  const { invite, body } = demandValues(stored);
  expect([body.hasText, body.hasOlder]).toEqual([true, true]);
  expect(criteriaValues(invite!)).toEqual({
    ...{ brandGoodsClassStr: '女装 上装 裙装 鞋包', ageRange: '', style: '甜美', hotPrice: '', coldPrice: '' },
  });
  // The middle one is false because the company type is no criterion, and neither an empty string
  // nor "-" says anything.
  expect([
    hasInvite(invite),
    hasInvite({ inviteCompanyType: 1, ageRange: '', style: '-' }),
    hasInvite({ style: '甜美' }),
  ]).toEqual([true, false, true]);
});

it('lets companies look for others than their own kind', () => {
  // A code may come as a string, as '9' does. Type 8 is not among the known companies and gets no
  // kinds.
  expect([1, 4, '9', 8].map(demandKinds)).toEqual([[12, 13, 14], [11, 12, 13], [11, 12, 13, 14], []]);
  expect(needsInvite(11, '4')).toBe(true);
});
