/*
 * Shows one help article with its pictures and sends the user's verdict on it. The article loads
 * by the helpId input, the pictures are derived from the loaded article, and the two buttons
 * appear once there is one. Both buttons end in judge, which remembers what this page has sent so
 * that the same verdict isn't sent twice. A solved question ends with a toast, an unsolved one
 * leads on to the feedback page.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type ApiResult, mayBeDone, succeeded } from '../../core/api-result';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { MyService } from '../../shared/offered/my.service';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { OssSignDirective } from '../../shared/media/oss-sign.directive';
import { PageHeader } from '../../shared/page-header/page-header';

/** The answer to a question. The user says whether it has helped. */
@Component({
  selector: 'app-help-detail',
  imports: [IonContent, LoadState, OssSignDirective, PageHeader],
  template: `
    <app-page-header title="帮助详情" backTo="/my-setting/help-center" />
    <ion-content>
      <app-load-state shape="text" [of]="article" />
      @if (article.value(); as article) {
        <section class="card">
          <h1>{{ article.questionTitle }}</h1>
          <p>{{ article.questionDesc }}</p>
          @for (picture of pictures(); track picture) {
            <img [ossSign]="picture" alt="" />
          }
        </section>
      }
    </ion-content>
    @if (article.value()) {
      <div class="dock">
        <button class="button" [disabled]="working.busy()" (click)="judge(false)">未解决,去反馈</button>
        <button class="button main" [disabled]="working.busy()" (click)="judge(true)">已解决</button>
      </div>
    }
  `,
  styles: `
    h1 {
      font-size: var(--text-title);
      font-weight: 600;
    }
    p {
      margin-top: 0.16rem;
      color: var(--ink-2);
      line-height: 1.7;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }
    img {
      width: 100%;
      margin-top: 0.16rem;
      border-radius: 0.08rem;
    }
  `,
})
export default class HelpDetailPage {
  readonly helpId = input.required<string>();

  private readonly http = inject(HttpUtil);
  private readonly my = inject(MyService);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  protected readonly working = new OneAtATime();
  /**
   * Gets the input signal itself, not its value: a required input can't be read yet while the
   * fields are being initialised.
   */
  protected readonly article = loaded(this.helpId, (helpId) => this.my.queryHelpCenterByHelpId(helpId));
  /**
   * 'a.png,,b.png' gives two pictures, since filter drops the empty piece. A missing article or a
   * missing field gives an empty list.
   */
  protected readonly pictures = computed(() => this.article.value()?.questionPicture?.split(',').filter(Boolean) ?? []);

  /** Verdicts that may have been counted: the platform doesn't tell whether an answer was lost. */
  private readonly given = new Set<string>();

  protected async judge(isSolved: boolean): Promise<void> {
    const helpId = this.helpId();
    await this.working.run(async () => {
      // Taken before the request, so that afterwards it can tell whether the user is still on this
      // page.
      const isHere = this.pages.mark();
      // Just one of the two keys is sent: article '7' gives { helpId: '7', resolved: 1 } or {
      // helpId: '7', unsolved: 1 }.
      const verdict = { helpId, ...(isSolved ? { resolved: 1 } : { unsolved: 1 }) };
      // A set compares objects by reference, so the text serves as the key. It holds article and
      // verdict, and so a change of mind from unsolved to solved is still sent.
      const name = JSON.stringify(verdict);
      const reply: ApiResult<unknown> = this.given.has(name)
        ? succeeded(null)
        : await this.http.getData('user/feedback/feedbackhelpcenter', verdict);
      // When mayBeDone says no, the name stays out of the set and the next tap sends the verdict
      // again.
      if (mayBeDone(reply)) this.given.add(name);
      // Only the solved verdict reports its reply. The way to the feedback page doesn't depend on
      // it, but a user who has meanwhile gone elsewhere isn't pulled there.
      if (isSolved) void this.dialogs.showToast(reply.success ? '感谢您的反馈' : reasonOf(reply));
      else if (isHere()) await this.pages.open('/my-setting/feedback');
    });
  }
}
