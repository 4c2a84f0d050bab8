/*
 * Builds an intention form of either of two kinds, from an intention of which any part may be
 * absent. The page asks wantsStudios which kind fits, then calls studiosWanted or brandsWanted.
 * Each makes a FormGroup, hands its controls to the rows, and fills the group with what is known,
 * so rows and form share one state. Goods classes are held as names to show and values to save.
 * The result's value() reads the form when called and falls back on the known classes where the
 * user chose none.
 */
import { FormGroup } from '@angular/forms';
import type { KnownIntention } from '../../../core/picked';
import { field } from '../../../shared/forms/field';
import { picked, typed } from '../../../shared/forms/rows/row';
import * as ways from '../rows/ways';
import { classesInWords } from './intention';

/** One of the two kinds of intention, filled with what is known. */
export interface IntentionForm {
  hint: string;
  /** The id of its button, for others than this client's own pages. */
  saveId: string;
  form: FormGroup;
  rows: ways.CompanyRow[];
  value(): KnownIntention;
}

/**
 * Lies under each result, so that the fields of the other kind come out empty. A saved brand
 * intention therefore has studioHotPrice '' and wantsStudios is false for it the next time.
 */
const none: KnownIntention = {
  intentionBrand: '',
  brandGoodsClass: '',
  brandAgeRanger: '',
  intentionStyle: '',
  cooperationMode: '',
  studioGoodsClass: '',
  studioAgeRanger: '',
  studioHotPrice: '',
  studioColdPrice: '',
};

// What is missing turns red, and nothing more is said.
const needed = () => field('', '', (text) => !!text);
/**
 * Looks at the names alone: stored classes have values null and must still count as filled in.
 */
const isNamed = ({ names }: ways.Classes): boolean => !!names;
/** Wholesale prices for spring and summer. "1000-99999" has no upper end, and reads "1000+" as in its pane. */
const summerPrices: ways.Way<string> = {
  ...ways.names('batch_price_ss'),
  // Changes only what is shown: "800-1000,1000-99999" reads "800-1000 1000+", while the control
  // keeps the stored text.
  words: (bands) => ways.names('batch_price_ss').words(bands).replaceAll('-99999', '+'),
};
/** Until the user chooses others, the classes stay as they came. */
const namesOf = (classes: KnownIntention['brandGoodsClass'], inWords?: string): ways.Classes => ({
  names: inWords ?? classesInWords(classes),
  values: null,
});

/**
 * The age is not asked for, so an intention without one can still be of this kind.
 */
export const wantsStudios = (known: KnownIntention): boolean =>
  !!known.studioHotPrice &&
  !!known.studioColdPrice &&
  !!known.intentionStyle &&
  isNamed(namesOf(known.studioGoodsClass, known.studioGoodsClassStr));

export function brandsWanted(known: KnownIntention): IntentionForm {
  const form = new FormGroup({
    intentionBrand: field('', '', (brands) => brands.length <= 100),
    goodsClass: field(ways.noClasses, '', isNamed),
    brandAgeRanger: needed(),
    intentionStyle: needed(),
    cooperationMode: needed(),
  });
  const { controls } = form;
  const rows = [
    typed('意向品牌(选填)', controls.intentionBrand, 100, { hint: '多个品牌用空格隔开' }),
    picked('意向品类', controls.goodsClass, ways.categoriesOn('callBackTest')),
    picked('意向年龄段', controls.brandAgeRanger, ways.names('range_age')),
    picked('意向风格', controls.intentionStyle, ways.names('design_style')),
    picked('合作方式', controls.cooperationMode, ways.names('coopType')),
  ];
  // Angular's setValue throws if a control gets undefined, hence the fallbacks. It also leaves the
  // form pristine, on which the page's check for unsaved input relies.
  form.setValue({
    intentionBrand: known.intentionBrand ?? '',
    goodsClass: namesOf(known.brandGoodsClass, known.brandGoodsClassStr),
    brandAgeRanger: known.brandAgeRanger ?? '',
    // Without an age it belongs to the other kind.
    intentionStyle: (known.brandAgeRanger && known.intentionStyle) || '',
    cooperationMode: known.cooperationMode ?? '',
  });
  return {
    hint: '找品牌商联营、代理、加盟等（准确的合作需求会让您和对方精准对接）',
    saveId: 'submitBrandBtn',
    form,
    rows,
    // goodsClass is the form's own name and must not go out, so it is split into the two fields of
    // the intention. With values null the known classes go back as they came, such as { 女装: ['上装']
    // }.
    value: () => {
      const { goodsClass, ...fields } = form.getRawValue();
      const brandGoodsClass = goodsClass.values ?? known.brandGoodsClass;
      return { ...none, ...fields, brandGoodsClass, brandGoodsClassStr: goodsClass.names };
    },
  };
}

export function studiosWanted(known: KnownIntention): IntentionForm {
  const form = new FormGroup({
    goodsClass: field(ways.noClasses, '', isNamed),
    studioAgeRanger: needed(),
    intentionStyle: needed(),
    studioHotPrice: needed(),
    studioColdPrice: needed(),
  });
  const { controls } = form;
  const rows = [
    picked('意向品类', controls.goodsClass, ways.categoriesOn('callBackTest', ' , ')),
    picked('意向年龄段', controls.studioAgeRanger, ways.names('range_age')),
    picked('意向设计风格', controls.intentionStyle, ways.names('design_style')),
    picked('意向批发价位段(春夏)', controls.studioHotPrice, summerPrices),
    picked('意向批发价位段(秋冬)', controls.studioColdPrice, ways.names('batch_price_fw')),
  ];
  // The style needs no condition here: the page comes this way only when wantsStudios has found
  // style, prices and classes.
  form.setValue({
    goodsClass: namesOf(known.studioGoodsClass, known.studioGoodsClassStr),
    studioAgeRanger: known.studioAgeRanger ?? '',
    intentionStyle: known.intentionStyle ?? '',
    studioHotPrice: known.studioHotPrice ?? '',
    studioColdPrice: known.studioColdPrice ?? '',
  });
  return {
    hint: '找原创设计组货等（准确的合作需求会让您和对方精准对接）',
    saveId: 'submitStudioBtn',
    form,
    rows,
    // As for brands, but with the classes under the studio names; the spread of none goes first,
    // or it would wipe the fields.
    value: () => {
      const { goodsClass, ...fields } = form.getRawValue();
      const studioGoodsClass = goodsClass.values ?? known.studioGoodsClass;
      return { ...none, ...fields, studioGoodsClass, studioGoodsClassStr: goodsClass.names };
    },
  };
}
