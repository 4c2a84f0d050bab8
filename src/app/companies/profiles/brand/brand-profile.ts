/*
 * Turns a brand record, in which fields may be missing or null, into the common shape that company
 * pages draw, follow, share and chat from. Facts without a value drop out through known, and
 * sections whose parts are all empty drop out through filled, except the first. The brand name is
 * put in beside known, so its row stands even when there is no name.
 */
import type { BrandProfile } from '../../../../api/company-profiles';
import { classLine, spaced } from '../../company-texts';
import { listOf } from '../../../shared/text/json';
import { partsOf } from '../../../shared/text/words';
import { filled, inOneLine, known, type Profile } from '../profile';

/** What a brand's page shows. */
export function brandProfile(brand: Partial<BrandProfile>): Profile {
  // hotPrice decides on the whole price row: '100-300' without a coldPrice still gives the row,
  // with nothing after 秋冬, while a coldPrice alone gives none.
  const { companyId, companyName, brandName, brandDesc, logoPath, hotPrice, urgentDemand } = brand;
  return {
    companyId,
    name: brandName ?? '',
    banner: brand.bannerPath,
    sections: filled([
      {
        title: '品牌介绍',
        tag: 'INTRODUCE',
        parts: [
          { text: brandDesc },
          {
            facts: [
              ['品牌名称', brandName],
              ...known({
                经营品类: classLine(brand.goodsClass, '、'),
                年龄段: spaced(brand.ageRange, '  '),
                风格: brand.style,
                价位段: hotPrice && `春夏:${spaced(hotPrice, '  ')} 、秋冬:${spaced(brand.coldPrice, '  ')}`,
                实体店数: brand.brandSize,
              }),
            ],
          },
        ],
      },
      { title: '宣传视频', tag: 'VIDEO', parts: [{ film: { path: brand.video, picture: brand.videoPicture } }] },
      {
        title: '新款展示',
        tag: 'SHOW',
        parts: [{ slides: listOf(brand.brandsShowList).flatMap(({ pictureId }) => pictureId || []) }],
      },
      { title: '终端形象', tag: 'SHOP', parts: [{ slides: partsOf(brand.appearence) }] },
      { title: '招商政策', tag: 'JOIN', parts: [{ text: brand.companyPolicy }] },
      { title: '当前急需的需求', tag: 'Demand', parts: [{ text: urgentDemand }] },
    ]),
    followed: { caredName: companyName, caredDesc: inOneLine(brandDesc), caredPicture: logoPath },
    talk: brand,
    digest: `品牌商：${inOneLine(urgentDemand)}`,
    logo: logoPath,
  };
}
