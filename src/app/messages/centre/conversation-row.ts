import type { ChatConversation } from '../../../api/chat';
import { formatStrDate } from '../../shared/text/dates';
import { reader } from '../../shared/text/labels';

/** What stands for a last message that is no text. */
const previewOf = reader({ 2: '[图片]', 3: '[视频]', 5: '[商品]', 6: '[订单]' }, undefined);

/** A conversation with its last message and that one's time as the list shows them. */
export function shownConversation(row: ChatConversation, now = new Date()): ChatConversation {
  const day = formatStrDate(row.refresh_time, 'YYYY-MM-DD');
  const isToday = day === formatStrDate(now, 'YYYY-MM-DD');
  return {
    ...row,
    refresh_time: isToday ? formatStrDate(row.refresh_time, 'HH:mm') : day,
    overView_msg: previewOf(row.msg_type) ?? row.overView_msg,
  };
}
