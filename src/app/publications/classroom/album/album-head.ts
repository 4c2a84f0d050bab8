/*
 * Renders the head of an album from a single input. Count, class tag and abstract each appear only
 * where there is something to show, and whatever the page places inside the element lands beside
 * the tag. Labels and short counts come from shared helpers.
 */
import { Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { playCircle } from 'ionicons/icons';
import type { ContentAlbum } from '../../../../api/classroom';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { shortCount } from '../../../shared/text/numbers';
import { Abstract } from '../body/abstract';
import { albumClassLabel } from '../codes';

/** The top of an album's page: cover, name and class, with what the page adds to them, and the sentence about it. */
@Component({
  selector: 'app-album-head',
  imports: [Abstract, IonIcon, ResizeImgFullDirective],
  template: `
    <div class="band">
      <span class="cover">
        <img src="assets/icon/img_icon_loading_1_1.png" [resizeImgFull]="album().coverPicture ?? ''" alt="" />
        @if (+(album().scanNum || 0)) {
          <small><ion-icon name="play-circle" />{{ views() }}人在看</small>
        }
      </span>
      <div>
        <h1 class="two-lines">{{ album().albumName }}</h1>
        <p class="asides">
          @if (classOf(album().albumClass); as label) {
            <span class="tag">{{ label }}</span>
          }
          <ng-content />
        </p>
      </div>
    </div>
    @if (album().albumAbstract; as abstract) {
      <app-abstract>{{ abstract }}</app-abstract>
    }
  `,
  styleUrl: './album-head.scss',
})
export class AlbumHead {
  readonly album = input.required<ContentAlbum>();

  protected readonly classOf = albumClassLabel;
  /**
   * The template turns scanNum into a number before deciding whether to show this, because the
   * text '0' would count as true and put a zero on the cover.
   */
  protected readonly views = computed(() => shortCount(this.album().scanNum));

  constructor() {
    // Ionicons finds an icon by name only once it is registered; playCircle is what the template
    // calls 'play-circle'.
    addIcons({ playCircle });
  }
}
