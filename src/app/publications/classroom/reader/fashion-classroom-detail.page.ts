import { Component, computed, effect, inject, input, signal, untracked, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { ContentBlock } from '../../../../api/infomanage';
import { loadFailure } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { CommonUtil } from '../../../shared/common-util';
import { BackToTop } from '../../../shared/lists/back-to-top';
import { ListEnd } from '../../../shared/lists/list-end';
import { LoadState } from '../../../shared/loading/load-state';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { PageHeader } from '../../../shared/page-header/page-header';
import { ScrolledPastDirective } from '../../../shared/page-header/scrolled-past.directive';
import { ShareButton } from '../../../shared/page-header/share-button';
import { AlbumHead } from '../album/album-head';
import { ProgramList } from '../album/program-list';
import { ProgramRows, type TappedProgram } from '../album/program-rows';
import { BlockList, singleMedium } from '../body/block-list';
import { holdersText } from '../holders-text';
import { PlayProgress } from '../play-progress';
import { handOver } from '../programs-in-hand';
import { refusalOf } from '../viewing-gate';
import { CoverColour } from './cover-colour';
import { EnrollButton } from './enroll-button';
import { PublisherCard } from './publisher-card';
import { readAlbum } from './read-album';
import { sharedAlbum } from './sharing';

const PATH = '/infomodule/FashionClassroomDetailPage';

/** An album of the classroom: what it is about, and its programs. */
@Component({
  selector: 'fashion-classroom-detail',
  imports: [
    AlbumHead,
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
export default class FashionClassroomDetailPage {
  readonly albumId = input('');

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly common = inject(CommonUtil);
  private readonly progress = inject(PlayProgress);
  private readonly content = viewChild.required(IonContent);
  private readonly opening = new OneAtATime();

  protected readonly album = readAlbum(this.albumId);
  protected readonly colour = new CoverColour(() => this.album.value()?.coverPicture);
  protected readonly programs = new ProgramList();
  /** "已播30%", by the ids of programs. */
  protected readonly played = signal<Record<string, string>>({});
  protected readonly tabs = ['简介', '节目'];
  protected readonly tab = signal('节目');
  protected readonly isShowTitle = signal(false);
  protected readonly hasPrograms = computed(() => !!this.album.value()?.programList?.length);
  protected readonly holdersText = holdersText;

  constructor() {
    effect(() => {
      this.albumId();
      untracked(() => {
        this.programs.clear();
        this.show();
      });
    });
    onShownAgain(() => this.show());
  }

  protected changeType(tab: string): void {
    this.tab.set(tab);
    void this.content().scrollToTop();
  }

  /** A program that is a single film or sound is played at once. */
  protected playShow({ program, index }: TappedProgram): void {
    const album = this.album.value()!;
    const refusal = refusalOf(album, program);
    if (refusal) return void this.dialogs.toast(refusal);
    const { programId } = program;
    const { albumId } = album;
    void this.opening.run(async () => {
      const reply = await this.http.getData('infomanage/contentalbum/showprogramsdetails', { programId });
      if (!reply.success) return this.dialogs.toast(loadFailure(reply));
      if (!reply.data.contentList || !this.pages.isOpen(PATH)) return;
      this.programs.leaveFor(programId);
      this.handOver();
      const query = { albumId, programId, index };
      if (singleMedium(reply.data.contentList)) {
        await this.pages.open('/infomodule/FashionClassroomShowPlayPage', { isOnly: 1, ...query });
      } else {
        await this.pages.open('/infomodule/FashionClassroomShowDetailPage', query);
      }
    });
  }

  /** Plays a film or a sound of what introduces the album. */
  protected clickImg(block: ContentBlock): void {
    const album = this.album.value()!;
    const refusal = refusalOf(album);
    if (refusal) return void this.dialogs.toast(refusal);
    this.handOver();
    void this.pages.open('/infomodule/FashionClassroomShowPlayPage', {
      albumId: album.albumId,
      programTitle: album.albumName,
      isOnly: 0,
      content: JSON.stringify(block),
    });
  }

  protected sharePage(): void {
    const album = this.album.value();
    if (album) void this.common.sharePage(sharedAlbum(album));
  }

  private handOver(): void {
    const { rows, pageNum } = this.programs;
    handOver(this.albumId(), { pageNum, programs: rows });
  }

  private show(): void {
    const shares = Object.entries(this.progress.of(this.albumId())).filter(([, percent]) => percent > 0);
    this.played.set(Object.fromEntries(shares.map(([programId, percent]) => [programId, `已播${percent}%`])));
    if (this.albumId()) void this.programs.show(this.albumId());
  }
}
