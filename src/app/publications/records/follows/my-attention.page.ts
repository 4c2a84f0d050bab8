/*
 * Lists the companies that the user follows, opens the profile of one and ends a follow. The whole
 * list comes in one load, `follows`, and `state` turns that load into what the end of the list
 * shows. A row is never taken out by hand: after a follow has ended here, or perhaps on another
 * page, `follows` is loaded again and the template draws what comes back.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonItem } from '@ionic/angular/ion-item';
import { IonItemOption } from '@ionic/angular/ion-item-option';
import { IonItemOptions } from '@ionic/angular/ion-item-options';
import { IonItemSliding } from '@ionic/angular/ion-item-sliding';
import type { ConcernRecord } from '../../../../api/commons';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Pages } from '../../../core/pages';
import { loadFailure, reasonOf } from '../../../core/reason-of';
import { CollectAndFollow } from '../../../shared/collecting/collect-and-follow';
import { profileRouteNamed } from '../../../shared/companies/company-profile-route';
import { asList } from '../../../shared/lists/as-list';
import { ListEnd } from '../../../shared/lists/list-end';
import { loaded } from '../../../shared/loading/loaded';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { OssSignDirective } from '../../../shared/media/oss-sign.directive';
import { PageHeader } from '../../../shared/page-header/page-header';
import { readJson } from '../../../shared/text/json';
import { companyTypeLabel } from '../../../shared/text/labels';

/** The companies that the user follows. A tap opens one, a slide uncovers the way to leave it. */
@Component({
  selector: 'app-my-attention',
  imports: [IonContent, IonItem, IonItemOption, IonItemOptions, IonItemSliding, ListEnd, OssSignDirective, PageHeader],
  template: `
    <app-page-header title="我的关注" backTo="/tabs/my" />
    <ion-content>
      @for (row of follows.value(); track row.caredId) {
        <ion-item-sliding #sliding>
          <ion-item button [detail]="false" lines="none" (click)="toDetail(row)">
            <div class="row">
              <span class="pic round"><img src="assets/icon/tmsr_logo.png" [ossSign]="row.caredPicture" alt="" /></span>
              <span>
                <b>{{ row.caredName }}</b>
                <small>{{ typeLabel(row.caredType) }}</small>
              </span>
            </div>
          </ion-item>
          <ion-item-options side="end">
            <ion-item-option color="danger" (click)="sliding.close(); setFocus(row)">取消关注</ion-item-option>
          </ion-item-options>
        </ion-item-sliding>
      }
      <app-list-end [list]="state()" end="" (next)="follows.reload()" />
    </ion-content>
  `,
  styles: `
    ion-item-sliding {
      contain-intrinsic-height: auto 1.42rem;
      content-visibility: auto;
    }
    ion-item {
      --padding-start: 0;
      --inner-padding-end: 0;
    }
  `,
})
export default class MyAttentionPage {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  private readonly service = inject(CollectAndFollow);

  /**
   * Asks by the user's id. An empty one becomes undefined, for which no request is made, and a
   * failed load is told in a toast.
   */
  protected readonly follows = loaded(
    () => this.http.viewer() || undefined,
    (userId) => this.http.getData('commons/concern/getuserconcern', { userId }),
    (failure) => this.dialogs.showToast(loadFailure(failure)),
  );
  /**
   * Computed from both the load and the viewer, so that it changes when either does.
   */
  protected readonly state = computed(() => {
    // For a visitor no load will come to an end, so `ended` is set for him below; otherwise the
    // state of the load stands as it is.
    const list = asList(this.follows, this.follows.value());
    // Nothing is asked for a visitor: he follows nobody.
    return this.http.viewer() ? list : { ...list, ended: true };
  });
  /**
   * Kept as a field because the template reaches only members of the class.
   */
  protected readonly typeLabel = companyTypeLabel;
  private readonly ending = new OneAtATime();

  /**
   * A load already under way is left to finish: `||` stops at a true `loading()`, so that coming
   * back to the page doesn't ask twice.
   */
  constructor() {
    // The company's own page may have ended the follow.
    onShownAgain(() => this.follows.loading() || void this.follows.reload());
  }

  protected toDetail({ jumpId, jumpParam }: ConcernRecord): void {
    // The platform names the page in `jumpId` and gives its query as JSON text in `jumpParam`. A
    // name without a route leaves the tap without effect.
    const page = profileRouteNamed(jumpId);
    if (page) void this.pages.openWith(page.path, readJson(jumpParam));
  }

  protected async setFocus({ caredId, caredType }: ConcernRecord): Promise<void> {
    // The run lasts until the list has been read again, so it covers the request and the reload
    // together.
    await this.ending.run(async () => {
      const reply = await this.service.follow({ caredId, caredType }, false);
      void this.dialogs.showToast(reply.success ? '操作成功' : reasonOf(reply, '操作失败'));
      // The row stays in view when the platform refuses, as the user still follows the company
      // then.
      if (reply.success) await this.follows.reload();
    });
  }
}
