import type { InfoItem } from '../../../../api/infomanage';
import type { ChangeNotice } from '../../../core/msg-change.service';

const SHOWN = ['secondType', 'infoName', 'createDate', 'infoState', 'scanNum', 'enrollNum'] as const;

/**
 * The rows after a notice from a publication's own page. The list may have got others at that place since, or the page
 * was opened from elsewhere: then they stay as they are.
 */
export function changedRows(rows: InfoItem[], { type, index, changeObj }: ChangeNotice): InfoItem[] {
  if (!rows[index] || rows[index].infoId !== changeObj['infoId']) return rows;
  const change =
    type === 'changeState'
      ? { infoState: changeObj['state'] }
      : Object.fromEntries(SHOWN.map((name) => [name, changeObj[name]]));
  return rows.with(index, { ...rows[index], ...change });
}
