/*
 * Checks how `PriceForm` takes in an offer, lets fields follow one another and gives the offer
 * back. Each test gets a new form from `start`, sets controls or calls a method, and compares what
 * `read` returns. No component is rendered, so the form is built in TestBed's injection context,
 * which its subscriptions need for their clean-up.
 */
import { TestBed } from '@angular/core/testing';
import { PriceMode } from '../../../api/product';
import { type CurrentItem, newItem } from './current-item';
import { PriceForm } from './price-form';

const product = { productId: 'g', productName: '衬衫', productCode: '', briefPath: '', standards: [] };
const item: CurrentItem = {
  ...newItem(product, { userId: 'u', phone: '13800000004' }, 10),
  priceList: [
    { numberLow: 1, numberUp: 9, priceValue: 66 },
    { numberLow: 10, numberUp: 999999999, priceValue: 60 },
  ],
};

function start(known = item) {
  const form = TestBed.runInInjectionContext(() => new PriceForm());
  form.fill(known, true);
  return { form, controls: form.group.controls, read: () => form.read(known) };
}

it('gives back what it got', () => {
  const { read } = start();
  // These come back changed, the amount as text for instance, so they are kept out of the
  // comparison with the original.
  const { minAmount, province, city, ...same } = item;
  expect(read()).toMatchObject({ ...same, minAmount: '1', province: '', priceMode: PriceMode.BATCH });
});

// The first tier ends at 9: with 5 it becomes 5 to 9 and the next still begins at 10.
it.each([
  ['5', '5', [5, 10]],
  ['', '1', [1, 10]],
  ['0', '1', [1, 10]],
  // The first tier would end before it begins.
  ['9', '9', [9]],
])('begins the tiers with the smallest order of "%s"', (typed, minAmount, starts) => {
  const { form, controls, read } = start();
  controls.minAmount.setValue(typed);
  form.changeMinOrderNum();
  expect(read().minAmount).toBe(minAmount);
  expect(read().priceList.map(({ numberLow }) => numberLow)).toEqual(starts);
});

it('takes what comes late where the seller has set nothing yet', () => {
  const { form, controls, read } = start();
  const place = { province: '浙江省', city: '杭州市', region: '' };
  form.complete({ place, endDate: '2027-02-09 10:00:00' });
  expect(read()).toMatchObject({ province: '浙江省', displayEndDate: '2027-02-09 10:00:00' });
  controls.endDate.setValue('2027-03-01 10:00');
  // `setValue` leaves a control pristine. Without this mark `complete` would replace the date.
  controls.endDate.markAsDirty();
  form.complete({ place, endDate: '2027-02-19 10:00:00' });
  expect(read()).toMatchObject({ endDate: '2027-03-01 10:00', displayEndDate: '2027-03-01 10:00' });
});

it('lets some fields follow others, and not the other way round', () => {
  const { form, controls, read } = start();
  controls.displayEndDate.setValue('2027-03-01 10:00');
  expect(read().endDate).toBe(item.endDate);
  controls.endDate.setValue('2027-02-01 10:00');
  expect(read().displayEndDate).toBe('2027-02-01 10:00');

  // 150 days are cut to 100, and the day of sending stays empty.
  controls.sendCycle.setValue('150');
  form.changeSendCycle();
  expect(read()).toMatchObject({ sendCycle: '100', sendDate: '' });
  controls.sendDate.setValue('2027-03-05');
  expect(read()).toMatchObject({ sendCycle: '', sendDate: '2027-03-05' });

  controls.priceMode.setValue('7');
  expect(read().priceMode).toBe('7');

  // The smallest order is still 1, so both tiers give way to one open tier from 1.
  controls.firstPrice.setValue('88');
  expect(read().priceList).toEqual([{ numberLow: 1, numberUp: 999999999, priceValue: '88' }]);
});
