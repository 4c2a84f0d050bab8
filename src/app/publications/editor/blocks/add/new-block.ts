import type { BlockEntry } from '../../../../core/picked';

/** A block as the pages that add one hand it back: `editFlag` says that they were opened on one. */
export const answerTo = (
  editFlag: string | undefined,
  block: Partial<BlockEntry> & Pick<BlockEntry, 'contentType'>,
): BlockEntry => ({ contentData: '', imagesSrc: '', vedioSrc: '', ...block, ...(editFlag && { editFlag: true }) });
