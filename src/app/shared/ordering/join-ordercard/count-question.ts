import { inject, Injectable } from '@angular/core';
import { Dialogs } from '../../../core/dialogs';
import { OneAtATime } from '../../../core/one-at-a-time';
import type { Count } from './counts';

/** As many digits as nobody needs. */
const LONGEST = 7;

/** Why an entry is no count, or none that can be ordered; empty when it is one. */
export function countProblem(entry: string, most = Infinity): string {
  if (Number(entry) === 0) return '';
  if (!/^\+?[1-9]\d*$/.test(entry)) return '只能输入数字';
  return Number(entry) > most ? '数量不能超出库存' : '';
}

/** Lets the user type how many pieces he wants. */
@Injectable({ providedIn: 'root' })
export class CountQuestion {
  private readonly dialogs = inject(Dialogs);
  private readonly asking = new OneAtATime();

  /** Nothing when he leaves it as it was. */
  ask(count: Count, most?: number): Promise<Count | undefined> {
    return this.asking.run(() => this.answer(count, most));
  }

  private async answer(count: Count, most?: number): Promise<Count | undefined> {
    const check = ({ number }: { number: string }) => {
      const problem = countProblem(number, most);
      if (problem) void this.dialogs.toast(problem);
      return !problem;
    };
    const alert = await this.dialogs.alert({
      header: '修改购买数量',
      inputs: [{ name: 'number', value: count, attributes: { inputmode: 'numeric', maxlength: LONGEST } }],
      buttons: [
        { text: '取消', role: 'cancel' },
        { text: '确定', role: 'ok', handler: check },
      ],
    });
    alert.querySelector('input')?.select();
    const { role, data } = await alert.onDidDismiss<{ values: { number: string } }>();
    if (role !== 'ok' || !data) return undefined;
    const { number } = data.values;
    return number.trim() && Number(number);
  }
}
