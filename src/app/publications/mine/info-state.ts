import { reader } from '../../shared/text/labels';

/** How far a publication is in its life (`infoState`). */
export const infoStateLabel = reader(
  { 1: '草稿', 2: '待审核', 3: '审核中', 4: '审核不通过', 5: '已发布', 6: '已开始', 7: '已结束' },
  '已取消',
);
