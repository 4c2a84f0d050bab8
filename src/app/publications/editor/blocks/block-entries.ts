import type { ContentBlock } from '../../../../api/infomanage';
import type { BlockEntry } from '../../../core/picked';
import { BlockType } from '../../../shared/publications/body/content-blocks';
import { toTime } from '../../../shared/text/times';
import { keepGaps } from '../../../shared/text/typed-text';

const lasts = ({ contentType }: BlockEntry): boolean =>
  contentType === BlockType.VIDEO || contentType === BlockType.AUDIO;

/** A stored block as the editor holds it. */
export function toEntry({ contentType, contentData = '', ...block }: ContentBlock): BlockEntry {
  const type = Number(contentType);
  const only = (wanted: number, value: string | undefined) => (type === wanted ? (value ?? '') : '');
  return {
    contentType: type,
    contentData: keepGaps(only(BlockType.TEXT, contentData)),
    imagesSrc: only(BlockType.IMAGE, contentData),
    vedioSrc: only(BlockType.VIDEO, contentData),
    audioUrl: only(BlockType.AUDIO, contentData),
    fileName: only(BlockType.AUDIO, block.contentTitle),
    contentTimeLength: block.contentTimeLength ?? '',
    videoPicture: block.videoPicture ?? '',
    infoId: block.infoId,
    contentId: block.contentId,
  };
}

/** What there is to store. Empty lines alone are nothing. */
export function toContentList(entries: readonly BlockEntry[]): ContentBlock[] {
  if (entries.every(({ contentType }) => contentType === BlockType.SPACER)) return [];
  return entries.map((entry, index) => ({
    contentNum: index + 1,
    contentType: entry.contentType,
    // Each kind has but one of them.
    contentData: entry.contentData || entry.imagesSrc || entry.vedioSrc || entry.audioUrl || '',
    infoId: entry.infoId,
    contentId: entry.contentId,
    contentTitle: entry.contentType === BlockType.AUDIO ? (entry.fileName ?? '') : '',
    contentTimeLength: lasts(entry) ? (entry.contentTimeLength ?? '') : '',
  }));
}

/** How long all videos and sounds last together, as the platform wants it: "01:33", or 0 without any. */
export function durationOf(blocks: readonly ContentBlock[]): string | 0 {
  const seconds = blocks.reduce((sum, { contentTimeLength }) => sum + (Number(contentTimeLength) || 0), 0);
  return seconds > 0 ? toTime(seconds) : 0;
}

/** Changes a block as its own page says; where it stands and what it is called by the platform stay. */
export const changed = (entry: BlockEntry, { editFlag: _, ...change }: BlockEntry): BlockEntry => ({
  ...entry,
  ...change,
  // Another video has another first picture.
  videoPicture: change.vedioSrc === entry.vedioSrc ? entry.videoPicture : '',
});
