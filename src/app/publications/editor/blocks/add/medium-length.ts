import { effect, inject, type Signal, signal } from '@angular/core';
import { ImgService } from '../../../../shared/media/img.service';
import { mediaLength } from '../../../../shared/media/media-length';

/** The seconds that a stored video or sound lasts, once they are known. For fields of a page. */
export function lengthOf(path: Signal<string>): Signal<number | undefined> {
  const images = inject(ImgService);
  const length = signal<number | undefined>(undefined);
  effect(async () => {
    const current = path();
    length.set(undefined);
    const seconds = current && (await mediaLength(await images.displayAddress(current)));
    if (seconds && current === path()) length.set(seconds);
  });
  return length;
}
