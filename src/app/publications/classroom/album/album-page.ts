import { Directive, effect, inject, input, signal, untracked } from '@angular/core';
import type { AlbumProgram, ContentAlbum } from '../../../../api/classroom';
import type { ContentBlock } from '../../../../api/infomanage';
import { type ApiResult } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { loadFailure } from '../../../core/reason-of';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { singleMedium } from '../body/block-list';
import { handOver, placeInList } from '../programs-in-hand';
import type { AlbumTab } from './album-tabs';
import { ProgramList } from './program-list';

/** The pages behind an album: those of its readers, or those of its own company. */
export interface AlbumPaths {
  /** Plays a film or a sound. */
  player: '/infomodule/FashionClassroomShowPlayPage' | '/infomodule/PublishFashionClassroomShowPlayPage';
  /** Shows any other program. */
  program: '/infomodule/FashionClassroomShowDetailPage' | '/infomodule/PublishFashionClassroomShowDetailPage';
}

/** The page of an album with its programs, as its readers and as its own company see it. */
@Directive()
export abstract class AlbumPage {
  readonly albumId = input('');

  protected readonly http = inject(HttpUtil);
  protected readonly dialogs = inject(Dialogs);
  protected readonly pages = inject(Pages);
  protected readonly programs = new ProgramList();
  protected readonly tab = signal<AlbumTab>('节目');
  private readonly opening = new OneAtATime();

  protected abstract readonly paths: AlbumPaths;
  /** The album, once it is here. */
  protected abstract known(): ContentAlbum | undefined;
  protected abstract detailsOf(programId: string): Promise<ApiResult<AlbumProgram>>;

  constructor() {
    effect(() => {
      this.albumId();
      untracked(() => {
        this.programs.clear();
        this.show();
      });
    });
    // They come back with it after an outage.
    effect(() => this.known() && this.programs.failed && untracked(() => this.show()));
    onShownAgain(() => this.show());
  }

  /** Whenever the page is shown. */
  protected show(): void {
    if (this.albumId()) void this.programs.show(this.albumId());
  }

  /** A program that is a single film or sound is played at once. */
  protected openProgram({ programId, albumId }: AlbumProgram): void {
    const { player, program } = this.paths;
    void this.opening.run(async () => {
      const isHere = this.pages.mark();
      const reply = await this.detailsOf(programId);
      if (!reply.success) return this.dialogs.showToast(loadFailure(reply));
      if (!isHere()) return;
      this.programs.leaveFor(programId);
      handOver(this.albumId(), this.programs.rows);
      const query = { albumId, programId, ...placeInList(this.programs.rows, programId) };
      if (singleMedium(reply.data.contentList)) await this.pages.open(player, { isOnly: 1, ...query });
      else await this.pages.open(program, query);
    });
  }

  /** Plays a film or a sound of what introduces the album. */
  protected openBlock(content: ContentBlock, { albumId, albumName }: ContentAlbum): void {
    handOver(this.albumId(), this.programs.rows);
    const { pageNum } = placeInList(this.programs.rows);
    void this.pages.open(this.paths.player, { albumId, programTitle: albumName, pageNum, isOnly: 0, content });
  }
}
