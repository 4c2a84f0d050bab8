/*
 * Checks, without calling the platform, how a band, typed prices and a sort order become the
 * parameters of a storefront request.
 */
import { listingQuery } from '../listing/listing-query';
import { StorefrontFilter, storefrontRequest } from './storefront-listing';

it('takes a price from a band or as typed, never from both', () => {
  const filter = new StorefrontFilter();
  const [, middle, upper] = filter.priceList;
  const asked = () => storefrontRequest({ supplierCode: 'S1' }, listingQuery(filter)).params;
  filter.selectPrice(middle);
  filter.selectPrice(upper);
  expect(asked()).toMatchObject({ priceLow: 150 });
  expect(asked()).not.toHaveProperty('priceUp');

  // A second tap on the selected band clears it, and the price parameters disappear instead of
  // going out empty.
  filter.selectPrice(upper);
  expect([upper.selected, Object.keys(asked())]).toEqual([
    false,
    ['goodsClass', 'itemModifyDateOrder', 'supplierCode'],
  ]);

  // Typing replaces just the lower bound of the band with 90; its upper one, 150, stays although
  // typePrice() unselects the band.
  filter.selectPrice(middle);
  filter.priceDown = '90';
  filter.typePrice();
  expect(asked()).toMatchObject({ priceLow: 90, priceUp: 150 });
  expect(filter.priceList.some(({ selected }) => selected)).toBe(false);
});

it('asks for the goods of a studio by its company, in one order', () => {
  const query = listingQuery(new StorefrontFilter(), { key: 'price', ascending: true });
  const { params } = storefrontRequest({ studioId: '7' }, query);
  expect(params).toEqual({ goodsClass: '', priceOrder: 'INCREASE', companyId: '7' });
});
