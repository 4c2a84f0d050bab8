import { Injectable } from '@angular/core';

/** What a detail page tells the list that opened it. */
export interface ChangeNotice {
  /** The list that it is for. */
  pageMask: 'myDetail' | 'myVoice';
  type: 'new' | 'change' | 'changeState' | 'delete';
  /** What is known of the record by now. */
  changeObj: Record<string, unknown>;
}

@Injectable({ providedIn: 'root' })
export class MsgChangeService {
  private notice?: ChangeNotice;

  setChange(
    pageMask: ChangeNotice['pageMask'],
    type: ChangeNotice['type'],
    changeObj: ChangeNotice['changeObj'] = {},
  ): void {
    this.notice = { pageMask, type, changeObj };
  }

  /**
   * The notice for this list, which is read once: a list that is shown again would apply it again. One for another list
   * stays.
   */
  getChange(pageMask: ChangeNotice['pageMask']): ChangeNotice | undefined {
    if (this.notice?.pageMask !== pageMask) return undefined;
    const { notice } = this;
    this.notice = undefined;
    return notice;
  }
}
