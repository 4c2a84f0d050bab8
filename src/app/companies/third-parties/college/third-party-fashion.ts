import { Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { play } from 'ionicons/icons';
import type { ContentAlbum } from '../../../../api/classroom';
import { HttpUtil } from '../../../core/http-util';
import { Pages } from '../../../core/pages';
import { ListEnd } from '../../../shared/lists/list-end';
import { PagedList } from '../../../shared/lists/paged-list';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { albumRoute } from '../../../shared/publications/albums/album-route';
import { ViewNumberConversionPipe } from '../../../shared/text/pipes';
import { SignInOffer } from '../sign-in-offer';

/** The albums of the classroom, three in a row. */
@Component({
  selector: 'app-third-party-fashion',
  imports: [IonIcon, ListEnd, ResizeImgFullDirective, ViewNumberConversionPipe],
  template: `
    <div class="albums">
      @for (album of albums.rows; track album.albumId) {
        <button type="button" (click)="goDetailPage(album)">
          <span class="cover">
            <img src="assets/icon/img_icon_loading_1_1.png" [resizeImgFull]="album.coverPicture" alt="" />
            @if (+(album.scanNum ?? 0) > 0) {
              <span class="count"><ion-icon name="play" />{{ album.scanNum | viewNumberConversion }}人在看</span>
            }
          </span>
          <b class="two-lines">{{ album.albumName }}</b>
        </button>
      }
    </div>
    <app-list-end [list]="albums" empty="没有查询到信息" end="" (next)="albums.next()" />
  `,
  styleUrl: './third-party-fashion.scss',
})
export class ThirdPartyFashionComponent {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly offer = inject(SignInOffer);

  protected readonly albums = new PagedList<ContentAlbum>(
    24,
    (pageNum, pageSize) => this.http.getData('infomanage/contentalbum/showalbumlist', { pageNum, pageSize }),
    'empty page',
  );

  constructor() {
    addIcons({ play });
    void this.refreshData();
  }

  refreshData(): Promise<unknown> {
    return this.albums.restart();
  }

  protected goDetailPage({ albumType, albumId }: ContentAlbum): void {
    const page = albumRoute(albumType);
    if (this.offer.loginAttention() && page) void this.pages.open(page, { albumId });
  }
}
