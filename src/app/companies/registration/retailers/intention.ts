import type { CooperationIntention, GoodsClassNames } from '../../../../api/company';
import type { KnownIntention } from '../../../core/picked';

type Classes = string | GoodsClassNames | null | undefined;

export const isNone = (classes: Classes): boolean =>
  !classes || (typeof classes === 'object' && !Object.keys(classes).length);

/** One of the two kinds has been filled in: neither goes without goods classes. */
export const isComplete = ({ brandGoodsClass, studioGoodsClass }: KnownIntention): boolean =>
  !isNone(brandGoodsClass) || !isNone(studioGoodsClass);

/** Classes are saved by their values. Those that came by name are stored already, and null leaves them. */
const savedClasses = (classes: Classes): string | null => {
  if (isNone(classes)) return '';
  return typeof classes === 'string' && /^[\d,]+$/.test(classes) ? classes : null;
};

/** The intention as registrations carry it: each field by itself. */
export const savedIntention = (known: KnownIntention): Record<keyof CooperationIntention, string | null> => ({
  brandGoodsClass: savedClasses(known.brandGoodsClass),
  cooperationMode: known.cooperationMode ?? '',
  intentionBrand: known.intentionBrand ?? '',
  intentionStyle: known.intentionStyle ?? '',
  brandAgeRanger: known.brandAgeRanger ?? '',
  studioAgeRanger: known.studioAgeRanger ?? '',
  studioColdPrice: known.studioColdPrice ?? '',
  studioGoodsClass: savedClasses(known.studioGoodsClass),
  studioHotPrice: known.studioHotPrice ?? '',
});

/** Each class, with the one of the first level in front of it: "女装 上装 女装 裙装 童装". */
export const classesInWords = (classes: Classes): string =>
  classes && typeof classes === 'object'
    ? Object.entries(classes)
        .flatMap(([name, below]) => (below?.length ? below.map((one) => `${name} ${one}`) : name))
        .join(' ')
    : '';
