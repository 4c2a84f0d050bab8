/*
 * Brings together what a reader may read: the album's own blocks or, with a programId, those of
 * the program. Album and program are separate values that may arrive in either order, and refusal
 * and contentList are computed from both. Blocks come out once the album is known and no refusal
 * stands against the program. A tap on a block is put to refusalOf again before the play page
 * opens.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { AlbumProgram } from '../../../../api/classroom';
import type { ContentBlock } from '../../../../api/infomanage';
import type { ApiResult } from '../../../core/api-result';
import { CommonUtil } from '../../../shared/common-util';
import { LoadState } from '../../../shared/loading/load-state';
import { PageHeader } from '../../../shared/page-header/page-header';
import { ShareButton } from '../../../shared/page-header/share-button';
import { BlockList } from '../body/block-list';
import { ContentHead } from '../body/content-head';
import { ContentPage } from '../body/content-page';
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
export default class FashionClassroomShowDetailPage extends ContentPage {
  private readonly common = inject(CommonUtil);

  protected readonly album = readAlbum(this.albumId);
  /** Whoever came by a link hasn't been asked on the album's page. */
  protected readonly refusal = computed(() => {
    // Undefined until both are there, and so it stays for an album that is a single content. There
    // clickImg is what asks, with the album alone.
    const [album, program] = [this.album.value(), this.program.value()];
    return album && program && refusalOf(album, program);
  });
  protected readonly contentList = computed(() => {
    const album = this.album.value();
    // Waits for the album even if the program is there first: without it refusal is still
    // undefined, and the blocks would show before they could be judged.
    return album && !this.refusal() ? (this.programId() ? this.program.value() : album)?.contentList : undefined;
  });
  protected readonly holdersText = holdersText;

  protected detailsOf(programId: string): Promise<ApiResult<AlbumProgram>> {
    return this.http.getData('infomanage/contentalbum/showprogramsdetails', { programId });
  }

  protected clickImg(block: ContentBlock): void {
    const refusal = refusalOf(this.album.value()!, this.program.value());
    if (refusal) void this.dialogs.showToast(refusal);
    else this.play('/infomodule/FashionClassroomShowPlayPage', block);
  }

  protected sharePage(): void {
    const [album, program] = [this.album.value(), this.program.value()];
    // A program can be shared before its album is loaded, just without the cover. While a
    // programId is set and its program is missing nothing is shared, so that the whole album
    // doesn't go out in its place.
    if (program) void this.common.sharePage(sharedProgram(program, this.albumId(), album?.coverPicture));
    else if (album && !this.programId()) void this.common.sharePage(sharedAlbum(album));
  }
}
