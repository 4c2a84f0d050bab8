/*
 * Prepares one message for its template: a numeric type to choose by, and the JSON in `msg` read
 * as a product or as an order. `Talk.isMine` decides both the side on which the message stands and
 * whose role an order is told from, so the two agree.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import type { ChatProductCard } from '../../../api/chat';
import { Dialogs } from '../../core/dialogs';
import { CoveredVideo } from '../../shared/carousel/covered-video';
import { OssSignDirective } from '../../shared/media/oss-sign.directive';
import { ResizeImgDirective } from '../../shared/media/resize-img.directive';
import { readJson } from '../../shared/text/json';
import { DateFormatSimplePipe } from '../../shared/text/pipes';
import { ChatMsgType, orderOf, type Said } from './said';
import { Talk } from './talk';
import { TalkCard } from './talk-card';

/** A message beside the picture of whoever said it: the user's own on the right. */
@Component({
  selector: 'app-talk-message',
  imports: [CoveredVideo, DateFormatSimplePipe, IonSpinner, OssSignDirective, ResizeImgDirective, TalkCard],
  templateUrl: './talk-message.html',
  styleUrl: './talk-message.scss',
  host: { '[class.mine]': 'talk.isMine(message())' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TalkMessage {
  readonly message = input.required<Said>();
  /** The message's own, which changes while that is on its way. */
  readonly state = input<Said['state']>();

  /**
   * The instance that the talk view around it provides, shared with the other messages there.
   */
  protected readonly talk = inject(Talk);
  private readonly dialogs = inject(Dialogs);
  protected readonly types = ChatMsgType;
  /**
   * A type that comes as the text '5' still equals the numeric constants.
   */
  protected readonly type = computed(() => Number(this.message().msg_type));
  /**
   * Computed lazily, here and below: a text is not parsed as JSON unless the template asks for it.
   */
  protected readonly product = computed(() => readJson<ChatProductCard>(this.message().msg));
  /**
   * A card from the partner that says 'buyer' is read as 'seller' here; the user's own card stays
   * as it is.
   */
  protected readonly order = computed(() => orderOf(this.message(), this.talk.isMine(this.message())));

  protected tellNoCover(): void {
    void this.dialogs.showToast('获取视频封面图失败');
  }
}
