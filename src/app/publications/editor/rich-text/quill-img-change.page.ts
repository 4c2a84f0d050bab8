/*
 * Loads the body of the publication given by infoId, lists the pictures found in it, and writes
 * the dragged order back into that same body. While the user drags, only imageList changes and the
 * loaded body stays as it came. Saving takes the paths from the list, lets withPictures put them
 * into the body, turns the result into its stored form and sends it. A stored body is answered
 * with true, while a refused one leaves the list as it stands, ready for another try.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { mapped } from '../../../core/api-result';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { holdsInput } from '../../../core/unsaved-input';
import { Pages } from '../../../core/pages';
import { reasonOf } from '../../../core/reason-of';
import { type Move, moved, SortableList } from '../../../shared/lists/sortable-list.directive';
import { LoadState } from '../../../shared/loading/load-state';
import { loaded } from '../../../shared/loading/loaded';
import { OssSignDirective } from '../../../shared/media/oss-sign.directive';
import { PageHeader } from '../../../shared/page-header/page-header';
import { BodyMedia } from '../../../shared/publications/body/body-media';
import { picturesOf, withPictures } from './body-pictures';

/** Puts the pictures in the body of a publication into another order. All else stays where it is. */
@Component({
  selector: 'quill-img-change-page',
  imports: [IonContent, LoadState, OssSignDirective, PageHeader, SortableList],
  template: `
    <app-page-header title="Tamsora">
      <button type="button" slot="end" [disabled]="!body.value()" (click)="save()">保存</button>
    </app-page-header>
    <ion-content>
      <app-load-state [of]="body" />
      @if (imageList().length) {
        <p class="note">按住空白处可上下拖拉屏幕</p>
      }
      <ol id="editable" (sorted)="move($event)">
        @for (picture of imageList(); track picture) {
          <li class="card"><img [ossSign]="picture.path" alt="" /></li>
        }
      </ol>
    </ion-content>
  `,
  styles: `
    ol {
      padding-bottom: var(--gap);
    }

    // The margin beside the pictures is there to scroll by.
    li {
      margin-inline: 0.8rem;
    }

    img {
      min-width: 2rem;
      max-width: 100%;
      min-height: 1rem;
      max-height: 3.2rem;
      margin: 0 auto;
      object-fit: contain;
    }
  `,
})
export default class PictureReorderPage {
  readonly infoId = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly media = inject(BodyMedia);
  private readonly saving = new OneAtATime();

  /**
   * A reply without textContent counts as an empty body: no picture is listed, and the save button
   * stays disabled because '' is as falsy as undefined.
   */
  protected readonly body = loaded(this.infoId, async (infoId) =>
    mapped(
      await this.http.getData('infomanage/infomanage/querymyinfodetails', { infoId }),
      ({ textContent }) => textContent ?? '',
    ),
  );
  /**
   * Follows the body, yet move() can write to it; a body loaded anew replaces the dragged order.
   * Each path gets an object of its own since the template tracks rows by identity: a picture that
   * stands in the body twice makes two rows.
   */
  protected readonly imageList = linkedSignal(() => picturesOf(this.body.value() ?? '').map((path) => ({ path })));

  private isMoved = false;

  constructor() {
    holdsInput(() => this.isMoved);
  }

  protected move(move: Move): void {
    this.isMoved = true;
    this.imageList.update((pictures) => moved(pictures, move));
  }

  protected save(): void {
    void this.saving.run(async () => {
      const paths = this.imageList().map(({ path }) => path);
      // With a.jpg, b.jpg, c.jpg and the last one dragged to the front, paths is c.jpg, a.jpg,
      // b.jpg. The body can't be undefined here, as the button is disabled until it has a value.
      const textContent = this.media.toStore(withPictures(this.body.value()!, paths));
      const reply = await this.dialogs.covered(() =>
        this.http.getData('infomanage/infomanage/savecontent', { infoId: this.infoId()!, textContent }),
      );
      void this.dialogs.showToast(reply.success ? '保存成功' : reasonOf(reply));
      if (reply.success) this.pages.answer('/company-demand-publish/quill-img-change', true);
    });
  }
}
