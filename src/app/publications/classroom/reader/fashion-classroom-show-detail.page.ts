import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { ContentBlock } from '../../../../api/infomanage';
import { loadFailure } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { CommonUtil } from '../../../shared/common-util';
import { LoadState } from '../../../shared/loading/load-state';
import { loaded } from '../../../shared/loading/loaded';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { PageHeader } from '../../../shared/page-header/page-header';
import { ShareButton } from '../../../shared/page-header/share-button';
import { BlockList } from '../body/block-list';
import { ContentHead } from '../body/content-head';
import { holdersText } from '../holders-text';
import { refusalOf } from '../viewing-gate';
import { EnrollButton } from './enroll-button';
import { PublisherCard } from './publisher-card';
import { readAlbum } from './read-album';
import { sharedAlbum, sharedProgram } from './sharing';

/** What there is to read: a program of an album, or an album that is a single content. */
@Component({
  selector: 'fashion-classroom-show-detail',
  imports: [BlockList, ContentHead, EnrollButton, IonContent, LoadState, PageHeader, PublisherCard, ShareButton],
  templateUrl: './fashion-classroom-show-detail.page.html',
  styleUrl: './fashion-classroom-show-detail.page.scss',
})
export default class FashionClassroomShowDetailPage {
  readonly albumId = input('');
  /** Without it the album itself is shown. */
  readonly programId = input('');
  /** The program's place in the list, for the player. */
  readonly index = input('');

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly common = inject(CommonUtil);

  protected readonly album = readAlbum(this.albumId);
  protected readonly program = loaded(
    () => this.programId() || undefined,
    (programId) => this.http.getData('infomanage/contentalbum/showprogramsdetails', { programId }),
    (failure) => this.dialogs.toast(loadFailure(failure)),
  );
  protected readonly shown = computed(() => {
    const [album, program] = [this.album.value(), this.program.value()];
    if (!this.programId()) {
      return album && { title: album.albumName, name: album.publishCompanyName, date: album.createDate };
    }
    return program && { title: program.programTitle, name: album?.albumName, date: program.createDate };
  });
  /** Whoever came by a link hasn't been asked on the album's page. */
  protected readonly refusal = computed(() => {
    const [album, program] = [this.album.value(), this.program.value()];
    return album && program && refusalOf(album, program);
  });
  protected readonly contentList = computed(() => {
    const album = this.album.value();
    return album && !this.refusal() ? (this.programId() ? this.program.value() : album)?.contentList : undefined;
  });
  protected readonly holdersText = holdersText;

  constructor() {
    onShownAgain(() => this.program.loading() || this.program.reload());
  }

  /** Plays a film or a sound of what is shown. */
  protected clickImg(block: ContentBlock): void {
    const album = this.album.value()!;
    const program = this.program.value();
    const refusal = refusalOf(album, program);
    if (refusal) return void this.dialogs.toast(refusal);
    void this.pages.open('/infomodule/FashionClassroomShowPlayPage', {
      albumId: album.albumId,
      ...(program && { programId: program.programId, index: this.index() }),
      programTitle: program?.programTitle ?? album.albumName,
      isOnly: 0,
      content: JSON.stringify(block),
    });
  }

  protected sharePage(): void {
    const [album, program] = [this.album.value(), this.program.value()];
    if (program) void this.common.sharePage(sharedProgram(program, this.albumId(), album?.coverPicture));
    else if (album && !this.programId()) void this.common.sharePage(sharedAlbum(album));
  }
}
