/*
 * Runs a table of adverts through the function that finds their target. Each row has a name, the
 * fields that differ from a plain advert, and the expected target.
 */
import type { AdApply } from '../../../api/advertise';
import { advertTarget } from './advert-target';

/**
 * The fields of a row come last, so they replace the defaults; a row without a link type has 2 and
 * therefore names a page.
 */
const advert = (more: Partial<AdApply>): AdApply => ({
  picturePath: 'a.jpg',
  adName: '春日上新',
  linkType: 2,
  linkUrl: '',
  jumpParam: '',
  ...more,
});

// The name 'constructor' is one that plain objects inherit: it must lead to the home tab like
// other unknown pages.
it.each<[string, Partial<AdApply>, ReturnType<typeof advertTarget>]>([
  ['a web address', { linkType: 1, linkUrl: 'https://a.example' }, { address: 'https://a.example' }],
  [
    'a page, told by the item type',
    { linkType: 1, itemType: 14, linkUrl: 'subjectDetailPage', jumpParam: '{"themeId":"t1"}' },
    { route: '/product/subjectDetailPage', params: { themeId: 't1' } },
  ],
  [
    'an item, with the way back',
    { linkUrl: 'ProductDetailComponent', jumpParam: '{"itemId":"i1"}' },
    { route: '/product/productDetail', params: { itemId: 'i1', backHref: 'tabs/index' } },
  ],
  [
    'a page whose parameters are unreadable',
    { linkUrl: 'DemandDetailPage', jumpParam: '{' },
    { route: '/infomodule/DemandDetailPage', params: { defaultHref: 'tabs/index' } },
  ],
  ['an unknown page', { linkUrl: 'constructor' }, { route: '/tabs/index', params: {} }],
  ['nothing', { linkType: 1, linkUrl: '' }, undefined],
])('opens %s', (_, given, target) => expect(advertTarget(advert(given))).toEqual(target));
