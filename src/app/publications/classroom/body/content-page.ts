import { computed, Directive, inject, input } from '@angular/core';
import type { Code } from '../../../../api/call';
import type { AlbumProgram, ContentAlbum } from '../../../../api/classroom';
import type { ContentBlock } from '../../../../api/infomanage';
import { type ApiResult } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { loadFailure } from '../../../core/reason-of';
import { type Loaded, loaded } from '../../../shared/loading/loaded';
import { onShownAgain } from '../../../shared/loading/shown-again';
import type { AlbumPaths } from '../album/album-page';

/** The page of what there is to read: a program of an album, or an album that is a single content. */
@Directive()
export abstract class ContentPage {
  readonly albumId = input('');
  /** Without it the album itself is shown. */
  readonly programId = input('');
  /** Where the program stands in its album's list: handed on to the player. */
  readonly index = input<string>();
  readonly pageNum = input<string>();

  protected readonly http = inject(HttpUtil);
  protected readonly dialogs = inject(Dialogs);
  protected readonly pages = inject(Pages);

  protected abstract readonly album: Loaded<ContentAlbum>;
  protected abstract detailsOf(programId: string): Promise<ApiResult<AlbumProgram>>;

  protected readonly program = loaded(
    () => this.programId() || undefined,
    (programId) => this.detailsOf(programId),
    (failure) => this.dialogs.showToast(loadFailure(failure)),
  );
  protected readonly shown = computed(() => {
    const [album, program] = [this.album.value(), this.program.value()];
    if (!this.programId()) {
      return album && { title: album.albumName, name: album.publishCompanyName, date: album.createDate };
    }
    return program && { title: program.programTitle, name: album?.albumName, date: program.createDate };
  });

  constructor() {
    onShownAgain(() => this.program.loading() || this.program.reload());
  }

  /** Plays a film or a sound of what is shown. `more` is what else the player reads. */
  protected play(path: AlbumPaths['player'], block: ContentBlock, more: { programState?: Code } = {}): void {
    const program = this.program.value();
    void this.pages.open(path, {
      ...more,
      albumId: this.albumId(),
      programId: program?.programId,
      index: this.index(),
      pageNum: this.pageNum(),
      programTitle: program?.programTitle ?? this.album.value()?.albumName,
      isOnly: 0,
      content: block,
    });
  }
}
