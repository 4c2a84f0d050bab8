/*
 * Shows an own album with its programs and lets the company add, edit and delete them. OwnAlbum
 * loads the album and carries out what concerns it as a whole, while this class handles single
 * programs. Both work on the same stored album, so a reload after either kind of change reaches
 * all that is computed here. The list of programs, the dialogs and the navigation come from
 * AlbumPage.
 */
import { Component, computed } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { add, createOutline, trashOutline } from 'ionicons/icons';
import { type AlbumProgram, AlbumType, type ContentAlbum } from '../../../../api/classroom';
import type { ApiResult } from '../../../core/api-result';
import { OneAtATime } from '../../../core/one-at-a-time';
import { failureOf } from '../../../core/reason-of';
import { BackToTop } from '../../../shared/lists/back-to-top';
import { ListEnd } from '../../../shared/lists/list-end';
import { LoadState } from '../../../shared/loading/load-state';
import { PageHeader } from '../../../shared/page-header/page-header';
import { StateWord } from '../../../shared/widgets/state-word';
import { isGone } from '../../lost-answers';
import { AlbumHead } from '../album/album-head';
import { AlbumPage } from '../album/album-page';
import { AlbumTabs } from '../album/album-tabs';
import { ProgramRows } from '../album/program-rows';
import { BlockList } from '../body/block-list';
import { AlbumActions } from './album-actions';
import { AlbumCharge } from './album-charge';
import { OwnAlbum } from './own-album';

const ADD_PROGRAM = '/company-demand-publish/fashion-classroom-publish-module/add-program';

/** An album as the company sees it that has written it. */
@Component({
  selector: 'app-publish-fashion-classroom-detail',
  imports: [
    AlbumActions,
    AlbumCharge,
    AlbumHead,
    AlbumTabs,
    BackToTop,
    BlockList,
    IonContent,
    IonIcon,
    ListEnd,
    LoadState,
    PageHeader,
    ProgramRows,
    StateWord,
  ],
  templateUrl: './publish-fashion-classroom-detail.page.html',
  styleUrl: './publish-fashion-classroom-detail.page.scss',
})
export default class PublishFashionClassroomDetailPage extends AlbumPage {
  protected readonly paths = {
    player: '/infomodule/PublishFashionClassroomShowPlayPage',
    program: '/infomodule/PublishFashionClassroomShowDetailPage',
  } as const;

  /**
   * Covers the deletion of programs only; OwnAlbum keeps another one for revoking and removing the
   * album.
   */
  private readonly deleting = new OneAtATime();
  /**
   * Must stand before the field below, which reads from it at once. The path is this page's own:
   * OwnAlbum compares it with the open page before it explains a refusal.
   */
  protected readonly own = new OwnAlbum(this.albumId, '/infomodule/PublishFashionClassroomDetailPage');
  protected readonly album = this.own.stored.value;

  /**
   * False while the album is loading, and also when its list is missing or empty.
   */
  protected readonly hasPrograms = computed(() => !!this.album()?.programList?.length);
  protected readonly isAlbum = computed(() => Number(this.album()?.albumType) === AlbumType.ALBUM);

  constructor() {
    super();
    addIcons({ add, createOutline, trashOutline });
  }

  protected known(): ContentAlbum | undefined {
    return this.album();
  }

  /**
   * Serves deleteProgram too, as the question whether a program still exists.
   */
  protected detailsOf(programId: string): Promise<ApiResult<AlbumProgram>> {
    return this.http.getData('infomanage/contentalbum/queryprogramsdetails', { programId });
  }

  protected addProgram(): void {
    void this.pages.open(ADD_PROGRAM, { albumId: this.albumId() });
  }

  protected editProgram({ programId }: AlbumProgram): void {
    const chargeType = this.album()?.chargeType;
    // The program's id tells editing from adding, which passes the album alone. The charge type is
    // undefined if the album isn't here.
    void this.pages.open(ADD_PROGRAM, { albumId: this.albumId(), programId, chargeType });
  }

  protected deleteProgram({ programId, programTitle }: AlbumProgram): void {
    // The question to the user is part of the run, so it is covered as well as the request;
    // declining ends the run with nothing sent.
    void this.deleting.run(async () => {
      const message = `节目标题：${programTitle}`;
      if (!(await this.dialogs.confirm({ header: '你确定要删除吗？', message, short: true }))) return;
      // The last argument looks the program up to learn whether it is gone. No deleted state is
      // tested, unlike in the removal of an album.
      const reply = await this.http.doOnce('infomanage/contentalbum/deleteprograms', { programId }, () =>
        isGone(this.detailsOf(programId)),
      );
      // Not awaited, so the reload starts while the message is still read. After success or a
      // definite failure both the album and the list of programs are fetched, since each holds
      // programs; with an unknown outcome both stay as they are.
      void this.dialogs.showToast(reply.success ? '删除成功！' : failureOf(reply, '删除失败！'));
      // Without a line nothing takes the place of what the user reads.
      if (reply.success || !reply.isUnknown)
        await Promise.all([this.own.stored.reload(), this.programs.show(this.albumId())]);
    });
  }
}
