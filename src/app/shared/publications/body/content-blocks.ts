import type { ContentBlock } from '../../../../api/infomanage';
import { toTime } from '../../text/times';

const escaped = (text: string | undefined) => (text ?? '').replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** How the editor writes each kind of block. */
const markup: Record<string, (block: ContentBlock) => string> = {
  1: ({ contentData }) => `<div>${contentData ?? ''}</div>`,
  2: ({ contentData }) => `<div class="ql-img-box"><img src="${escaped(contentData)}" class="ql-img"></div>`,
  3: ({ contentData }) =>
    `<div class="ql-video-box"><div class="ql-video-touch-box"></div><video src="${escaped(contentData)}" class="ql-video-player" preload="metadata" playsinline="true"></video></div>`,
  4: ({ contentData, contentTitle, contentTimeLength }) =>
    `<div class="ql-audio-page"><div class="bullet_audio"><span class="audio_play_area"></span><span class="audio_length">${toTime(Number(contentTimeLength ?? 0))}</span><span class="current_time"></span><span class="audio_info_area">${escaped(contentTitle)}</span><span class="progress_bar_box"><span class="progress_bar"><img class="progress_slider" src="assets/icon/icon_slider.png"></span></span><audio src="${escaped(contentData)}" preload="metadata"></audio></div></div>`,
  5: () => '<div class="ql-line"><span class="line-box"></span></div>',
};

/** The whole body of a publication as the editor's markup: what was written there, then the blocks of the older form. */
export const bodyMarkup = ({
  textContent,
  contentList,
}: {
  textContent?: string | null;
  contentList?: ContentBlock[] | null;
}): string =>
  (textContent ?? '') +
  (Array.isArray(contentList) ? contentList : []).map((block) => markup[block.contentType]?.(block) ?? '').join('');
