/*
 * Drives the coupon pages in a browser and checks them against the state of a local platform,
 * which a test can read and change while the page is open. Collecting is checked twice over, by
 * what the page shows and by the requests or counts behind it. Choosing for an order goes through
 * a page that asks: ask opens the selection with a query, and answer holds what the selection
 * handed back when it was left.
 */
import { answer, ask } from './asking';
import { people, signIn, signInHere } from './client';
import { expect, test } from './test';

test('a user collects coupons, as many as he may hold, and finds them among his own', async ({ page, platform }) => {
  const { couponOffers } = platform.data;
  await signIn(page, people.buyer);
  await page.goto('/tabs/my');
  await page.getByRole('button', { name: '现金券' }).click();
  await expect(page.getByText('可用现金券(6)', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: '领取更多' }).click();

  const offer = (name: string) => page.locator('app-coupon-receive-center app-coupon-card', { hasText: name });
  // The second click of the pair must not collect again. The count of requests below would be 2 if
  // the button stayed open while the first one runs.
  await offer('满百立减').getByRole('button', { name: '继续领取' }).dblclick();
  await expect(page.getByText('领取成功')).toBeVisible();
  await expect(offer('满百立减').getByRole('button', { name: '已抢到' })).toBeDisabled();
  expect(platform.requests.filter(({ path }) => path.endsWith('addcouponcompany'))).toHaveLength(1);

  // Somebody else is quicker.
  couponOffers[2].surplusQuantity = 0;
  // The button is still there because the page listed this offer before its stock went to 0, so
  // the refusal can come only with the click.
  await offer('女装满减').getByRole('button', { name: '继续领取' }).click();
  await expect(page.getByText('来晚了，现金券已领光')).toBeVisible();
  await expect(offer('女装满减').getByRole('button', { name: '已领光' })).toBeDisabled();

  await page.locator('app-coupon-receive-center').getByRole('button', { name: '返回' }).click();
  // 6 before and 7 now: the double click brought one coupon, and the refused offer added none.
  await expect(page.getByText('可用现金券(7)', { exact: true })).toBeVisible();
  await page.getByText('不可用现金券(2)').click();
  await expect(page.getByText('已过期')).toBeVisible();
});

test('a visitor is asked to sign in, and then finds the offers', async ({ page }) => {
  await page.goto('/place-order/coupon-receive-center');
  await expect(page.getByText('你还没有登录，请先登录！')).toBeVisible();
  await expect(page.locator('app-coupon-card')).toHaveCount(0);
  await page.getByRole('button', { name: '确定' }).click();
  await signInHere(page, people.buyer);
  await expect(page.locator('app-coupon-card').first()).toBeVisible();
});

test.describe('for an order', () => {
  test.use({ edition: 'showcase' });

  test('coupons are chosen as far as they go together, and come back with what they take off', async ({ page }) => {
    const order = { companyId: 'c1', productType: 0, sumPrice: 356, productList: [{ itemId: 'i1', totalCost: 356 }] };
    const query = {
      select: 'true',
      sumPrice: '356',
      freightPrice: '12',
      data: [order],
    };
    await signIn(page, people.buyer);
    const coupon = (name: string) => page.getByRole('checkbox', { name });

    // Nothing changed, nothing said.
    await ask(page, '/place-order/coupon-select', query);
    await expect(coupon('满百立减')).toBeVisible();
    await page.getByRole('button', { name: '确定' }).click();
    await expect(page).toHaveURL(/\/ask\?/);
    // Confirming without a change hands back nothing, not a list of empty choices.
    await expect(answer(page)).toHaveText('');

    await page.getByRole('button', { name: '打开' }).click();
    for (const name of ['满百立减', '女装满减', '运费抵扣']) await coupon(name).click();
    await expect(page.getByText('已选择优惠券 3 张，最多可抵扣￥33。')).toBeVisible();
    // The refused coupon must leave the three chosen ones as they were, which the amounts below
    // depend on.
    await coupon('新人专享券').click();
    await expect(page.getByText('该现金券不能跟其他现金券同时使用!')).toBeVisible();
    await coupon('运费抵扣').click();
    await page.locator('app-coupon-select').getByRole('button', { name: '返回' }).click();
    // The three coupons took off 33. Without the one for freight 25 remain, so that one stood for
    // 8. Leaving by the back button still hands the choice over, with userCancel false.
    await expect(answer(page)).toContainText('"couponAmount":25,"freightCouponAmount":0,"selectPrice":25');
    await expect(answer(page)).toContainText('"selectFreightCouponId":[],"userCancel":false');
  });
});
