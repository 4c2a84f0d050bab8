import { computed, inject, type Signal } from '@angular/core';
import { type AlbumForm, AlbumState, type ContentAlbum } from '../../../../api/classroom';
import { type ApiResult, mapped } from '../../../core/api-result';
import { HttpUtil } from '../../../core/http-util';
import { Newcomers } from '../../../core/requests/newcomers';
import { isSavedAgain } from '../../lost-answers';
import { Edited } from '../../publishing/frame/edited';

/** The album that a form writes. */
export class EditedAlbum extends Edited<ContentAlbum> {
  private readonly http = inject(HttpUtil);
  readonly isPublished = computed(() => Number(this.stored.value()?.albumState) === AlbumState.PUBLISHED);
  private readonly own = new Newcomers(
    () => {
      const { userId = '', companyId = '' } = this.http.getUserAccess() ?? {};
      return this.http.getData('infomanage/contentalbum/querymyalbums', {
        userId,
        companyId,
        pageNum: 1,
        pageSize: 20,
      });
    },
    ({ albumId }) => albumId,
  );

  constructor(given: Signal<string | undefined>, fill: (album: ContentAlbum) => void) {
    const http = inject(HttpUtil);
    const ask = (albumId: string) => http.getData('infomanage/contentalbum/queryalbumsinfodetail', { albumId });
    super(given, ask, fill, '查询失败');
  }

  /** Once, also where the answer is lost. */
  async saveDraft(album: AlbumForm): Promise<ApiResult<unknown>> {
    const refused = await this.begin(this.own);
    if (refused) return refused;
    const albumId = this.id();
    const find = () => (albumId ? isSavedAgain() : this.own.find(({ albumName }) => albumName === album.albumName));
    const reply = await this.http.doOnce('infomanage/contentalbum/savedraft', { ...album, albumId }, find);
    await this.take(reply, 'albumId', find);
    return reply;
  }

  /** Hands it to the platform's reviewers. */
  async submit(album: AlbumForm): Promise<ApiResult<unknown>> {
    const refused = await this.begin(this.own);
    if (refused) return refused;
    const albumId = this.id();
    const isTaken = ({ albumState }: ContentAlbum) =>
      Number(albumState) > AlbumState.DRAFT && !this.isAsBefore(albumState);
    return this.http.doOnce('infomanage/contentalbum/saveforcheck', { ...album, albumId }, async () =>
      albumId
        ? mapped(await this.http.getData('infomanage/contentalbum/queryalbumsinfodetail', { albumId }), isTaken)
        : this.own.find((row) => row.albumName === album.albumName && isTaken(row)),
    );
  }

  private isAsBefore(albumState: ContentAlbum['albumState']): boolean {
    return Number(albumState) === Number(this.stored.value()?.albumState);
  }
}
