/*
 * Shows one publication with a shortened text, at most three pictures and, where allowed, buttons
 * to answer it. It passes the reader's wishes on as outputs and sends no request itself. Whether
 * the text can be unfolded depends on its measured height, so that is settled after rendering and
 * then fed back through a signal.
 */
import {
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { ellipsisHorizontal, locationOutline } from 'ionicons/icons';
import { type InfoItem, InfoType } from '../../../../api/infomanage';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { cleanRichText } from '../../../shared/publications/body/rich-text';
import { shortPlace } from '../../../shared/publications/short-place';
import { InfoTypeConversionPipe, ViewNumberConversionPipe } from '../../../shared/text/pipes';
import { partsOf } from '../../../shared/text/words';

/** Whatever is no longer than this is all there without a button. */
const SHORT = 34;

/** A publication with the beginning of its text. Others than its publisher can answer it from here. */
@Component({
  selector: 'app-activity-row',
  imports: [InfoTypeConversionPipe, IonIcon, ResizeImgFullDirective, ViewNumberConversionPipe],
  templateUrl: './activity-row.html',
  styleUrl: './activity-row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActivityRow {
  readonly info = input.required<InfoItem>();
  /**
   * With booleanAttribute the bare attribute canAnswer is enough to switch it on.
   */
  readonly canAnswer = input(false, { transform: booleanAttribute });
  readonly chosen = output<void>();
  /** The whole text is being read. */
  readonly unfolded = output<void>();
  readonly contact = output<void>();
  readonly enrol = output<void>();

  /**
   * Number lets a type that arrives as text match the numeric constant.
   */
  protected readonly isActivity = computed(() => Number(this.info().infoType) === InfoType.ACTIVITY);

  private readonly text = viewChild<ElementRef<HTMLElement>>('text');
  protected readonly showDetail = signal(false);
  protected readonly showContactFlag = signal(false);
  private readonly isCut = signal(false);

  protected readonly place = computed(() => shortPlace(this.info()));
  /**
   * Line breaks become <br> before cleaning, so the added markup passes through the cleaning too.
   * Content that is not a string gives ''.
   */
  protected readonly body = computed(() => {
    const { infoContent } = this.info();
    return typeof infoContent === 'string' ? cleanRichText(infoContent.replaceAll('\n', '<br>')) : '';
  });
  protected readonly pictures = computed(() => partsOf(this.info().infoPicture).slice(0, 3));
  /**
   * The length counts markup as well: 34 characters get no button, 35 may get one if the text is
   * really cut. Publications with an infoUrl are not unfolded here.
   */
  protected readonly canUnfold = computed(
    () => !this.showDetail() && !this.info().infoUrl && this.body().length > SHORT && this.isCut(),
  );

  constructor() {
    addIcons({ ellipsisHorizontal, locationOutline });
    afterRenderEffect(() => {
      // Read only to make the effect depend on it. The element stays the same when its text
      // changes, so without this a new text would not be measured.
      this.body();
      const text = this.text()?.nativeElement;
      // One pixel of difference is tolerated, as heights are rounded: 41 in 40 is not cut, 42 is.
      // Without an element the answer is false.
      this.isCut.set(!!text && text.scrollHeight > text.clientHeight + 1);
    });
  }

  /**
   * There is no way back: showDetail stays true, and canUnfold turns false with it.
   */
  protected unfold(): void {
    this.showDetail.set(true);
    this.unfolded.emit();
  }

  protected showEnroll(): void {
    this.showContactFlag.update((isShown) => !isShown);
  }
}
