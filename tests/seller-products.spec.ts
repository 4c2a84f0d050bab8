/*
 * Walks a seller through suppliers and products in the browser and compares the outcome with the
 * platform's records. Most steps act on a form found by its labels, then look twice: at what the
 * page shows and at what the platform stored or was asked. Requests are cut, held back or robbed
 * of their answers on purpose, to show that saving again makes no duplicates and that unfinished
 * uploads hold a save up. Such a disturbance has to be set up before the click that sends the
 * request.
 */
import type { Locator, Page } from '@playwright/test';
import { idOf } from '../local-platform/data/ids';
import { button } from './asking';
import { cutLine, holdBack, loseAnswer, people, pressBack, sent, signIn } from './client';
import { photo, pick } from './photos';
import { expect, test } from './test';

/**
 * The company whose items and products these tests work with; a new product must carry this id as
 * well.
 */
const studio = idOf(10, 2);
/**
 * Labels contain one another, as 供应商 does in 供应商编码, so a loose match could find several rows.
 */
const row = (form: Locator, label: string): Locator => form.getByLabel(label, { exact: true });

/** Picks one of the words that rise from the foot of the page. */
async function choose(page: Page, word: string): Promise<void> {
  const sheet = page.locator('ion-action-sheet');
  await sheet.getByRole('button', { name: word, exact: true }).click();
  // Waiting for the sheet to go keeps it from covering the next click.
  await expect(sheet).toBeHidden();
}

test('a seller notes a supplier, changes what is known of him and deletes him', async ({ page, platform }) => {
  await signIn(page, people.studioOwner);
  await page.goto('/productManage/supplierListPage');
  const list = page.locator('app-supplier-list');
  // The locator is looked up afresh at each use, so a card can be asked for before it exists and
  // after it is gone.
  const card = (name: string) => list.locator('article', { has: page.getByText(name, { exact: true }) });
  await expect(card('锦衣坊')).toBeVisible();

  await button(page, '添加供应商').click();
  const form = page.locator('app-supplier-add');
  const save = form.locator('.dock').getByRole('button');
  // Saving the empty form must stop at the missing code.
  await save.click();
  await expect(page.getByText('请填写供应商编码')).toBeVisible();
  await row(form, '供应商编码').fill('DK900');
  await row(form, '供应商简称').fill('春山档口');
  await row(form, '供应商类别').click();
  await choose(page, '工厂');
  await row(form, '市场').click();
  const markets = page.locator('ion-modal');
  // The markets are tapped in the other order than they are shown and stored in: 深圳南油 comes first
  // here, but 沙河万佳 leads in the row and in the record.
  await markets.getByRole('button', { name: '深圳南油' }).click();
  await markets.getByRole('button', { name: '沙河万佳' }).click();
  await markets.getByRole('button', { name: '确定' }).click();
  await expect(row(form, '市场')).toHaveText('沙河万佳 深圳南油');
  // A lost answer makes no second supplier: the one that is there becomes what the form says by then.
  await cutLine(page, 'addproductsupplier');
  await save.click();
  const isTold = page.getByText('可能已经提交成功');
  await expect(isTold).toBeVisible();
  // The message has to vanish before the next save, or the check after that save would be met by
  // this old one.
  await expect(isTold).toBeHidden();
  await page.context().setOffline(false);
  // Other values than in the first attempt show that the second save is sent as an update of the
  // supplier already made, not as another new one.
  await row(form, '供应商编码').fill('DK899');
  await row(form, '供应商简称').fill('春山新档口');
  await cutLine(page, 'updateproductsupplierbysupplierid');
  await save.click();
  await expect(isTold).toBeVisible();
  await page.context().setOffline(false);
  // The third save brings back the first values. Whatever the two lost answers left behind, the
  // platform must end with them.
  await row(form, '供应商编码').fill('DK900');
  await row(form, '供应商简称').fill('春山档口');
  await save.click();
  await expect(card('春山档口')).toBeVisible();
  const noted = platform.data.suppliers.find(({ supplierCode }) => supplierCode === 'DK900');
  // Comparing the whole list with one record also catches a leftover under 春山新档口, which shares the
  // first two characters.
  expect(platform.data.suppliers.filter(({ supplierName }) => supplierName.startsWith('春山'))).toEqual([noted]);
  expect(noted).toMatchObject({ supplierType: '3', supplierLevel: 1, affiliationBazaar: '沙河万佳,深圳南油' });

  // Whoever chooses one for a product can do so too, and finds the list again.
  await page.goto('/productManage/newproductPutawayPage');
  await row(page.locator('app-newproduct-putaway'), '供应商').click();
  await card('春山档口').getByRole('button', { name: '修改' }).click();
  // The record holds the type as '3'; the form has to turn it back into the word that was picked.
  await expect(row(form, '供应商类别')).toHaveText('工厂');
  await row(form, '供应商编码').fill('DK901');
  await save.click();
  await expect(list.getByText('供应商编码：DK901')).toBeVisible();

  await card('春山档口').getByRole('button', { name: '删除' }).click();
  // The request is lost, and so is the first look.
  await page.route('**/deleteproductsupplierbysupplierid', (route) => route.abort(), { times: 1 });
  const confirm = page.getByRole('alertdialog').getByRole('button', { name: '确定' });
  await confirm.click();
  await expect(page.getByText('删除失败')).toBeVisible();
  // The blocked route served a single request, so the same steps get through this time.
  await card('春山档口').getByRole('button', { name: '删除' }).click();
  await confirm.click();
  await expect(card('春山档口')).toBeHidden();
  // A card could vanish from the page alone, so the platform is asked too.
  expect(platform.data.suppliers.some(({ supplierCode }) => supplierCode === 'DK901')).toBe(false);
});

test('a seller describes a product and goes on to its price', async ({ page, platform }) => {
  await signIn(page, people.studioOwner);
  await page.goto('/productManage/productSearchPage');
  await button(page, '新品上架').click();
  const form = page.locator('app-newproduct-putaway');
  const save = button(page, '保存');

  // The code of an item the studio already has, so that the form finds a duplicate.
  const code = platform.data.items.find(({ companyId }) => companyId === studio)!.productCode;
  await row(form, '商品编号').fill(code);
  // Leaving the code's field is what sets things going: the empty name takes over the code, and
  // the button counting the duplicates appears.
  await row(form, '商品名称').focus();
  await expect(row(form, '商品名称')).toHaveValue(code);
  await form.getByRole('button', { name: /^有\d款重复$/ }).click();
  await expect(page.getByText(`商品编码：${code}`).first()).toBeVisible();
  await page.locator('ion-modal').getByRole('button', { name: '关闭' }).click();
  // The closing window must be gone before the form below it is used again.
  await expect(page.locator('ion-modal.show-modal')).toHaveCount(0);
  await row(form, '商品名称').fill('春山提花连衣裙');

  await row(form, '品类').click();
  const classes = page.locator('app-category-select');
  // The path goes down three levels, and the last word confirms it. The platform stores the three
  // classes as 110000,110100,110101, and the weight of 0.3 is filled in without being typed.
  for (const name of ['女装', '裙装', '连衣裙', '确认'])
    await classes.getByRole('button', { name, exact: true }).click();
  await expect(row(form, '品类')).toHaveText('女装,裙装,连衣裙');
  await expect(row(form, '单件重量')).toHaveValue('0.3');

  await row(form, '供应商').click();
  const suppliers = page.locator('app-supplier-list');
  // The third card is 恒制, which the product later names by its code S1004. When the list is opened
  // again, the chosen supplier stands first.
  await suppliers.locator('article').nth(2).getByRole('button', { name: '选择' }).click();
  await expect(row(form, '供应商')).toHaveText('恒制');
  await expect(suppliers).toHaveCount(0);

  await row(form, '供应商').click();
  await expect(suppliers.locator('article').first()).toContainText('恒制');
  // It holds its rows before it is seen.
  await expect(suppliers.locator('article').first()).toBeVisible();
  // The phone's key closes the list alone.
  await pressBack(page);
  await expect(suppliers).toBeHidden();
  await expect(row(form, '供应商')).toHaveText('恒制');

  const specs = form.locator('app-standard-selector');
  for (const [spec, group, value] of [
    ['颜色', '红色系', '砖红'],
    ['尺码', '字母码', 'M'],
  ]) {
    // The spec and its group are opened in turn before the value can be ticked: 颜色, 红色系, then 砖红.
    // The stored JSON is nested in the same way.
    for (const name of [spec, group]) await specs.getByRole('button', { name, exact: true }).click();
    await specs.getByRole('checkbox', { name: value, exact: true }).click();
  }
  await page.getByRole('button', { name: /上传款式图片 ?未上传/ }).click();
  await pick(page, 'ion-modal img_multiple_select', '从手机相册选择（单张）', await photo('red.jpg'));
  await expect(page.getByText('全部上传')).toBeVisible();
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await page.locator('ion-modal').getByRole('button', { name: '保存' }).click();

  const album = '从手机相册选择（多张）';
  const isStored = page.getByText('图片上传完成');
  // The upload of the style picture may have left the same message behind; it must be gone before
  // the next one can prove anything.
  await expect(isStored).toHaveCount(0);
  for (const name of ['保存详情图片(添加删除)', '保存主图(添加删除)'])
    await pick(page, `.box:has(button:text("${name}")) img_multiple_select`, album, await photo('a.jpg'));
  // What isn't stored by its own button is stored with the product.
  await button(page, '保存详情图片(添加删除)').click();
  await expect(isStored).toBeVisible();
  await loseAnswer(page, 'addproduct');
  await save.click();
  await expect(page).toHaveURL(/priceSettingsPage\?.*pageAction=priceSetting-new/);
  const product = platform.data.products.at(-1)!;
  // The answer to the first request is lost, so a client that simply sent it again would leave two
  // products of this name.
  expect(platform.data.products.filter(({ productName }) => productName === product.productName)).toHaveLength(1);
  expect(product).toMatchObject({
    productName: '春山提花连衣裙',
    goodsClass: '110000,110100,110101',
    itemWeight: '0.3',
    supplierCode: 'S1004',
    companyId: studio,
  });
  // Colours come first and sizes second. A colour carries the address of its picture, while a size
  // is a bare name.
  const [colours, sizes] = JSON.parse(product.specificationJson);
  expect(colours.children).toEqual([{ name: '红色系', children: [{ name: '砖红', imgUrl: [expect.any(String)] }] }]);
  expect(sizes).toEqual({ name: '尺码', children: [{ name: '字母码', children: [{ name: 'M' }] }] });
  expect(platform.data.files.has(product.briefPath!)).toBe(true);

  // The phone loads the client anew before the price is set: what lies below is still this product.
  await page.reload();
  await button(page, '返回').click();
  await expect(row(form, '商品名称')).toHaveValue('春山提花连衣裙');
  // Counted before saving again: the reloaded form must change the product it belongs to and add
  // none.
  const { length } = platform.data.products;
  await save.click();
  await expect(page).toHaveURL(/priceSettingsPage/);
  expect(platform.data.products).toHaveLength(length);
});

test('what changes in a product goes to its offer on sale', async ({ page, platform }) => {
  const item = platform.data.items.find(({ companyId }) => companyId === studio)!;
  await signIn(page, people.studioOwner);
  // Without the tree of classes nobody knows the values of the product's own class.
  await page.route('**/queryspotgoodsclass*', (route) => route.abort());
  await page.goto(`/productManage/productDetailinfoPage?productId=${item.productId}`);
  const detail = page.locator('app-product-detailinfo');
  await expect(detail).toContainText('钱多多 --女装一组');
  await button(page, '编辑').click();
  const form = page.locator('app-newproduct-putaway');
  // The names of the classes must show although the request for the tree fails.
  await expect(row(form, '品类')).toHaveText('女装,裙装,连衣裙');
  // Specs are chosen with as much care as a name is typed.
  const specs = form.locator('app-standard-selector');
  // Ticking a size is enough to make the way back ask first; 取消 stays on the form with the change
  // kept for the save below.
  for (const name of ['尺码', '字母码']) await specs.getByRole('button', { name, exact: true }).click();
  await specs.getByRole('checkbox', { name: 'XL', exact: true }).click();
  await form.getByRole('button', { name: '返回' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: '取消' }).click();
  // A lone space must count as no name.
  await row(form, '商品名称').fill(' ');
  await button(page, '保存').click();
  await expect(page.getByText('请先填写商品名称')).toBeVisible();
  await row(form, '商品名称').fill('春山碎花裙');
  // Somebody buys the last ones while the seller writes.
  const [stock] = item.inventoryList;
  // This changes the platform's record directly, after the form has loaded the older amount.
  // Saving must not bring that amount back.
  stock.inventoryAmount = 0;
  await page.unroute('**/queryspotgoodsclass*');
  // The button rests for a while.
  await button(page, '保存').click();
  await expect(detail).toContainText('春山碎花裙');
  expect(item).toMatchObject({ productName: '春山碎花裙', itemState: 2 });
  // The list is read from the item again, since saving may have put new rows in place of the one
  // held in stock.
  expect(item.inventoryList[0]).toMatchObject({ productStandard: stock.productStandard, inventoryAmount: 0 });
  const asked = platform.requests.find(({ path }) => path.endsWith('modifyproduct'))!;
  // The film the product already had stays in front of its pictures, though nobody touched it.
  expect(asked.params).toMatchObject({ finePaths: expect.stringMatching(/^media\/goods-4\.mp4,goods/) });
});

test('a product waits for its new pictures and its film, however long that takes', async ({ page, platform }) => {
  const item = platform.data.items.find(({ companyId }) => companyId === studio)!;
  // The clock is replaced before any page loads, so that the timers of the page run on it and two
  // minutes pass at once.
  await page.clock.install();
  await signIn(page, people.studioOwner);
  await page.goto(`/productManage/newproductPutawayPage?productId=${item.productId}&pageAction=modify`);
  await page.getByRole('button', { name: '上传款式图片' }).click();
  const colours = page.locator('ion-modal.show-modal');
  await colours.getByRole('button', { name: '删除' }).first().click();
  const picture = await holdBack(page, 'oss');
  await pick(page, 'ion-modal img_multiple_select', '从手机相册选择（单张）', await photo('red.jpg'));
  // Resolves once the upload has been asked for, and gives the function that lets it through.
  const takePicture = await picture.asked;
  // The screen isn't covered for so long.
  await page.clock.fastForward(120_000);
  await expect(page.locator('ion-loading')).toHaveCount(0);
  // Saving during the upload is turned down and leaves the window open, which is why it is pressed
  // again after the picture has arrived.
  await colours.getByRole('button', { name: '保存' }).click();
  await expect(page.getByText('正在上传中请稍后')).toBeVisible();
  await takePicture();
  await expect(page.getByText('图片上传完成')).toBeVisible();
  await colours.getByRole('button', { name: '保存' }).click();
  await expect(colours).toHaveCount(0);

  await page.getByRole('button', { name: /上传视频 ?已添加/ }).click();
  // Listening starts before the click, as the chooser could otherwise open unnoticed.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, '更换视频').click()]);
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  const upload = await holdBack(page, 'oss');
  await chooser.setFiles({ name: 'new.mp4', mimeType: 'video/mp4', buffer: Buffer.from('film') });
  await page.clock.fastForward(120_000);
  // Unlike the window for the colours, the form accepts this press while the film is on its way.
  // It keeps its button disabled and sends nothing until the upload is through.
  await button(page, '保存').click();
  const goOn = await upload.asked;
  await page.clock.fastForward(120_000);
  await expect(page.locator('ion-loading')).toHaveCount(0);
  await expect(button(page, '保存')).toBeDisabled();
  expect(sent(platform, 'modifyproduct')).toEqual([]);
  await goOn();
  await expect(page.getByText('保存成功')).toBeVisible();
  // The list must match in length too, so the one press leads to exactly one request, with the new
  // film in front.
  expect(sent(platform, 'modifyproduct')).toMatchObject([
    { finePaths: expect.stringMatching(/^upload\S+\.mp4,goods/) },
  ]);
});

test('a keyword finds products until it is dropped', async ({ page, platform }) => {
  await signIn(page, people.studioOwner);
  await page.goto('/productManage/productSearchPage');
  const list = page.locator('app-product-search');
  await button(page, '搜索').click();
  await page.getByPlaceholder('搜你想搜的').fill('提花');
  // The page has a 搜索 button of its own, which opened this bar, so the search stays within the
  // bar.
  await page.locator('app-search-bar').getByRole('button', { name: '搜索' }).click();
  await expect(list.locator('.goods')).toHaveCount(1);
  await list.getByRole('button', { name: '不再搜索提花' }).click();
  // A sixth product in view shows that the list is no longer narrowed to the single match.
  await expect(list.locator('.goods').nth(5)).toBeVisible();
  const asked = platform.requests.filter(({ path }) => path.endsWith('queryproductlistbyself'));
  // Other requests, with and without the keyword, may surround this one; it is enough that one of
  // them carries these values together.
  expect(asked.map(({ params }) => params)).toContainEqual(
    expect.objectContaining({ searchTerm: '提花', timeInterval: 90, pageNum: 1, salesOrder: '' }),
  );
});
