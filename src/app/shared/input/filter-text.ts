export interface TextFilter {
  clearEnglish?: boolean;
  clearNumber?: boolean;
  numberOnly?: boolean;
  /** Digits and Latin letters. */
  numberEnglist?: boolean;
  /** A phone number of eleven digits, however it is written. */
  mobile?: boolean;
  /** An amount, with so many digits after the point. */
  money?: boolean;
  decimal?: number;
}

/** A phone number without what other apps write into it: blanks, "+86", and signs that nobody sees. */
export const dialled = (phone: string): string => phone.replace(/[^0-9]/g, '').replace(/^(00)?86(?=1)/, '');

/** Takes out of a text what its field has no room for. Only ASCII digits and letters count as such. */
export function filterText(text: string, filter: TextFilter): string {
  if (filter.clearEnglish) text = text.replace(/[a-z]/gi, '');
  if (filter.clearNumber) text = text.replace(/[0-9]/g, '');
  if (filter.numberOnly) text = text.replace(/[^0-9]/g, '');
  if (filter.numberEnglist) text = text.replace(/[^0-9a-z]/gi, '');
  if (filter.mobile) text = dialled(text).slice(0, 11);
  if (filter.money) {
    const [whole, ...fractions] = text.replace(/[^0-9.]/g, '').split('.');
    text = fractions.length ? `${whole}.${fractions[0].slice(0, filter.decimal ?? 2)}` : whole;
  }
  return text;
}
