/*
 * Collects a buyer's ratings: two scores for the order as a whole, and a score, a text and
 * pictures for each entry handed over. `publish` checks the form, stores the uploads, sends
 * everything as one evaluation, leaves word of what to refresh and then goes back. Form rows and
 * entries are matched by their position, so both must stay in the same order.
 */
import { Component, computed, inject, input } from '@angular/core';
import { FormArray, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import type { EvaluationEntry } from '../../../api/after-sale';
import { backWithout } from '../../core/back-without';
import { Dialogs } from '../../core/dialogs';
import { isSet } from '../../core/flags';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { field, problemOf } from '../../shared/forms/field';
import { holdsInput } from '../../core/unsaved-input';
import { FormUploads } from '../../shared/forms/form-uploads';
import { ImagePickersModule } from '../../shared/media/pickers/image-pickers.module';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { ReturnFlags } from '../../shared/ordering/return-flags';
import { PageHeader } from '../../shared/page-header/page-header';
import { OrderLook } from '../orders/order-look';
import { StarField } from './star-field';

/** The user has time to read that it was sent. */
const CLOSE_AFTER = 500;

/**
 * 0 stands for not rated yet, so a score passes from one star up.
 */
const isRated = (stars: number): boolean => stars > 0;

/** A buyer says how he likes what he has bought, and how it was sent. */
@Component({
  selector: 'app-order-evaluation',
  imports: [IonContent, ImagePickersModule, PageHeader, ReactiveFormsModule, ResizeImgFullDirective, StarField],
  templateUrl: './order-evaluation.page.html',
  styleUrl: './order-evaluation.page.scss',
})
export default class OrderEvaluationPage {
  readonly orderId = input<string>();
  readonly sellCompanyId = input<string>();
  readonly sellCompanyName = input<string>();
  readonly orderList = input([], { transform: (name?: string) => handedOver<EvaluationEntry[]>(name) ?? [] });
  /** The order's place in the list below. */
  readonly refreshIndex = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly flags = inject(ReturnFlags);
  private readonly uploads = inject(FormUploads);
  private readonly look = inject(OrderLook);

  /**
   * Built from the entries, so a new list makes a new form and drops what was typed. Otherwise
   * every reader gets the same instance, which `publish` and the dirty check rely on. Only the two
   * scores of the order have a check; an entry's score starts with the value it came with.
   */
  protected readonly form = computed(
    () =>
      new FormGroup({
        scoreLogistics: field(0, '请填写物流服务评分', isRated),
        scoreService: field(0, '请填写服务态度评分', isRated),
        items: new FormArray(
          this.orderList().map(
            ({ scoreQuality }) =>
              new FormGroup({
                scoreQuality: field(scoreQuality),
                evaluationContent: field(''),
                evaluationPic: field(''),
              }),
          ),
        ),
      }),
  );
  protected readonly sending = new OneAtATime();

  constructor() {
    // Gets the signal and not its value, because inputs aren't set yet while the constructor runs.
    backWithout(this.orderList);
    holdsInput(() => this.form().dirty);
  }

  protected async publish(): Promise<void> {
    const problem = problemOf(this.form());
    if (problem) return this.dialogs.showToast(problem);
    // Taken before anything is awaited, so that it stands for this page even if the user moves on
    // during the upload.
    const isHere = this.pages.mark();
    await this.sending.run(async () => {
      // Has to come before `send`, which reads the form's values only afterwards. If storing fails
      // nothing is sent, and the form stays dirty.
      if (!(await this.uploads.store(this.form()))) return;
      const reply = await this.dialogs.covered(() => this.send());
      await this.dialogs.showToast(reply.success ? '评价成功' : reasonOf(reply));
      const refreshIndex = this.refreshIndex();
      // What stands in the way may be that the order has changed.
      this.flags.leave(refreshIndex ? { refreshIndex } : { refreshDetail: true });
      // What was written first is the buyer's evaluation then, also where he has changed his mind.
      if (!reply.success && !reply.isEarlier) return;
      // Must come before leaving, because the constructor gave `holdsInput` the dirty state to go
      // by.
      this.form().markAsPristine();
      await this.pages.leave(isHere, CLOSE_AFTER);
    });
  }

  private send() {
    const { userId = '', userName, userPhoto, phone } = this.http.getUserAccess() ?? {};
    const written = this.form().getRawValue();
    const { items, ...scores } = written;
    const orderId = this.orderId() ?? '';
    // The form's row is spread after the entry, so the rating given here replaces the one the
    // entry came with. `evaluationClass` is 2 for a row with pictures and 1 for one without.
    const evaluation = {
      ...{ userId, userName, userPhoto, phone },
      sellCompanyId: this.sellCompanyId() ?? '',
      orderId,
      ...scores,
      evaluationStatus: 2 as const,
      evaluationArray: this.orderList().map((entry, place) => ({
        ...entry,
        ...items[place],
        evaluationClass: items[place].evaluationPic ? (2 as const) : (1 as const),
      })),
    };
    // `of` ties the call to this order, and `says` carries the whole form, so a different text can
    // be told from the same one.
    return this.http.doOnce('order/addition/itemevaluation', evaluation, {
      of: `evaluation ${orderId}`,
      says: written,
      see: () => this.look.at(orderId),
      // The evaluation counts as made only if the order's flag is set now and wasn't before; one
      // that was set already proves nothing.
      made: (_, now, before) => isSet(now.evaluationFlag) && !isSet(before.evaluationFlag),
    });
  }
}
