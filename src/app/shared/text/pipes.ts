/*
 * Makes the text helpers of this folder usable in templates. Most pipes hand their value straight
 * to a helper; the two for dates add a pattern or skip a parameter. They are pure, so Angular runs
 * them again only when an input changes, not as time passes.
 */
import { NgModule, Pipe, type PipeTransform } from '@angular/core';
import { badgeCount } from './badge-count';
import { formatStrDate } from './dates';
import { changSeasonToStr, clothingLineLabel, infoKindLabel } from './labels';
import { groupedMoney, shortCount } from './numbers';
import { simpleTime } from './times';

/** "1,234.50": see `groupedMoney`. */
@Pipe({ name: 'moneyNumConversion' })
export class MoneyNumConversionPipe implements PipeTransform {
  /**
   * Decimals are kept as they come: 1234.5 gives "1,234.5", with no zero added.
   */
  transform = groupedMoney;
}

/** "1.2万": see `shortCount`. */
@Pipe({ name: 'viewNumberConversion' })
export class ViewNumberConversionPipe implements PipeTransform {
  transform = shortCount;
}

/** "99+" above 99. */
@Pipe({ name: 'badgeCount' })
export class BadgeCountPipe implements PipeTransform {
  /**
   * 99 stays a number; 100 gives "99+".
   */
  transform = badgeCount;
}

/** "2024.03.05" */
@Pipe({ name: 'shortDateConversion' })
export class ShortDatePipe implements PipeTransform {
  transform(value: Parameters<typeof formatStrDate>[0]): string {
    return formatStrDate(value, 'YYYY.MM.DD');
  }
}

/** "09:30", "昨天 09:30", "03-05 09:30" or "2023-03-05". */
@Pipe({ name: 'dateFormatSimple' })
export class DateFormatSimplePipe implements PipeTransform {
  /** `older` is the form of dates before this year. */
  transform(value: Parameters<typeof simpleTime>[0], older?: string): string {
    // `undefined` lets `simpleTime` take the present moment. A missing `older` likewise falls back
    // to its "YYYY-MM-DD".
    return simpleTime(value, undefined, older);
  }
}

/** The kind of a publication (`secondType`). */
@Pipe({ name: 'infoTypeConversion' })
export class InfoTypeConversionPipe implements PipeTransform {
  transform = infoKindLabel;
}

/** The clothing line of a publication (`threeType`). */
@Pipe({ name: 'threeTypeConversion' })
export class ThreeTypeConversionPipe implements PipeTransform {
  transform = clothingLineLabel;
}

/**
 * Names a season by its code, given as number or text; an unknown code gives an empty text.
 */
@Pipe({ name: 'seasonConversion' })
export class SeasonConversionPipe implements PipeTransform {
  transform = changSeasonToStr;
}

/**
 * Serves as both imports and exports of `PipesModule`, so a new pipe needs adding only here.
 */
const pipes = [
  MoneyNumConversionPipe,
  ViewNumberConversionPipe,
  BadgeCountPipe,
  ShortDatePipe,
  DateFormatSimplePipe,
  InfoTypeConversionPipe,
  ThreeTypeConversionPipe,
  SeasonConversionPipe,
];

/** All display pipes together. */
@NgModule({ imports: pipes, exports: pipes })
export class PipesModule {}
