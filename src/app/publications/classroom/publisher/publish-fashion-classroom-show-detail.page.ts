/*
 * Shows one piece of content from a publisher's own album: the program that programId names, or
 * the album itself where there is no programId. OwnAlbum supplies the album and detailsOf builds
 * the request for the program. The same programId decides where blocks and abstract come from, and
 * whether the charge shows holders and the actions appear below. The program's load state waits
 * until the album has a value. A tapped block leads on to the play page.
 */
import { Component, computed } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { AlbumProgram } from '../../../../api/classroom';
import type { ContentBlock } from '../../../../api/infomanage';
import type { ApiResult } from '../../../core/api-result';
import { LoadState } from '../../../shared/loading/load-state';
import { PageHeader } from '../../../shared/page-header/page-header';
import { StateWord } from '../../../shared/widgets/state-word';
import { BlockList } from '../body/block-list';
import { ContentHead } from '../body/content-head';
import { ContentPage } from '../body/content-page';
import { AlbumActions } from './album-actions';
import { AlbumCharge } from './album-charge';
import { OwnAlbum } from './own-album';
import { reviewText } from './review-text';

/** A program, or an album that is a single content, as the company sees it that has written it. */
@Component({
  selector: 'app-publish-fashion-classroom-show-detail',
  imports: [AlbumActions, AlbumCharge, BlockList, ContentHead, IonContent, LoadState, PageHeader, StateWord],
  template: `
    <app-page-header plain>
      <app-state slot="end" [word]="state()" />
    </app-page-header>
    <ion-content>
      @if (shown(); as shown) {
        <app-content-head
          [title]="shown.title"
          [name]="shown.name"
          [date]="shown.date"
          [cover]="album.value()?.coverPicture"
          [abstract]="programId() ? '' : album.value()?.albumAbstract"
        >
          @if (album.value(); as album) {
            <app-album-charge [album]="album" [withHolders]="!programId()" />
          }
        </app-content-head>
      }
      <app-load-state wordless [of]="album" />
      @if (programId() && album.value()) {
        <app-load-state wordless [of]="program" />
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
    app-block-list {
      display: block;
    }
  `,
})
export default class PublishFashionClassroomShowDetailPage extends ContentPage {
  /**
   * Has to stand before `album`: field initialisers run in order, and that one reads `own.stored`.
   */
  protected readonly own = new OwnAlbum(this.albumId, '/infomodule/PublishFashionClassroomShowDetailPage');
  protected readonly album = this.own.stored;
  /**
   * A program state of 3 gives 审核中 whatever the album's is. Without a loaded program the album's
   * counts, so that 5 gives 已发布.
   */
  protected readonly state = computed(() => reviewText(this.album.value(), this.program.value()?.programState));
  /**
   * With a programId the album's blocks don't fill in for the program's: until that is loaded the
   * list is undefined and the template draws none.
   */
  protected readonly contentList = computed(
    () => (this.programId() ? this.program.value() : this.album.value())?.contentList,
  );

  protected detailsOf(programId: string): Promise<ApiResult<AlbumProgram>> {
    return this.http.getData('infomanage/contentalbum/queryprogramsdetails', { programId });
  }

  /**
   * The state goes along because the play page has an input for it, and can name it before its
   * player has a program. It is undefined for an album without programs.
   */
  protected clickImg(block: ContentBlock): void {
    const programState = this.program.value()?.programState;
    this.play('/infomodule/PublishFashionClassroomShowPlayPage', block, { programState });
  }
}
