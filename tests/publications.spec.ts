/*
 * Follows readers through publications: opening them from the feed, collecting, sharing, enrolling
 * in courses and fairs, answering a demand, filtering and searching. The tests take ids and
 * expected values from the rows in `platform.data` and change those rows midway to stage what
 * happens while somebody reads. What the page sends is checked in `platform.requests` and
 * `platform.data.enrolls`. Some rows are picked by position, the fair as the first publication and
 * the illustrated demand as the second, so their order in the data matters.
 */
import { onPage, people, signIn, signInHere } from './client';
import { expect, test } from './test';

test('a mall reads a demand, collects and shares it, and reaches its company', async ({ page, platform }) => {
  await signIn(page, people.mallOwner);
  await page.goto('/tabs/information');
  await page.getByRole('button', { name: '青禾原创诚招各地女装集合店' }).click();
  await expect(page.getByRole('heading', { name: '意向零售商' })).toBeVisible();
  await expect(page.getByText('女装 裙装 上装 其它')).toBeVisible();

  const sound = page.locator('.ql-audio-page').last();
  await sound.locator('.audio_play_area').click();
  // A running time proves that the sound really plays, which the tap alone wouldn't.
  await expect(sound.locator('.current_time')).toHaveText('00:01');
  await page.getByRole('button', { name: '企业' }).click();
  await expect(page).toHaveURL(/studio-detail\?studioId=/);
  // The page that was left stays in the document, so its player can still be asked. It must have
  // stopped by the time the company's page is open.
  expect(await sound.locator('audio').evaluate((audio: HTMLAudioElement) => audio.paused)).toBe(true);
  await page.goBack();

  await page.getByRole('button', { name: '收藏', exact: true }).click();
  await expect(page.getByText('收藏成功！')).toBeVisible();
  // This has to be the row whose title was tapped in the feed, or the values expected below belong
  // to another publication.
  const demand = platform.data.publications[1];
  await expect
    .poll(() => platform.requests.findLast(({ path }) => path.endsWith('docollection'))?.params)
    .toMatchObject({
      beColId: demand.infoId,
      collectionType: '9',
      targetUrl: 'DemandDetailPage',
      companyId: demand.companyId,
      remarks: { title: '找零售商', date: demand.passDate!.slice(0, 10) },
    });

  await page.getByRole('button', { name: '分享' }).click();
  await expect(page.locator('ion-modal')).toContainText('微信');
  await page.locator('ion-modal').getByText('取消', { exact: true }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);

  // Its service package doesn't tell whom to call.
  await page.getByRole('button', { name: '联系信息' }).click();
  await expect(page).toHaveURL(/combo-home/);
  await page.goBack();
  // The package arrives while the publication is open and nothing is reloaded, so the page must
  // ask again instead of holding on to the earlier refusal.
  platform.data.companiesWithoutPackage = [];
  await page.getByRole('button', { name: '联系信息' }).click();
  await expect(page).toHaveURL(/contact-information/);
  await expect(page.getByText('13800000004').last()).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: '留言' }).click();
  await expect(page).toHaveURL(/WebChatPage\?chatData=.*idType=taskId/);
});

test('what a publication has lost comes back, under new addresses where the old ones have run out', async ({
  page,
  platform,
}) => {
  // The clock has to be installed before the page loads, so that the page's own timers and dates
  // follow it when two hours are skipped later.
  await page.clock.install();
  const old = new Set<string>();
  // Notes each full address with its query, then fails the request. The comma expression returns
  // the promise of `abort`, so the handler is finished only when that is.
  await page.route('**/oss/**', (route) => (old.add(route.request().url()), route.abort()));
  await page.goto(`/infomodule/DemandDetailPage?infoId=${platform.data.publications[1].infoId}`);
  const pictures = page.locator('.ql-img');
  // Both pictures must have failed and kept their address before the test goes on; one that is
  // still loading would be missing from `old`.
  await expect(page.locator('.ql-img[data-missing*=oss]')).toHaveCount(2);
  const sound = page.locator('.ql-audio-page').last();
  // Code 4 is the browser's word for a source that can't be used at all, so the sound has failed
  // as well.
  await expect.poll(() => sound.locator('audio').evaluate((audio: HTMLAudioElement) => audio.error?.code)).toBe(4);

  // He reads on two hours later. One of the pictures isn't in the store any more.
  let tries = 0;
  // Only the path names the picture. The query is left out because a renewed address differs
  // there, and the lost picture must be known under both.
  const lost = new URL((await pictures.last().getAttribute('data-missing'))!).pathname;
  await page.unroute('**/oss/**');
  await page.route('**/oss/**', (route) => {
    const address = route.request().url();
    const isLost = new URL(address).pathname === lost;
    if (isLost) tries++;
    // A 403 meets the lost picture under any address and the others under their old ones. The same
    // path with a new query passes, so merely repeating the old request never brings a picture
    // back.
    return isLost || old.has(address) ? route.fulfill({ status: 403 }) : route.continue();
  });
  await page.clock.fastForward('02:00:00');
  // Going offline and back makes the browser fire its `online` event, without a reload of the
  // page.
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  // A broken picture has a natural width of 0, so 750 shows that the real one has arrived.
  await expect(pictures.first()).toHaveJSProperty('naturalWidth', 750);
  await sound.locator('.audio_play_area').click();
  await expect(sound.locator('.current_time')).toHaveText('00:01');
  // The lost picture is asked for twice after the return and then left alone; endless retries
  // would push the count past 2.
  expect(tries).toBe(2);
});

test('publications follow each other, and back goes the same way', async ({ page }) => {
  await page.goto('/tabs/information');
  await page.getByRole('button', { name: '青禾原创诚招各地女装集合店' }).click();
  // Locators are resolved anew at each use, so `latest` and `title` follow the reader to whichever
  // publication is on top.
  const latest = onPage(page).locator('app-publication-end');
  await latest.getByRole('button', { name: '原创设计师沙龙' }).click();
  const title = onPage(page).locator('h1');
  await expect(title).toHaveText(/原创设计师沙龙/);
  await latest.getByRole('button', { name: '青禾原创诚招' }).click();
  await latest.getByRole('button', { name: '小个子穿长裙' }).click();
  await expect(title).toHaveText(/小个子穿长裙/);
  // The way there was 诚招, 沙龙, 诚招, 小个子. Back therefore meets 诚招 twice, and the two visits must keep
  // separate places in the history.
  for (const before of [/诚招/, /沙龙/, /诚招/]) {
    await onPage(page).getByRole('button', { name: '返回' }).click();
    await expect(title).toHaveText(before);
  }
  await onPage(page).getByRole('button', { name: '返回' }).click();
  await expect(page).toHaveURL(/tabs\/information/);
});

test('a visitor learns whom to call, is refused in the platform’s words, keeps what he typed, and enrols later', async ({
  page,
  platform,
}) => {
  // Takes the first row whose `seats` is neither absent nor 0; it is the one for which the
  // platform answers that the course is full.
  const course = platform.data.publications.find(({ seats }) => seats)!;
  await page.goto(`/infomodule/newActivityDetailPage?infoId=${course.infoId}`);
  await expect(page.locator('.product-price')).toHaveText('登录看价格');
  await page.getByRole('button', { name: '联系信息' }).click();
  await expect(page).toHaveURL(/contact-information/);
  await expect(onPage(page).getByText(course.contactPhone!)).toBeVisible();
  await page.goBack();
  await page.getByRole('button', { name: '我要报名' }).click();
  const submit = page.getByRole('button', { name: '提交' });
  await submit.click();
  await expect(page.getByText('请填写正确的电话号码！')).toBeVisible();
  await page.getByLabel('电话号码').fill('13911112222');
  await page.getByLabel('联系人').fill('李店主');
  await submit.click();
  await expect(page.getByText('报名人数已满，请关注下一期')).toBeVisible();
  // The refusal must not empty the form, so the name is still there for the next try.
  await expect(page.getByLabel('联系人')).toHaveValue('李店主');

  // With 0 here the same form is accepted, where the value before led to the refusal.
  course.seats = 0;
  // The key that ends a line sends nothing: there is more to mend.
  await page.getByLabel('电话号码').fill('13911112223');
  // Had this key submitted the form, success would have led away from it and the next `fill` would
  // find no field.
  await page.getByLabel('电话号码').press('Enter');
  // The country code and the spaces are dropped on the way: the stored number is expected as
  // 13911112222.
  await page.getByLabel('电话号码').fill('+86 139 1111 2222');
  await submit.click();
  await expect(page.getByText('已经提交成功')).toBeVisible();
  await expect(page).toHaveURL(/newActivityDetailPage/);
  await expect
    .poll(() => platform.data.enrolls.at(-1))
    .toMatchObject({
      contactPhone: '13911112222',
      infoId: course.infoId,
      sceneInfo: '[]',
    });
});

test('a buyer finds the sessions again that he has chosen', async ({ page, platform }) => {
  await signIn(page, people.buyer);
  const [fair] = platform.data.publications;
  await page.goto(`/infomodule/newActivityDetailPage?infoId=${fair.infoId}`);
  await page.getByRole('button', { name: '我要报名' }).click();
  await page.getByRole('button', { name: '提交' }).click();
  await expect(page.getByText('请选择参会场次！')).toBeVisible();
  await page.getByLabel('场次').click();
  await page.getByRole('button', { name: '大衣专场' }).click();
  await page.getByRole('button', { name: '童装专场' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByLabel('场次')).toHaveText('大衣专场 童装专场');
  await page.getByRole('button', { name: '提交' }).click();
  await expect(page).toHaveURL(/newActivityDetailPage/);
  // The sessions are stored as JSON text. The first and third were picked, so exactly the ids 1
  // and 3 must come back, in this order.
  expect(JSON.parse(platform.data.enrolls.at(-1)!.sceneInfo!)).toMatchObject([{ scene_id: 1 }, { scene_id: 3 }]);

  await page.getByRole('button', { name: '我要报名' }).click();
  await expect(page.getByLabel('场次')).toHaveText('大衣专场 童装专场');

  // Meanwhile the fair gets other sessions.
  fair.sceneInfo = JSON.stringify([{ scene_id: 9, scene_desc: '夜场' }]);
  await page.getByRole('button', { name: '返回' }).last().click();
  // The reload makes the client read the fair again. Neither 1 nor 3 is among its sessions now, so
  // the remembered choice has to be dropped and the form must refuse as it did at first.
  await page.reload();
  await page.getByRole('button', { name: '我要报名' }).click();
  await expect(page.getByLabel('场次')).toHaveText('选择参会场次');
  await page.getByRole('button', { name: '提交' }).click();
  await expect(page.getByText('请选择参会场次！')).toBeVisible();
});

test('who answers a demand signs in first, and says something', async ({ page, platform }) => {
  const demand = platform.data.publications.find(({ secondType }) => secondType === 11)!;
  await page.goto(`/infomodule/DemandDetailPage?infoId=${demand.infoId}`);
  await page.getByRole('button', { name: '我要合作' }).click();
  await signInHere(page, people.brandOwner);
  await page.getByRole('button', { name: '我要合作' }).click();
  await page.getByRole('button', { name: '提交' }).click();
  await expect(page.getByText('合作说明和上传图片二选一！')).toBeVisible();
  // The line break is stored as a br element, and the three spaces as one ensp entity followed by
  // a plain space, so that the layout survives in HTML.
  await page.getByLabel('合作说明').fill('有现货\n可退换   包邮');
  await page.getByRole('button', { name: '提交' }).click();
  await expect(page.getByText('已经提交成功,对方可以看到您的企业信息')).toBeVisible();
  await expect
    .poll(() => platform.data.enrolls.at(-1))
    .toMatchObject({ bidDesc: '有现货<br>可退换&ensp; 包邮', infoSecondType: '11' });
  // One answer per demand: after sending, the button is locked.
  await expect(page.getByRole('button', { name: '我要合作' })).toBeDisabled();
});

test('the feed is narrowed by kind, and studios don’t read each other', async ({ page, platform }) => {
  await signIn(page, people.secondStudioOwner);
  await page.goto('/tabs/information');
  const rows = page.locator('app-information [appInfoRow]');
  await page.getByRole('button', { name: '筛选' }).click();
  await page.getByRole('button', { name: '论坛', exact: true }).click();
  await page.getByRole('button', { name: '完成' }).click();
  await expect(rows).toHaveCount(2);
  // The row is listed for a studio, but opening it is refused with a message.
  await rows.filter({ hasText: '原创设计师沙龙' }).click();
  await expect(page.getByText('原创设计身份用户不能查看原创设计信息！')).toBeVisible();
  await expect
    .poll(() => platform.requests.findLast(({ path }) => path.endsWith('infosearch'))?.params)
    .toMatchObject({
      secondType: 3,
    });

  await page.getByRole('tab', { name: '学院' }).click();
  await expect(page.getByRole('button', { name: '怎样给滞销款定价' })).toBeAttached();
  await expect(page.getByRole('button', { name: '筛选' })).toBeHidden();
});

test('a word is searched among publications and albums, and remembered for its user', async ({ page }) => {
  await page.goto('/infomodule/HomeSearchPage?type=all');
  const field = page.getByPlaceholder('输入搜索内容');
  await field.fill('陈列');
  await page.getByRole('button', { name: '搜索', exact: true }).click();
  await expect(page.getByText('您尚未登录，请先登录')).toBeVisible();

  await signIn(page, people.buyer);
  await page.goto('/infomodule/HomeSearchPage?type=all');
  await field.fill('橱窗');
  await page.getByRole('button', { name: '搜索', exact: true }).click();
  await expect(page.locator('[appInfoRow]').first()).toContainText('橱窗');
  await expect(page.getByRole('button', { name: '橱窗陈列从零到一' })).toContainText('学院');
  // Another word is searched at once.
  await field.fill('直播');
  await page.getByRole('button', { name: '搜索', exact: true }).click();
  await expect(page.getByRole('button', { name: '门店直播入门' })).toContainText('学院');
  await page.getByRole('button', { name: '返回' }).click();
  await expect(field).toHaveValue('');
  // The exact match keeps titles that merely contain 橱窗 from being taken for the remembered word.
  // That word is still there although another was searched after it.
  await page.getByRole('button', { name: '橱窗', exact: true }).click();
  await expect(page.locator('[appInfoRow]').first()).toBeVisible();
  await page.getByRole('button', { name: '返回' }).click();
  await page.getByRole('button', { name: '删除历史搜索' }).click();
  await page.getByRole('button', { name: '确认' }).click();
  await expect(page.getByRole('heading', { name: '历史搜索' })).toBeHidden();
});
