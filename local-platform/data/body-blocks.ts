/*
 * Builds the HTML fragments of which the bodies of publications consist, each as a string of its
 * own. Arguments go into the markup unchanged, so they have to be valid there already.
 */
import type { Item } from './goods';

// What the editor puts into the body of a publication.

export const text = (words: string) => `<p>${words}</p>`;
export const heading = (words: string) =>
  `<p class="ql-align-center"><strong style="font-size: 18px;">${words}</strong></p>`;
/**
 * `contenteditable="false"` makes the block behave as one piece inside an editable body.
 */
export const photo = (path: string) =>
  `<div class="ql-img-box" contenteditable="false"><img src="${path}" width="auto" class="ql-img" tappable="true"></div>`;
export const number = (value: number) =>
  `<div class="ql-paragraph" contenteditable="false"><div class="paragraph-box"><span class="paragraph-num">${value}</span></div></div>`;
/**
 * The item's id is kept in base64, so whoever reads it back has to decode it; `btoa` accepts
 * Latin-1 characters only. Title, picture and price are copied in and don't follow later changes
 * of the item.
 */
export const card = ({ itemId, briefPath, productName, showPrice }: Item) =>
  `<div class="ql-product" contenteditable="false"><div class="ql-product-box" id="${btoa(itemId)}"><img src="${briefPath}"><div class="product-msg-box"><p class="product-title">${productName}</p><p class="product-price">￥<span>${showPrice}</span></p></div></div></div>`;
export const line = '<div class="ql-line" contenteditable="false"><span class="line-box"></span></div>';

export const video = (path: string) =>
  `<div class="ql-video-box" contenteditable="false"><div class="ql-video-touch-box" tappable="true" data-tap-disabled="true"></div><video src="${path}" width="100%" preload="auto" class="ql-video-player" playsinline="true" poster=""></video></div>`;
/**
 * `length` is shown as it is passed, not measured from the sound.
 */
export const audio = (path: string, name: string, length: string) =>
  `<div class="ql-audio-page" contenteditable="false"><div><div class="bullet_audio"><span class="audio_play_area" tappable="true" data-tap-disabled="true"></span><span class="audio_length">${length}</span><span class="current_time">00:00</span><span class="audio_info_area">${name}</span><span class="progress_bar_box" tappable="true" data-tap-disabled="true"><span class="progress_bar" id="progressBar"><img class="progress_slider" src="assets/icon/icon_slider.png"></span></span><audio src="${path}"></audio></div></div></div>`;
