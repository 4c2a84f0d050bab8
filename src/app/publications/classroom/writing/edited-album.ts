/*
 * Loads an album into a form and sends it back, as a draft or for checking. Most of the work is
 * done by `Edited`; this class adds the calls for albums and the way to find one again whose
 * answer was lost. After a success the id from the reply is kept.
 */
import { computed, inject, type Signal } from '@angular/core';
import { type AlbumForm, AlbumState, type ContentAlbum } from '../../../../api/classroom';
import type { ApiResult } from '../../../core/api-result';
import { HttpUtil } from '../../../core/http-util';
import { isSavedAgain } from '../../lost-answers';
import { Edited } from '../../publishing/frame/edited';

/** The album that a form writes. */
export class EditedAlbum extends Edited<ContentAlbum> {
  private readonly http = inject(HttpUtil);
  readonly isPublished = computed(() => Number(this.latest()?.albumState) === AlbumState.PUBLISHED);

  /**
   * `http` is injected a second time as a local, because `ask` is needed for `super`, before which
   * `this` can't be used.
   */
  constructor(given: Signal<string | undefined>, fill: (album: ContentAlbum) => void) {
    const http = inject(HttpUtil);
    const ask = (albumId: string) => http.getData('infomanage/contentalbum/queryalbumsinfodetail', { albumId });
    super(given, ask, fill, '查询失败');
  }

  /** Saves it as a draft, or hands it to the platform's reviewers: once, also where the answer is lost. */
  async send(call: 'savedraft' | 'saveforcheck', album: AlbumForm): Promise<ApiResult<unknown>> {
    const path = `infomanage/contentalbum/${call}` as const;
    const { userId = '', companyId = '' } = this.http.getUserAccess() ?? {};
    const latest = { userId, companyId, pageNum: 1, pageSize: 20 };
    const save = this.saving({
      keys: { id: 'albumId', name: 'albumName', state: 'albumState' },
      says: [call, album],
      isCheck: call === 'saveforcheck',
      // A lost save is looked for among the first 20 of the user's own albums.
      latest: () => this.http.getData('infomanage/contentalbum/querymyalbums', latest),
      again: (albumId) => this.http.doOnce(path, { ...album, albumId }, isSavedAgain),
    });
    const reply: ApiResult<unknown> = await this.http.doOnce(path, album, save);
    // The reply may hold no data, and then no id is passed on.
    if (reply.success) this.becomes((reply.data as { albumId?: string } | null)?.albumId, call === 'saveforcheck');
    return reply;
  }
}
