import type { Code } from '../../api/call';
import type { Option } from '../core/constants';
import type { Dialogs } from '../core/dialogs';
import type { Pages } from '../core/pages';
import type { PickedAddress } from '../core/picked';
import type { Way } from '../shared/forms/rows/row';

/** Codes that count from 1. */
export const counted = (...texts: string[]): Option<string>[] =>
  texts.map((text, index) => ({ text, value: String(index + 1) }));

/** Offers some codes by their texts, from the foot of the page. What is picked becomes a text. */
export async function chooseCode(dialogs: Dialogs, title: string, options: Option[]): Promise<string | undefined> {
  const texts = options.map(({ text }) => text);
  const text = await dialogs.choose(title, texts);
  const option = options.find((one) => one.text === text);
  return option && String(option.value);
}

/** One of some codes. One that is a number is what the form began with. */
export const codeOf = (
  dialogs: Dialogs,
  title: string,
  options: () => Option<string>[],
  hint = `点击选择${title}`,
): Way<Code, void> => ({
  hint,
  // A list that couldn't be had leaves the code.
  words: (code) =>
    options().find(({ value }) => value === String(code))?.text ?? (options().length ? '' : String(code)),
  fill: () => chooseCode(dialogs, title, options()),
});

export type Address = Omit<PickedAddress, 'coordinate'>;

export const address = (pages: Pages): Way<Address, void> => ({
  hint: '请选择',
  words: ({ province, city, region, address }) => (province ? [province, city, region, address].join(',') : ''),
  fill: async (known) => {
    const query = { type: 'activity', ...known };
    const { coordinate, ...place } = await pages.ask(
      '/company-demand-publish/map-page',
      query,
      'ModifyAddresscallBack',
    );
    return { ...known, ...place };
  },
});

/** Stored paths of pictures, which another page takes. The row only says that there are some. */
export const pictures = (fill: (paths: string) => Promise<string | null>): Way<string, void> => ({
  hint: '请上传',
  icon: 'image-outline',
  words: (paths) => paths,
  fill: async (paths) => (await fill(paths)) ?? undefined,
});
