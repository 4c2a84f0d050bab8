import { inject } from '@angular/core';
import type { ContentAlbum } from '../../../../api/classroom';
import { Dialogs } from '../../../core/dialogs';
import { loadFailure } from '../../../core/reason-of';
import { type Loaded, loaded } from '../../../shared/loading/loaded';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { Enrolling } from './enrolling';

/** An album as its readers see it, for a field of a page: asked for anew whenever the page is shown. */
export function readAlbum(albumId: () => string): Loaded<ContentAlbum> {
  const enrolling = inject(Enrolling);
  const dialogs = inject(Dialogs);
  const album = loaded(
    () => albumId() || undefined,
    (id) => enrolling.read(id),
    (failure) => dialogs.showToast(loadFailure(failure)),
  );
  onShownAgain(() => album.loading() || void album.reload());
  return album;
}
