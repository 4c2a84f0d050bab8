import { effect, inject, type Signal, untracked } from '@angular/core';
import { AlbumState, type ContentAlbum } from '../../../../api/classroom';
import { type ApiResult, mapped } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { type PagePath, Pages } from '../../../core/pages';
import { failureOf, loadFailure } from '../../../core/reason-of';
import { loaded } from '../../../shared/loading/loaded';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { isGone } from '../../lost-answers';

/** The user reads that the album is gone before its page goes too. */
const LEAVES_AFTER = 700;

const { DELETED, DRAFT, REFUSED, WAITING, PUBLISHED } = AlbumState;
const actionsIn: Readonly<Record<string, readonly AlbumAction[]>> = {
  [DRAFT]: ['remove', 'edit'],
  [WAITING]: ['revoke'],
  [REFUSED]: ['remove', 'edit'],
  [PUBLISHED]: ['edit'],
};

export type AlbumAction = 'remove' | 'edit' | 'revoke';

/** What its company can do about an album in the state that it is in. */
export const albumActions = ({ albumState }: ContentAlbum): readonly AlbumAction[] =>
  actionsIn[String(albumState)] ?? [];

/** An album as its own company sees it, for a field of a page: whatever its state, with what can be done about it. */
export class OwnAlbum {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly acting = new OneAtATime();

  readonly stored = loaded(
    () => this.albumId() || undefined,
    (albumId) => this.ask(albumId),
    (failure) => this.dialogs.showToast(loadFailure(failure)),
  );

  constructor(
    private readonly albumId: Signal<string>,
    private readonly page: PagePath,
  ) {
    onShownAgain(() => this.stored.reload());
    effect(() => {
      const album = this.stored.value();
      if (album) untracked(() => this.explainRefusal(album));
    });
  }

  edit(): void {
    const albumId = this.albumId();
    void this.pages.open('/company-demand-publish/fashion-classroom-publish-module/fashion-classroom-publish', {
      albumId,
    });
  }

  async revoke(): Promise<void> {
    await this.acting.run(async () => {
      const albumId = this.albumId();
      const reply = await this.http.doOnce('infomanage/contentalbum/inforevoke', { albumId }, async () =>
        mapped(await this.ask(albumId), ({ albumState }) => Number(albumState) === DRAFT),
      );
      void this.dialogs.showToast(reply.success ? '撤销成功！' : failureOf(reply, '撤销失败！'));
      // Without a line nothing takes the place of what the user reads.
      if (reply.success || !reply.isUnknown) await this.stored.reload();
    });
  }

  async remove(): Promise<void> {
    await this.acting.run(async () => {
      if (!(await this.dialogs.confirm({ header: '你确定要删除吗？', short: true }))) return;
      const albumId = this.albumId();
      const isHere = this.pages.mark();
      const reply = await this.http.doOnce('infomanage/contentalbum/deletealbum', { albumId }, () =>
        isGone(this.ask(albumId), ({ albumState }) => Number(albumState) === DELETED),
      );
      void this.dialogs.showToast(reply.success ? '删除成功！' : failureOf(reply, '删除失败！'));
      // The page may show another album by then.
      if (reply.success && isHere()) await this.pages.leave(isHere, LEAVES_AFTER, '/infomodule/fashionClassroomPage');
      else if (!reply.success && !reply.isUnknown) await this.stored.reload();
    });
  }

  private ask(albumId: string): Promise<ApiResult<ContentAlbum>> {
    return this.http.getData('infomanage/contentalbum/queryalbumsinfodetail', { albumId });
  }

  private explainRefusal({ albumState, modifyDate = '', reason }: ContentAlbum): void {
    // The user may be on another page by now, such as the form that mends it.
    if (Number(albumState) !== REFUSED || !reason || !this.pages.isOpen(this.page)) return;
    const message = `审核不通过：${modifyDate}\n原因：${reason}`;
    void this.dialogs.alert({ header: '提示', message, buttons: ['我知道了'] });
  }
}
