/*
 * Draws one evaluation with its author, day, stars, text and pictures, all derived from a single
 * input. A tapped picture leaves as its image element, and the parent decides how to enlarge it.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { star, starOutline } from 'ionicons/icons';
import type { Evaluation } from '../../../../api/order';
import { ResizeImgFullDirective } from '../../media/resize-img-full.directive';
import { maskedPhone, partsOf } from '../../text/words';

/** What a buyer wrote about an item. */
@Component({
  selector: 'app-evaluation-card',
  imports: [IonIcon, ResizeImgFullDirective],
  template: `
    @let shown = evaluation();
    <header>
      <span class="face"><img src="assets/images/default_head.jpg" [resizeImgFull]="shown.userPhoto" alt="" /></span>
      <b class="ellipsis">{{ shown.userName || maskedPhone(shown.phone) || '匿名用户' }}</b>
      <time>{{ shown.createDate?.split(' ')?.[0] }}</time>
      <span class="stars" role="img" [attr.aria-label]="shown.scoreQuality + '星'">
        @for (place of stars; track place) {
          <ion-icon [name]="place <= shown.scoreQuality ? 'star' : 'star-outline'" />
        }
      </span>
    </header>
    <p>{{ shown.evaluationContent }}</p>
    @if (pictures().length) {
      <div class="pictures">
        @for (path of pictures(); track $index) {
          <span>
            <img #picture [resizeImgFull]="path" role="button" alt="查看大图" (click)="enlarge.emit(picture)" />
          </span>
        }
      </div>
    }
  `,
  styleUrl: './evaluation-card.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EvaluationCard {
  /**
   * With OnPush, a change within the same object doesn't redraw the card; the parent has to pass a
   * new object.
   */
  readonly evaluation = input.required<Evaluation>();
  /** One of its pictures (`.pictures img`) was tapped. */
  readonly enlarge = output<HTMLImageElement>();

  /**
   * A template reaches only members of its class, so the imported function needs one.
   */
  protected readonly maskedPhone = maskedPhone;
  /**
   * The places of the stars: a score of 3 fills 1 to 3 and leaves 4 and 5 as outlines.
   */
  protected readonly stars = [1, 2, 3, 4, 5];
  /**
   * Computed, so the paths are split again only when the evaluation changes. With none, the
   * template leaves out the whole block of pictures.
   */
  protected readonly pictures = computed(() => partsOf(this.evaluation().evaluationPic));

  constructor() {
    addIcons({ star, starOutline });
  }
}
