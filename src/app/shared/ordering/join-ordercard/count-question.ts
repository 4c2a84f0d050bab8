import { inject, Injectable } from '@angular/core';
import { Dialogs } from '../../../core/dialogs';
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

  /** `take` gets the new count with the tap on "确定": the next tap, to order, may come while the question still fades. */
  async ask(count: Count, most: number | undefined, take: (count: Count) => void): Promise<void> {
    const digits = { value: count, attributes: { inputmode: 'numeric', maxlength: LONGEST } } as const;
    await this.dialogs.ask('修改购买数量', digits, (entry) => {
      const problem = countProblem(entry, most);
      if (!problem) take(entry && Number(entry));
      return problem;
    });
  }
}
