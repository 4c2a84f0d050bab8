/*
 * Checks the rules of the album form: which problem is named first, and what is sent for an album
 * that was stored before. No page or server is needed, as the functions work on plain values.
 */
import { albumForm, albumProblem, albumToSend, type AlbumValues, albumValues } from './album-form';

const text = { contentType: 1, contentData: '文字' };
/**
 * Built on a fresh form, so it has the default type and charge. It passes as it stands, and each
 * row changes only what it tests.
 */
const whole: AlbumValues = {
  ...albumForm().getRawValue(),
  albumClass: 1,
  albumName: '橱窗陈列',
  coverPicture: 'a.jpg',
  contentList: [text],
};

// With several things missing, the first in the order of the checks is named: the class before the
// name, the cover before the content. An amount of "十元" becomes NaN and so is no price. A price of
// 9.9 is refused for text alone, but passes with a block of type "4" or with album type 2. A wrong
// amount doesn't matter where nothing is charged.
it.each<[string | undefined, Partial<AlbumValues>]>([
  [undefined, {}],
  ['请选择分类', { albumClass: '', albumName: '' }],
  ['请上传封面头图', { coverPicture: '', contentList: [] }],
  ['请添加编辑内容', { contentList: [] }],
  ['请正确填写收费金额！', { chargeType: '2', chargeAmount: '' }],
  ['请正确填写收费金额！', { chargeType: 4, chargeAmount: '十元' }],
  ['纯图文内容不支持收费订阅！', { chargeType: 4, chargeAmount: 9.9 }],
  [undefined, { chargeType: 4, chargeAmount: 9.9, contentList: [text, { contentType: '4' }] }],
  [undefined, { chargeType: 4, chargeAmount: 9.9, albumType: 2 }],
  [undefined, { chargeType: 3, chargeAmount: 'x' }],
])('says "%s" of an album with %o', (problem, change) => {
  expect(albumProblem({ ...whole, ...change })).toBe(problem);
});

it('sends back all that is stored, and no price for what is free', () => {
  // State 5 isn't in the form and has to survive from the stored album. The price of 68 has to
  // become 0, because the charge type changes from 4 to 3.
  const stored = { albumId: 'a', albumType: 2, albumName: '旧名', albumState: 5, chargeType: 4, chargeAmount: 68 };
  const values = { ...albumValues(stored), albumName: '新名', chargeType: 3 };
  expect(albumToSend(values, 'a', [], stored)).toMatchObject({
    ...{ albumId: 'a', albumState: 5, albumType: '2', albumName: '新名', chargeType: '3', chargeAmount: 0 },
  });
});
