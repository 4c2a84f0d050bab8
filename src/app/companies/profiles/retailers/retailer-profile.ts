/*
 * Turns a retailer's record into the common profile that company pages draw, share and chat from.
 * The facts come from channelsInfo, the ids and shop pictures from companyInfo, and the partners
 * sought from cooperationIntention; each of the three may be missing or null. The last one feeds
 * both a section, built by partnersSought, and the digest.
 */
import type { RetailerProfile } from '../../../../api/company-profiles';
import { classLine, cooperationModes, partnersWanted, spaced } from '../../company-texts';
import { groupedMoney } from '../../../shared/text/numbers';
import { partsOf } from '../../../shared/text/words';
import type { Part } from '../../sections/section';
import { filled, inOneLine, known, type Profile } from '../profile';

/** What a retailer's page shows. */
export function retailerProfile({
  channelsInfo,
  companyInfo,
  cooperationIntention,
  companyName,
  logoPath,
}: Partial<RetailerProfile>): Profile {
  const retailer = channelsInfo ?? {};
  // A turnover of 0, a missing one or one that isn't a number gives an empty string, which known
  // drops; 1200000 is shown as 1,200,000.
  const { lastYearTurnover } = retailer;
  return {
    companyId: companyInfo?.companyId,
    name: retailer.channelName ?? '',
    sections: filled([
      {
        title: '介绍',
        tag: 'INTRODUCE',
        parts: [
          {
            facts: known({
              经营品类: classLine(retailer.goodsClass, '、'),
              设计风格: retailer.style,
              '价位段(春夏)': spaced(retailer.hotPrice, '  '),
              '价位段(秋冬)': spaced(retailer.coldPrice, '  '),
              年营业额: Number(lastYearTurnover) ? groupedMoney(lastYearTurnover) : '',
              实体店: retailer.channelSize,
              经营品牌: retailer.onceWorkBrand,
            }),
          },
        ],
      },
      {
        title: '宣传视频',
        tag: 'VIDEO',
        parts: [{ film: { path: retailer.videoPath, picture: retailer.videoPicture } }],
      },
      { title: '终端形象', tag: 'SHOP', parts: [{ slides: partsOf(companyInfo?.appearence) }] },
      { title: '当前急需的需求', tag: 'INTENTION', parts: partnersSought(cooperationIntention) },
    ]),
    followed: {
      caredId: companyInfo?.companyId,
      caredName: retailer.companyName,
      caredDesc: inOneLine(retailer.channelDesc),
      caredPicture: retailer.logoPath,
    },
    talk: { companyId: companyInfo?.companyId, companyName, logoPath },
    digest: `零售商：${partnersWanted(cooperationIntention)}`,
    logo: companyInfo?.logoPath && retailer.logoPath,
  };
}

/** The partners that a retailer looks for: brands, studios or both. Nothing until he has said what he would sell. */
function partnersSought(intention: RetailerProfile['cooperationIntention'] | undefined): Part[] {
  // What isn't taken out by name stays in wanted, including both goods classes and age ranges.
  const { cooperationMode, studioHotPrice, studioColdPrice, ...wanted } = intention ?? {};
  const brandClasses = classesOf(wanted.brandGoodsClass);
  const studioClasses = classesOf(wanted.studioGoodsClass);
  // Brand goods or a studio winter price must be given. A cooperationMode of '2' with a style
  // alone returns no parts, and filled then leaves the section out.
  if (!brandClasses && !studioColdPrice) return [];
  // Past the check above, a cooperation mode alone is enough to count as looking for brands.
  const isForBrands = brandClasses || cooperationMode;
  const isForStudios = studioHotPrice || studioColdPrice || studioClasses;
  // The brand facts and the ones below are separate records because both use the labels 意向品类 and
  // 意向年龄段; in a single object the later value would overwrite the earlier.
  const first = known({
    意向品牌: wanted.intentionBrand,
    意向品类: brandClasses,
    意向年龄段: spaced(wanted.brandAgeRanger, '  '),
  });
  const others = known({
    意向品类: studioClasses,
    意向年龄段: spaced(wanted.studioAgeRanger, '  '),
    意向风格: wanted.intentionStyle,
    合作方式: cooperationModes(cooperationMode).join('  '),
    '意向批发价位段（春夏）': spaced(studioHotPrice, '  '),
    '意向批发价位段（秋冬）': spaced(studioColdPrice, '  '),
  });
  // Goods for brands with the mode '1,3,6' and nothing for studios give one part under 找品牌商, with
  // both lists in a row. Only when both kinds are wanted do the lists get a heading each.
  const [brands, studios] = ['找品牌商', '找原创设计'];
  // What stands under one heading stands in line.
  return isForBrands && isForStudios
    ? [
        { heading: brands, facts: first },
        { heading: studios, facts: others },
      ]
    : [{ heading: isForBrands ? brands : studios, facts: [...first, ...others] }];
}

type Classes = NonNullable<RetailerProfile['cooperationIntention']>['brandGoodsClass'];

/**
 * A string is taken as it stands, while a map is joined: 女装 with 连衣裙 and an empty 男装 become '女装
 * 连衣裙 男装'. Callers read an empty result as no goods named.
 */
const classesOf = (classes: Classes | null): string =>
  typeof classes === 'string' ? classes : classLine(classes, ' ');
