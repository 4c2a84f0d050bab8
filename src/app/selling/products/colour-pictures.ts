/*
 * Lists the colours found in a product's standards in a modal, each with a picker for one picture.
 * The parent opens the sheet through `isOpen` and hands in `standards`; what a picker has uploaded
 * goes out through `pictured`. The component keeps no pictures itself, so the parent has to put
 * them into the standards it passes back in.
 */
import { Component, computed, input, model, output, viewChildren } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModal } from '@ionic/angular/ion-modal';
import { addIcons } from 'ionicons';
import { close } from 'ionicons/icons';
import { ImgMultipleSelectComponent } from '../../shared/media/pickers/img-multiple-select.component';
import { ImagePickersModule } from '../../shared/media/pickers/image-pickers.module';
import { PhoneBackDirective } from '../../shared/phone-back.directive';
import { coloursOf, type SpecTree } from '../standards/spec-tree';

/** A picture for each colour of a product, stored as soon as it is taken. */
@Component({
  selector: 'app-colour-pictures',
  imports: [IonIcon, IonModal, ImagePickersModule, PhoneBackDirective],
  template: `
    <ion-modal class="sheet" [isOpen]="isOpen()" (didDismiss)="isOpen.set(false)">
      <ng-template>
        <div class="colours" (phoneBack)="isOpen.set(false)">
          <button type="button" class="icon" aria-label="关闭" (click)="isOpen.set(false)">
            <ion-icon name="close" />
          </button>
          @for (colour of colorList(); track colour.name) {
            <div class="field">
              <span>{{ colour.name }}</span>
              <img_multiple_select
                type="styleImg"
                maxImagesCount="1"
                immediateUpload
                [existimg]="colour.imgUrl"
                (results)="pictured.emit({ name: colour.name, imgUrl: $event })"
                (localImgResults)="$event.length || pictured.emit({ name: colour.name, imgUrl: [] })"
              />
            </div>
          } @empty {
            <p class="note">没有颜色规格</p>
          }
          <button type="button" class="button full" (click)="save()">保存</button>
        </div>
      </ng-template>
    </ion-modal>
  `,
  styles: `
    .colours {
      padding: 0 var(--edge) calc(0.24rem + var(--ion-safe-area-bottom, 0px));
    }
    .icon {
      display: grid;
      margin-left: auto;
    }
    .field {
      padding: 0.12rem 0;
    }
    img_multiple_select {
      flex: none;
      width: 1.4rem;
    }
    .full {
      margin-top: 0.24rem;
    }
  `,
})
export class ColourPictures {
  /**
   * `didDismiss` writes false here too. If the modal went away by itself and this stayed true,
   * setting it to true again would be no change and the sheet would stay shut.
   */
  readonly isOpen = model(false);
  readonly standards = input.required<SpecTree>();
  /**
   * An empty `imgUrl` means the colour has no picture now: it goes out when the picker's local
   * list has length 0.
   */
  readonly pictured = output<{ name: string; imgUrl: string[] }>();

  protected readonly colorList = computed(() => coloursOf(this.standards()));
  private readonly pickers = viewChildren(ImgMultipleSelectComponent);

  constructor() {
    addIcons({ close });
  }

  /** A picture on its way would be left out. */
  protected save(): void {
    // The pictures have gone out already, so only closing is left. Without colours there are no
    // pickers, `some` gives false and the sheet closes.
    if (!this.pickers().some((picker) => picker.isBusy())) this.isOpen.set(false);
  }
}
