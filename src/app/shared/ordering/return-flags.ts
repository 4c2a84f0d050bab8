import { ElementRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';
import { onShownAgain } from '../loading/shown-again';
import { noteLoading } from './loading-notes';

/** Word that a page leaves for those below it, which look for it when they are shown again. */
export type ReturnFlag =
  // Orders: the detail loads its order again, a list one card or all.
  | 'refreshDetail'
  | 'refreshIndex'
  | 'spliceIndex'
  | 'shouldRefreshList'
  // A parcel was sent once more.
  | 'reloadLogistics'
  // The cart has changed.
  | 'isNeedReloadOrderCarData'
  // Addresses: see `ReceiptAddresses`.
  | 'comeFromAddressSelect'
  | 'refresherAddressSelect'
  | 'deleteAddress'
  | 'refreshAddress';

type Value = string | number | boolean | null | undefined;

/** What pages become that had nothing to pass on. */
const NOTHING = ['', 'undefined', 'null'];

@Injectable({ providedIn: 'root' })
export class ReturnFlags {
  readonly left = new Subject<void>();

  /** `true` stands for "Y". What has no value is left as it is. */
  leave(flags: Partial<Record<ReturnFlag, Value>>): void {
    for (const [flag, value] of Object.entries(flags)) {
      const text = value === true ? 'Y' : String(value ?? '');
      if (value !== false && !NOTHING.includes(text)) sessionStorage.setItem(flag, text);
    }
    if (flags.isNeedReloadOrderCarData) noteLoading({ isFirstLoad: 'N' });
    this.left.next();
  }

  read(flag: ReturnFlag): string | undefined {
    const text = sessionStorage.getItem(flag) ?? '';
    return NOTHING.includes(text) ? undefined : text;
  }

  /** Reads a flag for the last time. */
  take(flag: ReturnFlag): string | undefined {
    const text = this.read(flag);
    sessionStorage.removeItem(flag);
    return text;
  }
}

/**
 * Runs when the page of this component may find flags: as it is shown again, and when they come late, from a page that
 * was left before the platform had answered. For constructors.
 */
export function onReturnFlags(look: () => unknown): void {
  const page: HTMLElement = inject(ElementRef).nativeElement;
  onShownAgain(look);
  inject(ReturnFlags)
    .left.pipe(takeUntilDestroyed())
    .subscribe(() => page.getClientRects().length && look());
}
