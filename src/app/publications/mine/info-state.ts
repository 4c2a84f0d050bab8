/*
 * Pairs each publication state with its Chinese label and builds the label reader from that table.
 */
import { InfoState } from '../../../api/infomanage';
import { reader } from '../../shared/text/labels';

/**
 * The Record type makes the compiler ask for a label when a state is added.
 */
const labels: Record<InfoState, string> = {
  [InfoState.DRAFT]: '草稿',
  [InfoState.HANDED_IN]: '待审核',
  [InfoState.UNDER_REVIEW]: '审核中',
  [InfoState.REFUSED]: '审核不通过',
  [InfoState.PUBLISHED]: '已发布',
  [InfoState.STARTED]: '已开始',
  [InfoState.ENDED]: '已结束',
  [InfoState.CANCELLED]: '已取消',
};

export const infoStateLabel = reader(labels, labels[InfoState.CANCELLED]);
