/*
 * Lists albums as rows and opens the one that is tapped. The first page is asked for on
 * construction, and further ones whenever the end of the list calls for them; `PagedList` holds
 * the rows and runs the loader given to it here. A tap passes the login check before the album's
 * type decides which page opens.
 */
import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { playCircleOutline } from 'ionicons/icons';
import type { ContentAlbum } from '../../../../api/classroom';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { loadFailure } from '../../../core/reason-of';
import { ListEnd } from '../../lists/list-end';
import { PagedList } from '../../lists/paged-list';
import { keepHomePage } from '../keep-home-page';
import { albumRoute } from './album-route';
import { AlbumRow, playCount } from './album-row';

/** All that the classroom has, page by page. Only signed-in users can open it. */
@Component({
  selector: 'app-album-list',
  imports: [AlbumRow, IonIcon, ListEnd],
  template: `
    <div class="rows">
      @for (album of albums.rows; track album.albumId) {
        <button
          appAlbumRow
          [name]="album.albumName"
          [cover]="album.coverPicture"
          [publisher]="album.publishCompanyName"
          (click)="goDetailPage(album)"
        >
          <ion-icon name="play-circle-outline" />{{ playCount(album.scanNum) }}
        </button>
      }
    </div>
    <app-list-end [list]="albums" (next)="albums.next()" />
  `,
  styles: `
    .rows {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap);
      padding: var(--gap) var(--edge) 0;
    }
  `,
})
export class AlbumList {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);

  /**
   * Templates reach only members of the class, so the imported function needs a field.
   */
  protected readonly playCount = playCount;
  protected readonly albums = new PagedList<ContentAlbum>(10, async (pageNum, pageSize) => {
    const page = { pageNum, pageSize, albumType: '' } as const;
    const answer = await this.http.getData('infomanage/contentalbum/showalbumlist', page);
    // A failure is told to the user here, but the answer is still returned, so that the list
    // learns of it as well.
    if (!answer.success) void this.dialogs.showToast(loadFailure(answer));
    return answer;
  });

  constructor() {
    addIcons({ playCircleOutline });
    void this.restart();
  }

  /** Looks for newer ones. The rows stay until these are here. */
  async restart(): Promise<void> {
    await this.albums.restart();
  }

  protected goDetailPage({ albumType, albumId }: ContentAlbum): void {
    // When this check fails nothing further happens, so `keepHomePage` runs only for a tap that
    // passed it.
    if (!this.http.loginAlert()) return;
    keepHomePage();
    const page = albumRoute(albumType);
    // A type without a page of its own opens nothing.
    if (page) void this.pages.open(page, { albumId });
  }
}
