/*
 * Checks the rules of the previews without rendering anything: which actions a state allows, and
 * what the brand, studio and retailer views make of incomplete or oddly typed records. The tests
 * call `view` directly and flatten one section at a time into lines through `under`, so they
 * depend on section titles, labels and the order of parts.
 */
import type { BrandInfo } from '../../../api/company';
import type { Section } from '../sections/section';
import { actionsIn } from './actions';
import { brandPreview } from './brand-reg-preview.page';
import { retailerPreview } from './retailers-reg-preview.page';
import { studioPreview } from './studio-reg-preview.page';

/** What stands under a title: each fact as "label value", and how many pictures there are. */
function under(title: string, sections: Section[]): string[] {
  // The title has to exist: for an unknown one `find` gives undefined and the destructuring
  // throws, which fails the test.
  const { parts } = sections.find((section) => section.title === title)!;
  // A fact without a value still gives a line, ending in a space, whereas a picture without a path
  // gives none. Texts, films and slides aren't listed.
  return parts.flatMap(({ heading, facts, pictures }) => [
    ...(heading ? [heading] : []),
    ...(facts ?? []).map(([label, value]) => `${label} ${value ?? ''}`),
    ...(pictures ?? []).flatMap(({ path, alt }) => (path ? [`[${alt ?? path}]`] : [])),
  ]);
}

// States arrive as numbers or as digits in a text, and both have to find the same entry. An
// undefined state falls back to 'introduce', while 7 has an empty list, which joins to ''.
it.each([
  [undefined, 'introduce'],
  [1, 'discard introduce register'],
  ['2', 'revoke introduce'],
  [3, 'introduce'],
  ['4', 'discard introduce register'],
  [5, 'introduce register'],
  [6, 'introduce register'],
  [7, ''],
])('a registration in state %s can be changed by: %s', (state, actions) =>
  expect(actionsIn(state).join(' ')).toBe(actions),
);

it('a brand is shared with what it needs', () => {
  const { shared } = brandPreview.view({ brandId: 'b1', brandName: '锦衣坊', urgentDemand: '找零售商,找购物中心' });
  expect(shared).toMatchObject({
    title: '锦衣坊',
    digest: '品牌商：找零售商 , 找购物中心',
    route: '/company-info/brand/brand-detail?brandId=b1',
  });
  expect(brandPreview.view({}).shared.digest).toBe('品牌商：');
});

it('lists that come as an empty text stand for none', () => {
  // The cast is needed because the declared types don't allow '' in place of a list.
  const brand = { brandName: '锦衣坊', deptContactList: '', goodsClass: { 女装: '' } } as unknown as Partial<BrandInfo>;
  const { sections } = brandPreview.view(brand);
  expect(under('品牌介绍', sections)).toContain('经营品类： 女装');
  // The four lines are the company name, the address and two phones. The company's QR code has no
  // path and the contact list is empty, so neither adds a line.
  expect(under('联系信息', sections)).toHaveLength(4);
});

describe('a studio', () => {
  const extJson = JSON.stringify({ legalRepresentative: '林青禾', legalIdCardBack: 'back.jpg' });
  // `extJson` goes in with every case, since without it the licence has no facts and there would
  // be no line to find.
  const term = (stored: object) =>
    under('营业执照', studioPreview.view({ extJson, ...stored }).sections).find((line) =>
      line.startsWith('营业期限至'),
    );

  it.each([
    [{ surviveTime: '2035-06-07 00:00:00', isLasting: 'false' }, '2035-06-07'],
    [{ surviveTime: '2035-06-07 00:00:00', isLasting: 'true' }, '长期'],
    [{ surviveTime: '' }, '长期'],
  ])('whose licence holds %j: %s', (stored, until) => expect(term(stored)).toBe(`营业期限至： ${until}`));

  it('shows its pictures also where nothing was read from them', () => {
    const { sections } = studioPreview.view({ extJson: '', licensePath: 'a.jpg,b.jpg' });
    expect(under('营业执照', sections)).toEqual(['[营业执照]', '[营业执照]']);
    expect(under('企业法人', sections)).toEqual([]);
    // The back comes first here because the front has no path and `under` skips it.
    expect(under('企业法人', studioPreview.view({ extJson }).sections)[0]).toBe('[法定代表人身份证反面]');
  });

  it.each([
    [1, '工厂特征： 自建工厂'],
    ['0', '工厂特征： 合作工厂'],
    [-1, '工厂特征： '],
    [undefined, undefined],
  ])('says of its factory (%s): %s', (haveFactory, said) =>
    expect(
      under('工作室介绍', studioPreview.view({ haveFactory }).sections).find((line) => line.startsWith('工厂')),
    ).toBe(said),
  );
});

describe('a retailer', () => {
  const { view } = retailerPreview;
  const wanted = '当前急需的需求';

  it('looks for brands or for studios, and is shared with that', () => {
    // There is no `studioHotPrice`, so the brand side is chosen. 童装 has no subclasses and adds
    // just its own name.
    const cooperationIntention = { brandGoodsClass: { 女装: ['上装'], 童装: [] }, cooperationMode: '1,3' };
    const forBrands = view({ cooperationIntention });
    expect(under(wanted, forBrands.sections)).toEqual([
      '找品牌商',
      '意向品类 女装 , 上装 , 童装',
      '合作方式 代理 , 加盟',
    ]);
    expect(forBrands.shared.digest).toBe('零售商：找品牌商');

    // A `studioHotPrice` switches to the studio side, and the range 500-99999 is expected to read
    // '500+'.
    const forStudios = view({ cooperationIntention: { studioHotPrice: '100-200,500-99999', brandGoodsClass: '' } });
    expect(under(wanted, forStudios.sections)).toEqual(['找原创设计', '意向批发价位段（春夏） 100-200 , 500+']);
    expect(forStudios.shared.digest).toBe('零售商：找原创设计');

    expect([under(wanted, view({}).sections), view({}).shared.digest]).toEqual([[], '零售商：']);
  });
});
