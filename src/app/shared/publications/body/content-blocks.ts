import type { ContentBlock } from '../../../../api/infomanage';
import { toTime } from '../../text/times';
import { embedMarkup } from './embeds';

/** How the editor of rich text writes each kind of block. */
const markup: Record<string, (block: ContentBlock) => string> = {
  1: ({ contentData }) => `<div>${contentData ?? ''}</div>`,
  2: ({ contentData = '' }) => embedMarkup('image', contentData),
  3: ({ contentData = '' }) => embedMarkup('videoBox', { src: contentData, poster: '' }),
  4: ({ contentData = '', contentTitle = '', contentTimeLength }) =>
    embedMarkup('audiobox', {
      src: contentData,
      duration: toTime(Number(contentTimeLength ?? 0)),
      fileName: contentTitle,
    }),
  5: () => embedMarkup('line', '-'),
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
