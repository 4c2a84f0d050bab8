import { Component, computed, effect, inject, input, signal, untracked, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, createOutline, trashOutline } from 'ionicons/icons';
import type { AlbumProgram } from '../../../../api/classroom';
import type { ContentBlock } from '../../../../api/infomanage';
import { loadFailure } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { BackToTop } from '../../../shared/lists/back-to-top';
import { ListEnd } from '../../../shared/lists/list-end';
import { LoadState } from '../../../shared/loading/load-state';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { PageHeader } from '../../../shared/page-header/page-header';
import { AlbumHead } from '../album/album-head';
import { ProgramList } from '../album/program-list';
import { ProgramRows, type TappedProgram } from '../album/program-rows';
import { BlockList, singleMedium } from '../body/block-list';
import { AlbumType } from '../codes';
import { handOver } from '../programs-in-hand';
import { AlbumActions } from './album-actions';
import { AlbumCharge } from './album-charge';
import { OwnAlbum } from './own-album';

const PATH = '/infomodule/PublishFashionClassroomDetailPage';
const ADD_PROGRAM = '/company-demand-publish/fashion-classroom-publish-module/add-program';

/** An album as the company sees it that has written it. */
@Component({
  selector: 'app-publish-fashion-classroom-detail',
  imports: [
    AlbumActions,
    AlbumCharge,
    AlbumHead,
    BackToTop,
    BlockList,
    IonContent,
    IonIcon,
    ListEnd,
    LoadState,
    PageHeader,
    ProgramRows,
  ],
  templateUrl: './publish-fashion-classroom-detail.page.html',
  styleUrl: './publish-fashion-classroom-detail.page.scss',
})
export default class PublishFashionClassroomDetailPage {
  readonly albumId = input('');

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly content = viewChild.required(IonContent);
  private readonly opening = new OneAtATime();

  protected readonly own = new OwnAlbum(this.albumId, PATH);
  protected readonly album = this.own.stored.value;
  protected readonly programs = new ProgramList();
  protected readonly tabs = ['简介', '节目'];
  protected readonly tab = signal('节目');

  protected readonly hasPrograms = computed(() => !!this.album()?.programList?.length);
  protected readonly isAlbum = computed(() => Number(this.album()?.albumType) === AlbumType.ALBUM);

  constructor() {
    addIcons({ add, createOutline, trashOutline });
    effect(() => {
      const albumId = this.albumId();
      untracked(() => {
        this.programs.clear();
        void this.programs.show(albumId);
      });
    });
    onShownAgain(() => this.programs.show(this.albumId()));
  }

  protected changeType(tab: string): void {
    this.tab.set(tab);
    void this.content().scrollToTop();
  }

  protected playShow({ program: { programId, albumId }, index }: TappedProgram): void {
    void this.opening.run(async () => {
      const reply = await this.http.getData('infomanage/contentalbum/queryprogramsdetails', { programId });
      if (!reply.success) return this.dialogs.toast(loadFailure(reply));
      if (!reply.data.contentList || !this.pages.isOpen(PATH)) return;
      this.programs.leaveFor(programId);
      this.handOver();
      const query = { programId, albumId, index };
      if (singleMedium(reply.data.contentList)) {
        await this.pages.open('/infomodule/PublishFashionClassroomShowPlayPage', { isOnly: 1, ...query });
      } else {
        await this.pages.open('/infomodule/PublishFashionClassroomShowDetailPage', query);
      }
    });
  }

  /** Plays a film or a sound of what introduces the album. */
  protected clickImg(block: ContentBlock): void {
    this.handOver();
    void this.pages.open('/infomodule/PublishFashionClassroomShowPlayPage', {
      albumId: this.albumId(),
      programTitle: this.album()?.albumName,
      isOnly: 0,
      content: JSON.stringify(block),
    });
  }

  protected addProgram(): void {
    void this.pages.open(ADD_PROGRAM, { albumId: this.albumId() });
  }

  protected editProgram({ programId }: AlbumProgram): void {
    const chargeType = this.album()?.chargeType;
    void this.pages.open(ADD_PROGRAM, { albumId: this.albumId(), programId, chargeType });
  }

  protected deleteProgram({ programId, programTitle }: AlbumProgram): void {
    void this.opening.run(async () => {
      const message = `节目标题：${programTitle}`;
      if (!(await this.dialogs.confirm({ header: '你确定要删除吗？', message, short: true }))) return;
      const { success } = await this.http.getData('infomanage/contentalbum/deleteprograms', { programId });
      void this.dialogs.toast(success ? '删除成功！' : '删除失败！');
      await Promise.all([this.own.stored.reload(), this.programs.show(this.albumId())]);
    });
  }

  /** For the player, which goes on with them. */
  private handOver(): void {
    const { pageNum, rows } = this.programs;
    handOver(this.albumId(), { pageNum, programs: rows });
  }
}
