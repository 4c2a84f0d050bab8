import type { ProductEmbedValue } from '../../../core/picked';

export interface VideoEmbedValue {
  src: string;
  /** Address of the first picture, or empty. */
  poster: string;
}

export interface AudioEmbedValue {
  src: string;
  /** As players show it. */
  duration: string;
  fileName: string;
}

/** What the editor puts between the paragraphs of a body, by name: the values that make each of them. */
export interface EmbedValues {
  videoBox: VideoEmbedValue;
  /** Address of a picture. */
  image: string;
  /** A number over a part of the text. */
  paragraph: number;
  line: '-';
  product: ProductEmbedValue;
  audiobox: AudioEmbedValue;
}

/** The sizes that a text can have beside its usual one. */
export const textSizes = ['13px', '18px', '23px', '28px'];

/** Every one is a `div` of its own class: that is how bodies are read again. */
export const embedClasses: Record<keyof EmbedValues, string> = {
  videoBox: 'ql-video-box',
  image: 'ql-img-box',
  paragraph: 'ql-paragraph',
  line: 'ql-line',
  product: 'ql-product',
  audiobox: 'ql-audio-page',
};

const escaped = (text: unknown) => String(text ?? '').replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Their inside. */
const inside: { [Name in keyof EmbedValues]: (value: EmbedValues[Name]) => string } = {
  videoBox: ({ src, poster }) =>
    '<div class="ql-video-touch-box" tappable="true" data-tap-disabled="true"></div>' +
    `<video src="${escaped(src)}" width="100%" preload="metadata" class="ql-video-player" playsinline="true" poster="${escaped(poster)}"></video>`,
  image: (src) => `<img src="${escaped(src)}" width="auto" class="ql-img" tappable="true" loading="lazy">`,
  paragraph: (number) => `<div class="paragraph-box"><span class="paragraph-num">${escaped(number)}</span></div>`,
  line: () => '<span class="line-box"></span>',
  product: ({ src, title, price, itemId }) =>
    `<div class="ql-product-box" id="${btoa(itemId)}"><img src="${escaped(src)}"><div class="product-msg-box">` +
    `<p class="product-title">${escaped(title)}</p><p class="product-price">￥<span>${escaped(price)}</span></p></div></div>`,
  audiobox: ({ src, duration, fileName }) =>
    '<div><div class="bullet_audio"><span class="audio_play_area" tappable="true" data-tap-disabled="true"></span>' +
    `<span class="audio_length">${escaped(duration)}</span><span class="current_time">00:00</span><span class="audio_info_area">${escaped(fileName)}</span>` +
    '<span class="progress_bar_box" tappable="true" data-tap-disabled="true"><span class="progress_bar" id="progressBar"><img class="progress_slider" src="assets/icon/icon_slider.png"></span></span>' +
    `<audio src="${escaped(src)}" preload="metadata"></audio></div></div>`,
};

export const insideOf = <Name extends keyof EmbedValues>(name: Name, value: EmbedValues[Name]): string =>
  inside[name](value);

/** A whole one as markup, for a body that is shown. */
export const embedMarkup = <Name extends keyof EmbedValues>(name: Name, value: EmbedValues[Name]): string =>
  `<div class="${embedClasses[name]}" contenteditable="false">${insideOf(name, value)}</div>`;

/** The item that a product card leads to; empty when its id says nothing. */
export function itemOfCard(card: Element | null): string {
  try {
    return atob(card?.id ?? '');
  } catch {
    return '';
  }
}
