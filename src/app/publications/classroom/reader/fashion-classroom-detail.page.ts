/*
 * Shows an album with its programs and leads on to reading or playing them. The album comes from
 * readAlbum, and the colours of the page follow its cover. A tap on a program or a block is first
 * put to refusalOf: a reason ends in a toast, otherwise openProgram or openBlock takes over. How
 * much of each program was played is fetched from PlayProgress whenever show runs.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { AlbumProgram, ContentAlbum } from '../../../../api/classroom';
import type { ContentBlock } from '../../../../api/infomanage';
import type { ApiResult } from '../../../core/api-result';
import { CommonUtil } from '../../../shared/common-util';
import { BackToTop } from '../../../shared/lists/back-to-top';
import { ListEnd } from '../../../shared/lists/list-end';
import { LoadState } from '../../../shared/loading/load-state';
import { PageHeader } from '../../../shared/page-header/page-header';
import { ScrolledPastDirective } from '../../../shared/page-header/scrolled-past.directive';
import { ShareButton } from '../../../shared/page-header/share-button';
import { AlbumHead } from '../album/album-head';
import { AlbumPage } from '../album/album-page';
import { AlbumTabs } from '../album/album-tabs';
import { ProgramRows } from '../album/program-rows';
import { BlockList } from '../body/block-list';
import { holdersText } from '../holders-text';
import { PlayProgress } from '../play-progress';
import { refusalOf } from '../viewing-gate';
import { CoverColour } from './cover-colour';
import { EnrollButton } from './enroll-button';
import { PublisherCard } from './publisher-card';
import { readAlbum } from './read-album';
import { sharedAlbum } from './sharing';

/** An album of the classroom: what it is about, and its programs. */
@Component({
  selector: 'fashion-classroom-detail',
  imports: [
    AlbumHead,
    AlbumTabs,
    BackToTop,
    BlockList,
    EnrollButton,
    IonContent,
    ListEnd,
    LoadState,
    PageHeader,
    ProgramRows,
    PublisherCard,
    ScrolledPastDirective,
    ShareButton,
  ],
  templateUrl: './fashion-classroom-detail.page.html',
  styleUrl: './fashion-classroom-detail.page.scss',
  host: { '[style.--band]': 'colour.ground', '[style.--on-band]': 'colour.words' },
})
export default class FashionClassroomDetailPage extends AlbumPage {
  protected readonly paths = {
    player: '/infomodule/FashionClassroomShowPlayPage',
    program: '/infomodule/FashionClassroomShowDetailPage',
  } as const;

  private readonly common = inject(CommonUtil);
  private readonly progress = inject(PlayProgress);

  protected readonly album = readAlbum(this.albumId);
  /**
   * CoverColour calls inject and effect in its constructor, so it must be made in an injection
   * context such as this initialiser. It takes a function because the cover isn't known before the
   * album is loaded, and may change with it.
   */
  protected readonly colour = new CoverColour(() => this.album.value()?.coverPicture);
  /** "已播30%", by the ids of programs. */
  protected readonly played = signal<Record<string, string>>({});
  protected readonly isShowTitle = signal(false);
  /**
   * False for an empty list as for a missing one, and while the album is still loading.
   */
  protected readonly hasPrograms = computed(() => !!this.album.value()?.programList?.length);
  protected readonly holdersText = holdersText;

  protected known(): ContentAlbum | undefined {
    return this.album.value();
  }

  protected detailsOf(programId: string): Promise<ApiResult<AlbumProgram>> {
    return this.http.getData('infomanage/contentalbum/showprogramsdetails', { programId });
  }

  protected playShow(program: AlbumProgram): void {
    // The `!` checks nothing at run time: whoever calls this must be sure that the album is
    // loaded. The same holds for clickImg.
    const refusal = refusalOf(this.album.value()!, program);
    if (refusal) void this.dialogs.showToast(refusal);
    else this.openProgram(program);
  }

  protected clickImg(block: ContentBlock): void {
    // These blocks are the album's own, so refusalOf judges the album alone, where playShow gives
    // it a program as well.
    const album = this.album.value()!;
    const refusal = refusalOf(album);
    if (refusal) void this.dialogs.showToast(refusal);
    else this.openBlock(block, album);
  }

  protected sharePage(): void {
    const album = this.album.value();
    if (album) void this.common.sharePage(sharedAlbum(album));
  }

  protected override show(): void {
    // Programs not yet begun get no words: { p1: 30, p2: 0 } becomes { p1: '已播30%' }.
    const shares = Object.entries(this.progress.of(this.albumId())).filter(([, percent]) => percent > 0);
    // Replaces the whole map. The shares are read outside any computed, so one saved later appears
    // here at the next call of show.
    this.played.set(Object.fromEntries(shares.map(([programId, percent]) => [programId, `已播${percent}%`])));
    super.show();
  }
}
