import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { ContentBlock } from '../../../../api/infomanage';
import { loadFailure } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { LoadState } from '../../../shared/loading/load-state';
import { loaded } from '../../../shared/loading/loaded';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { PageHeader } from '../../../shared/page-header/page-header';
import { BlockList } from '../body/block-list';
import { ContentHead } from '../body/content-head';
import { AlbumActions } from './album-actions';
import { AlbumCharge } from './album-charge';
import { OwnAlbum } from './own-album';
import { reviewText } from './review-text';

/** A program, or an album that is a single content, as the company sees it that has written it. */
@Component({
  selector: 'app-publish-fashion-classroom-show-detail',
  imports: [AlbumActions, AlbumCharge, BlockList, ContentHead, IonContent, LoadState, PageHeader],
  template: `
    <app-page-header plain>
      <span slot="end" class="state">{{ state() }}</span>
    </app-page-header>
    <ion-content>
      @if (shown(); as shown) {
        <app-content-head
          [title]="shown.title"
          [name]="shown.name"
          [date]="shown.date"
          [cover]="album()?.coverPicture"
          [abstract]="programId() ? '' : album()?.albumAbstract"
        >
          @if (album(); as album) {
            <app-album-charge [album]="album" [withHolders]="!programId()" />
          }
        </app-content-head>
      }
      <app-load-state [of]="own.stored" />
      @if (programId() && album()) {
        <app-load-state [of]="program" />
      }
      @if (contentList()?.length) {
        <app-block-list [blocks]="contentList()!" (opened)="clickImg($event)" />
      }
    </ion-content>
    @if (!programId()) {
      <app-album-actions [of]="own" />
    }
  `,
  styles: `
    .state {
      padding: 0 var(--edge);
      color: var(--accent);
      font-size: var(--text);
    }
    app-block-list {
      display: block;
    }
  `,
})
export default class PublishFashionClassroomShowDetailPage {
  readonly albumId = input('');
  /** Without it the album itself is shown. */
  readonly programId = input('');
  /** The program's place in the list, for the player. */
  readonly index = input('');

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);

  protected readonly own = new OwnAlbum(this.albumId, '/infomodule/PublishFashionClassroomShowDetailPage');
  protected readonly album = this.own.stored.value;
  protected readonly program = loaded(
    () => this.programId() || undefined,
    (programId) => this.http.getData('infomanage/contentalbum/queryprogramsdetails', { programId }),
    (failure) => this.dialogs.toast(loadFailure(failure)),
  );

  protected readonly state = computed(() => reviewText(this.album(), this.program.value()?.programState));
  protected readonly shown = computed(() => {
    const [album, program] = [this.album(), this.program.value()];
    if (!this.programId()) {
      return album && { title: album.albumName, name: album.publishCompanyName, date: album.createDate };
    }
    return program && { title: program.programTitle, name: album?.albumName, date: program.createDate };
  });
  protected readonly contentList = computed(
    () => (this.programId() ? this.program.value() : this.album())?.contentList,
  );

  constructor() {
    onShownAgain(() => this.program.reload());
  }

  /** Plays a film or a sound of what is shown. */
  protected clickImg(block: ContentBlock): void {
    const program = this.program.value();
    void this.pages.open('/infomodule/PublishFashionClassroomShowPlayPage', {
      albumId: this.albumId(),
      ...(program && { programId: program.programId, programState: program.programState, index: this.index() }),
      programTitle: program?.programTitle ?? this.album()?.albumName,
      isOnly: 0,
      content: JSON.stringify(block),
    });
  }
}
