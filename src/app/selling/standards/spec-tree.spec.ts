/*
 * Checks the tree helpers and the choice functions on small trees written as one line of text. A
 * parser turns such a line into nodes and a printer turns nodes back, so an expectation compares
 * names and order at a glance. The first tests call pure functions and also look at whether their
 * input stays as it was. Those of a choice keep one marked tree and tap it again and again, so
 * within a test each expectation builds on the taps before it.
 */
import type { SpecNode } from '../../../api/product';
import { chosenOf, offeredToPrices, offeredToProducts, type Standard, toggle, withChoice } from './choice';
import {
  computedProductStanard,
  coloursOf,
  deleteNoChildren,
  doExchange,
  getDataArr,
  hasNoChildren,
  inPlatformOrder,
  named,
  picturesState,
  type SpecTree,
  withPicturesOf,
} from './spec-tree';

/** "颜色(红色系:砖红,玫红;自定义规格项:奶咖) 尺码()" */
const tree = (text: string): Standard[] =>
  text
    .split(' ')
    .filter(Boolean)
    .map((spec) => {
      // The name ends at the first bracket, so "尺码()" gives 尺码 and an empty text of groups. An
      // entry without brackets matches nothing and throws here.
      const [, name, groups] = /^(.+?)\((.*)\)$/.exec(spec)!;
      // Splitting an empty text still gives one empty piece. Without the filter, "颜色()" would get
      // a nameless group instead of an empty list.
      const children = groups
        .split(';')
        .filter(Boolean)
        .map((group) => {
          // A group needs its colon even when it holds nothing: "红色系:" gives an empty list, while
          // "红色系" alone would leave no values to split.
          const [groupName, values] = group.split(':');
          return {
            name: groupName,
            children: values
              .split(',')
              .filter(Boolean)
              .map((value) => ({ name: value })),
          };
        });
      return { name, children };
    });

/**
 * Prints names only, so marks, swatches and pictures don't count in a comparison. Each spec and
 * group must have a list of children, even an empty one.
 */
const text = (nodes: SpecNode[]): string =>
  nodes
    .map(({ name, children }) => {
      const groups = children!.map((group) => `${group.name}:${group.children!.map((value) => value.name).join(',')}`);
      return `${name}(${groups.join(';')})`;
    })
    .join(' ');

const defaults = tree('颜色(红色系:砖红,玫红;蓝色系:雾蓝,藏青) 尺码(字母码:S,M,L)');

it.each([
  ['颜色(红色系:) 尺码(字母码:S;身高:) 长度(裤长:)', '尺码(字母码:S)', false],
  ['颜色() 尺码(字母码:S)', '颜色() 尺码(字母码:S)', true],
  ['颜色(红色系:)', '', false],
])('prunes %s to %s', (given, left, isIncomplete) => {
  // The tree is kept to be printed once more at the end, which shows that pruning worked on a
  // copy. In the second case 颜色 had no groups to lose, so it stays and makes the tree incomplete.
  const before = tree(given);
  const pruned = deleteNoChildren(before)!;
  expect([text(pruned), hasNoChildren(pruned), text(before)]).toEqual([left, isIncomplete, given]);
});

it('lists the values of each spec, and every combination with the first spec changing slowest', () => {
  const specs = tree('颜色(红色系:红;蓝色系:蓝) 材质() 尺码(字母码:S,M)');
  expect(computedProductStanard(specs)).toEqual({ 颜色: ['红', '蓝'], 材质: [], 尺码: ['S', 'M'] });
  // 材质 has no values and is passed over; multiplied in, it would leave no combination at all. Two
  // colours by two sizes give four texts.
  expect(doExchange(getDataArr(specs))).toEqual(['红  S', '红  M', '蓝  S', '蓝  M']);
  expect(doExchange(getDataArr(specs.slice(2)))).toEqual(['S', 'M']);
  expect(doExchange(getDataArr(null))).toEqual([]);
});

it('carries the pictures of colours by their names', () => {
  const before = [{ name: '砖红', imgUrl: ['a.jpg'] }];
  const specs = withPicturesOf(before, tree('颜色(红色系:玫红,砖红) 尺码(字母码:砖红)'));
  expect(coloursOf(specs)).toEqual([
    { name: '玫红', imgUrl: [] },
    { name: '砖红', imgUrl: ['a.jpg'] },
  ]);
  // The size has the same name as a colour but gets no pictures, since only the spec 颜色 is
  // searched.
  expect(specs[1].children![0].children).toEqual([{ name: '砖红' }]);
  expect([[], coloursOf(specs), before].map(picturesState)).toEqual(['未上传', '部分上传', '全部上传']);
});

it.each([
  ['颜色(蓝色系:藏青;红色系:玫红,砖红)', '颜色(红色系:砖红,玫红;蓝色系:藏青)'],
  [
    '长度(自定义规格项:九分) 颜色(自定义规格项:奶咖;蓝色系:湖蓝)',
    '颜色(蓝色系:;自定义规格项:奶咖) 长度(自定义规格项:九分)',
  ],
])('shows %s in the order of the platform', (chosen, shown) => {
  // In the second case 湖蓝 is missing from the platform's 蓝色系, so that group is shown empty. 长度 is
  // unknown to the platform and moves behind 颜色.
  expect(text(inPlatformOrder(defaults, tree(chosen)))).toBe(shown);
});

describe('a choice', () => {
  // The marks are set on copies, so taps in one test don't reach the defaults that the others
  // share.
  const start = (chosen: string, offered = offeredToProducts(defaults)) => {
    const all = withChoice(offered, tree(chosen));
    const tap = (...names: string[]) => {
      const path: Standard[] = [];
      // Each name is looked up below the node before it, the first one among the specs, which
      // gives the full path that toggling needs.
      for (const name of names) path.push(named(path.length ? path.at(-1)!.children : all, name)!);
      toggle(all, path);
      return text(chosenOf(all));
    };
    return { all, tap };
  };

  it('takes an entry with all that it lies in, and drops what nothing is left of', () => {
    const { tap } = start('');
    expect(tap('颜色', '红色系', '玫红')).toBe('颜色(红色系:玫红)');
    expect(tap('尺码', '字母码')).toBe('颜色(红色系:玫红) 尺码(字母码:)');
    expect(tap('颜色', '蓝色系', '藏青')).toBe('颜色(红色系:玫红;蓝色系:藏青) 尺码(字母码:)');
    // Dropping a value sweeps the whole tree: 红色系 loses its mark, and so does 字母码, which was
    // chosen without a value, and 尺码 with it.
    expect(tap('颜色', '红色系', '玫红')).toBe('颜色(蓝色系:藏青)');
    expect(tap('颜色')).toBe('');
  });

  it('brings back what the seller had added, to be deleted by him alone', () => {
    const stored = '颜色(蓝色系:藏青;自定义规格项:奶咖) 长度(自定义规格项:九分)';
    const { all, tap } = start(stored);
    expect(text(chosenOf(all))).toBe(stored);
    expect(all.map(({ custom }) => !!custom)).toEqual([false, false, true]);
    expect(named(named(all, '颜色')!.children, '自定义规格项')!.children![0].custom).toBe(true);
    expect(tap('颜色', '自定义规格项', '奶咖')).toBe('颜色(蓝色系:藏青) 长度(自定义规格项:九分)');
  });

  it.each([
    ['红色系:砖红,玫红;蓝色系:雾蓝,藏青', '红色系:玫红;蓝色系:藏青;自定义规格项:奶咖'],
    ['自定义规格项:焦糖,浅杏', '自定义规格项:焦糖,奶咖'],
  ])('of an offer loses nothing that its product, now in %s, has given up since', (colours, sold) => {
    const product: SpecTree = tree(`颜色(${colours}) 尺码(字母码:S,M,L)`);
    const { tap } = start(`颜色(${sold}) 尺码(字母码:M)`, offeredToPrices(product, defaults));
    // L is added to M in the order of the product. 奶咖 is no longer in the product but stays sold,
    // because a tap must not drop what it didn't touch.
    expect(tap('尺码', '字母码', 'L')).toBe(`颜色(${sold}) 尺码(字母码:M,L)`);
  });

  it('of an offer is made among what its product comes in', () => {
    const platform: Standard[] = [{ name: '颜色', children: [{ name: '红色系', value: '#c00', children: [] }] }];
    const product: SpecTree = tree('颜色(红色系:砖红,玫红) 长度(自定义规格项:九分,长款)');
    const { all, tap } = start('颜色(红色系:砖红) 长度(自定义规格项:九分)', offeredToPrices(product, platform));
    expect(all[0].children![0].value).toBe('#c00');
    expect(text(all)).toBe(text(product));
    expect(tap('长度', '自定义规格项', '长款')).toBe('颜色(红色系:砖红) 长度(自定义规格项:九分,长款)');
  });
});
