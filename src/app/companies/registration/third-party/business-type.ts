/** What a third party may offer; registrations hold the values. */
export const ThirdPartyBusinessType = [
  '咨询',
  '培训教育',
  'IP打造',
  '物流配送',
  '直播机构',
  '空间设计',
  '店铺VI/SI',
  '货架道具',
  '质检',
  '其它',
].map((name, index) => ({ name, value: String(index + 1) }));
