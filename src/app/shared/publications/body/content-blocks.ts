import type { ContentBlock } from '../../../../api/infomanage';
import { toTime } from '../../text/times';
import { embedMarkup } from './embeds';

/** What a block holds. */
export const BlockType = { TEXT: 1, IMAGE: 2, VIDEO: 3, AUDIO: 4, SPACER: 5 } as const;

/** How the editor of rich text writes each kind of block. */
const markup: Record<string, (block: ContentBlock) => string> = {
  [BlockType.TEXT]: ({ contentData }) => `<div>${contentData ?? ''}</div>`,
  [BlockType.IMAGE]: ({ contentData = '' }) => embedMarkup('image', contentData),
  // Its own first picture is there until another one can be had.
  [BlockType.VIDEO]: ({ contentData = '', videoPicture }) =>
    embedMarkup('videoBox', { src: contentData, poster: videoPicture ?? '' }),
  [BlockType.AUDIO]: ({ contentData = '', contentTitle = '', contentTimeLength }) =>
    embedMarkup('audiobox', {
      src: contentData,
      duration: toTime(Number(contentTimeLength ?? 0)),
      fileName: contentTitle,
    }),
  [BlockType.SPACER]: () => '<p><br></p>',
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
