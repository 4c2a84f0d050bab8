import type { Code } from '../../../../api/call';
import type { ContentAlbum } from '../../../../api/classroom';

const programStates: Readonly<Record<Code, string | undefined>> = {
  ...{ 1: '草稿', 2: '待审核', 3: '审核中', 4: '不通过', 5: '已发布' },
};
const albumStates: typeof programStates = { ...programStates, 0: '删除', 6: '下架失败' };

/**
 * How far the review of a program is, or that of its album where the program has none of its own. Empty until either is
 * there.
 */
export function reviewText(album: ContentAlbum | undefined, programState?: Code): string {
  if (Number(programState)) return programStates[programState!] ?? '已取消';
  return album ? (albumStates[album.albumState ?? ''] ?? '已取消') : '';
}
