import Quill, { Delta } from 'quill/core.js';
import { BlockEmbed } from 'quill/blots/block.js';
import { AlignClass } from 'quill/formats/align.js';
import { BackgroundStyle } from 'quill/formats/background.js';
import Blockquote from 'quill/formats/blockquote.js';
import Bold from 'quill/formats/bold.js';
import { ColorStyle } from 'quill/formats/color.js';
import Header from 'quill/formats/header.js';
import Italic from 'quill/formats/italic.js';
import List from 'quill/formats/list.js';
import Script from 'quill/formats/script.js';
import { SizeStyle } from 'quill/formats/size.js';
import Strike from 'quill/formats/strike.js';
import Underline from 'quill/formats/underline.js';
import { isIOS } from '../../../phone/system';
import {
  embedClasses,
  type EmbedValues,
  insideOf,
  itemOfCard,
  textSizes,
} from '../../../shared/publications/body/embeds';
import { wireSound, wireVideo } from '../../../shared/publications/body/players';

/** Values by the elements that were made of them: players and numbers change what their elements show. */
const values = new WeakMap<Node, unknown>();
/** Players as they were made: listening to one isn't writing. */
const untouched = new WeakMap<Node, string>();

/** A class of blocks that nobody writes in. `read` finds the value in a stored one. */
function embed<Name extends keyof EmbedValues>(
  name: Name,
  read: (part: (selector: string) => Element | null) => EmbedValues[Name] | undefined,
  wire?: (block: HTMLElement) => void,
) {
  return class extends BlockEmbed {
    static override blotName = name;
    static override tagName = 'div';
    static override className = embedClasses[name];

    static override create(value: EmbedValues[Name]): Node {
      const block = super.create(value) as HTMLElement;
      block.setAttribute('contenteditable', 'false');
      block.innerHTML = insideOf(name, value);
      values.set(block, value);
      if (wire) {
        untouched.set(block, block.outerHTML);
        wire(block);
      }
      return block;
    }

    static override value(block: HTMLElement): unknown {
      return values.get(block) ?? read((selector) => block.querySelector(selector));
    }

    /** Its being there tells the editor that what changes inside isn't the user's writing. */
    updateContent(): void {}
  };
}

const textOf = (part: Element | null): string => part?.textContent?.trim() ?? '';
const addressOf = (part: Element | null): string => part?.getAttribute('src') ?? '';

const embeds = [
  embed(
    'videoBox',
    (part) => ({ src: addressOf(part('video')), poster: part('video')?.getAttribute('poster') ?? '' }),
    (block) => wireVideo(block, isIOS()),
  ),
  embed('paragraph', (part) => Number(textOf(part('.paragraph-num')))),
  embed(
    'audiobox',
    (part) => ({
      src: addressOf(part('audio')),
      duration: textOf(part('.audio_length')),
      fileName: textOf(part('.audio_info_area')),
    }),
    wireSound,
  ),
  embed('image', (part) => addressOf(part('img'))),
  embed('line', () => '-'),
  embed('product', (part) => ({
    src: addressOf(part('img')),
    title: textOf(part('.product-title')),
    price: textOf(part('.product-price span')),
    itemId: itemOfCard(part('.ql-product-box')),
  })),
];

SizeStyle.whitelist = textSizes;

// Formats that the toolbar doesn't offer come with bodies that were written elsewhere.
const formats = [
  ...[Bold, Italic, Underline, Strike, Script, Header, Blockquote, List],
  ...[AlignClass, BackgroundStyle, ColorStyle, SizeStyle],
];

Quill.register(
  Object.fromEntries([
    ...formats.map((format) => [`formats/${'attrName' in format ? format.attrName : format.blotName}`, format]),
    ...embeds.map((block) => [`formats/${block.blotName}`, block]),
  ]),
  true,
);

/** A line or a block as it is stored. */
export const markupOf = (line: Element): string => untouched.get(line) ?? line.outerHTML;

export { Delta, Quill };
