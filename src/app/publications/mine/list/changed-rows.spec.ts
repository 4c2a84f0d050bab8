/*
 * Checks how a notice is worked into list rows: matched by id, and limited to the fields that a
 * row takes over.
 */
import type { InfoItem } from '../../../../api/infomanage';
import type { ChangeNotice } from '../../../core/msg-change.service';
import { changedRows } from './changed-rows';

const rows = ['1', '2'].map((infoId): InfoItem => ({ infoId, infoType: 1, secondType: 1, infoState: 5, scanNum: 3 }));
const notice = (type: ChangeNotice['type'], changeObj: Record<string, unknown>): ChangeNotice => ({
  ...{ pageMask: 'myDetail', type, changeObj },
});

it('takes over what has changed, for the publication that it belongs to, wherever it stands by now', () => {
  expect(changedRows(rows, notice('changeState', { infoId: '2', state: 7 }))[1]).toEqual({
    ...rows[1],
    infoState: 7,
  });
  const fresh = { ...rows[0], infoName: '订货会', scanNum: 4, textContent: '…' };
  expect(changedRows(rows, notice('change', fresh))[0]).toMatchObject({ infoName: '订货会', scanNum: 4 });
  // textContent isn't among the fields taken over, so the body stays out of the list.
  expect(changedRows(rows, notice('change', fresh))[0]).not.toHaveProperty('textContent');
  // toBe asks for the very same array, not an equal copy, when no row has the id.
  expect(changedRows(rows, notice('change', { ...fresh, infoId: '9' }))).toBe(rows);
});
