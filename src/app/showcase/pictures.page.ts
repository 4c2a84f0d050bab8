/*
 * Puts the pictures of the query through the media directives, so that their effects can be
 * compared on one page. The first grid has a box for each key. The boxes below it and the film
 * strip all take the first key and differ in their directive, its attributes or the element that
 * carries it.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { DirectivesModule } from '../shared/media/directives.module';

/** Stored pictures in the ways that screens show them: /pictures?key=a.jpg&key=b.jpg. */
@Component({
  selector: 'app-pictures',
  imports: [DirectivesModule, IonContent],
  template: `
    <ion-content>
      <div class="goods">
        @for (key of keys; track key) {
          <div class="box"><img [resizeImgFull]="key" isShare="true" alt="" /></div>
        }
      </div>
      <div class="goods">
        <div class="box" id="covering"><img [resizeImg]="keys[0]" alt="" /></div>
        <div class="box" id="whole"><img [resizeImg]="keys[0]" isFitCenter="true" alt="" /></div>
        <div class="box" id="background" [lazyLoadBg]="keys[0]"></div>
        <div class="box"><img id="copy" [resizeImgFull]="keys[0]" addSuffix="true" alt="" /></div>
        <div class="box"><img id="fitted" class="wide" [ossSign]="keys[0]" isfitWidth="true" alt="" /></div>
      </div>
      <div class="film">
        <img filterVideoHeight [ossSign]="keys[0]" alt="" />
        <video [ossSign]="keys[0]" [poster]="keys[0]"></video>
      </div>
    </ion-content>
  `,
  styles: `
    .goods {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--gap);
      padding: var(--edge);
    }

    .box {
      aspect-ratio: 1;
      border-radius: var(--radius);
      background-size: cover;
    }

    .film {
      width: 3.6rem;

      img {
        width: 100%;
        height: 0;
      }
    }

    .wide {
      width: 100%;
    }
  `,
})
export default class PicturesPage {
  /**
   * Read once from the snapshot, in the order of the query. Without a key the first grid is empty,
   * while the other boxes stay and get undefined as keys[0].
   */
  readonly keys = inject(ActivatedRoute).snapshot.queryParamMap.getAll('key');
}
