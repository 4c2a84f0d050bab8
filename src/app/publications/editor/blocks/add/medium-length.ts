import { inject, type Signal } from '@angular/core';
import { failed, succeeded } from '../../../../core/api-result';
import { loaded } from '../../../../shared/loading/loaded';
import { ImgService } from '../../../../shared/media/img.service';
import { mediaLength } from '../../../../shared/media/media-length';

/**
 * The seconds that a stored video or sound lasts, once they are known: whoever needs them has them asked for again where
 * they couldn't be had. For fields of a page.
 */
export function lengthOf(path: Signal<string>): () => number | undefined {
  const images = inject(ImgService);
  const length = loaded(
    () => path() || undefined,
    async (current) => {
      const seconds = await mediaLength(await images.displayAddress(current));
      return seconds ? succeeded(seconds) : failed();
    },
  );
  return () => {
    void length.needed();
    return length.value();
  };
}
