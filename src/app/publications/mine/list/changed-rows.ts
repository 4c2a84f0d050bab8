import type { InfoItem } from '../../../../api/infomanage';
import type { ChangeNotice } from '../../../core/msg-change.service';

const SHOWN = ['secondType', 'infoName', 'createDate', 'infoState', 'scanNum', 'enrollNum'] as const;

/**
 * The rows after a notice from a publication's own page. The list may have been read again since that was opened: what
 * counts is the publication, not its place.
 */
export function changedRows(rows: InfoItem[], { type, changeObj }: ChangeNotice): InfoItem[] {
  const index = rows.findIndex(({ infoId }) => infoId === changeObj['infoId']);
  if (index < 0) return rows;
  const change =
    type === 'changeState'
      ? { infoState: changeObj['state'] }
      : Object.fromEntries(SHOWN.map((name) => [name, changeObj[name]]));
  return rows.with(index, { ...rows[index], ...change });
}
