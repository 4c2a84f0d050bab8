/*
 * Builds the profile of a studio from its record: name, banner, page sections, the entry for those
 * who follow it, and a one-line digest. `studioProfile` takes a partial record, so a field may be
 * undefined, and the field helpers get it as it is. The long texts go two ways: unaltered into the
 * sections of the page, and through `indented` to where other apps and the list of follows read
 * them.
 */
import type { CurrentStudioData } from '../../../../api/company-profiles';
import { partsOf } from '../../../shared/text/words';
import { classLine, factoryKind, spaced } from '../../company-texts';
import { filled, inOneLine, known, type Profile } from '../profile';

/** The studio as other apps and the list of follows get it: with its indents. */
const indented = (text: string | undefined): string => inOneLine(text).replaceAll('  ', '&ensp;');

/** What a studio's page tells of it, beside its goods. */
export function studioProfile(studio: Partial<CurrentStudioData>): Profile & Pick<typeof studio, 'studioId'> {
  // The page is headed by `studioName`, but a follow is kept under `companyName`; the two must not
  // be swapped.
  const { companyId, companyName, studioName, studioDesc, logoPath, urgentDemand } = studio;
  // `indented` turns each pair of spaces into one `&ensp;`, so an indent of four becomes two of
  // them, and a single space stays.
  return {
    studioId: studio.studioId,
    companyId,
    name: studioName ?? '',
    banner: studio.bannerPath,
    sections: filled([
      {
        title: '工作室介绍',
        tag: 'INTRODUCE',
        parts: [
          { text: studioDesc },
          { pictures: [{ path: studio.groupPhotoPath }] },
          {
            facts: known({
              工作室名称: studioName,
              当前服务的品牌: studio.presentBrand,
              经营品类: classLine(studio.goodsClass, '、'),
              年龄段: studio.ageRange,
              设计风格: studio.style,
              '批发价位段（春夏）': spaced(studio.hotPrice, '  '),
              '批发价位段（秋冬）': spaced(studio.coldPrice, '  '),
              工厂特征: factoryKind(studio.haveFactory),
            }),
          },
        ],
      },
      { title: '产品展示', tag: 'SHOP', parts: [{ slides: partsOf(studio.productDisplayPath) }] },
      { title: '宣传视频', tag: 'VIDEO', parts: [{ film: { path: studio.videoPath, picture: studio.videoPicture } }] },
      { title: '当前急需的需求', tag: 'DEMAND', parts: [{ text: urgentDemand }] },
    ]),
    followed: { caredName: companyName, caredDesc: indented(studioDesc), caredPicture: logoPath },
    talk: studio,
    digest: `原创设计：${indented(urgentDemand)}`,
    logo: logoPath,
  };
}
