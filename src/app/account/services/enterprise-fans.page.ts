/*
 * Lists the followers of the user's company page by page and opens a follower's own profile on a
 * tap. The paged list fetches through a callback that looks up the current user each time, and an
 * effect empties and restarts it when the viewer changes. Whether a row can be tapped and where it
 * leads are both decided by the same route lookup, so the two agree.
 */
import { Component, effect, inject, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import type { Follower } from '../../../api/commons';
import { succeeded } from '../../core/api-result';
import { HttpUtil } from '../../core/http-util';
import { Pages } from '../../core/pages';
import { hasCompany } from '../../core/session/user-access';
import { profileRouteNamed } from '../../shared/companies/company-profile-route';
import { ListEnd } from '../../shared/lists/list-end';
import { PagedList } from '../../shared/lists/paged-list';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../shared/page-header/page-header';
import { companyTypeLabel } from '../../shared/text/labels';

/** Who follows the user's company. A tap opens the follower's own company, if it has a public page. */
@Component({
  selector: 'app-enterprise-fans',
  imports: [IonContent, IonIcon, ListEnd, PageHeader, ResizeImgFullDirective],
  template: `
    <app-page-header title="企业粉丝" backTo="/tabs/my" />
    <ion-content>
      @for (fan of fans.rows; track fan.followerId) {
        <button class="row" [disabled]="!leads(fan)" (click)="open(fan)">
          <span class="pic round"
            ><img src="assets/images/default_head.jpg" [resizeImgFull]="fan.followerPicture" alt=""
          /></span>
          <span>
            <b>{{ fan.followerName }}</b>
            <small>{{ typeLabel(fan.followerCompanyType) }}</small>
          </span>
          @if (leads(fan)) {
            <i><ion-icon name="chevron-forward" /></i>
          }
        </button>
      }
      <app-list-end [list]="fans" empty="还没有粉丝" (next)="fans.next()" />
    </ion-content>
  `,
})
export default class EnterpriseFansPage {
  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  protected readonly typeLabel = companyTypeLabel;
  /**
   * Pages hold 15 rows. The user is read inside the callback, so later pages also ask for whoever
   * is signed in at that time.
   */
  protected readonly fans = new PagedList<Follower>(15, async (pageNum, pageSize) => {
    const user = this.http.getUserAccess();
    // Nobody follows people without a company.
    if (!user || !hasCompany(user)) return succeeded([]);
    // The assertions rest on the hasCompany check above and must stay behind it.
    const company = { caredId: user.companyId!, caredType: user.companyType! };
    return this.http.getData('commons/concern/getconcernbycared', { ...company, pageNum, pageSize });
  });

  constructor() {
    addIcons({ chevronForward });
    // Effects also run once at the start, so this loads the first page too; no other call does.
    effect(() => {
      // Read only to make the effect depend on it; the value isn't used.
      this.http.viewer();
      // Keeps signals that the list reads while it clears and restarts from becoming triggers,
      // which could make the effect start itself again.
      untracked(() => {
        // Cleared first, so that the rows of the former user don't stay while the new ones are
        // fetched.
        this.fans.clear();
        void this.fans.restart();
      });
    });
  }

  /**
   * Needs a known page as well as a parameter for it; otherwise the button is disabled and has no
   * arrow.
   */
  protected leads({ followerJumpId, followerJumpParam }: Follower): boolean {
    return !!profileRouteNamed(followerJumpId) && !!followerJumpParam;
  }

  protected open({ followerJumpId, followerJumpParam }: Follower): void {
    const page = profileRouteNamed(followerJumpId);
    // The name of the query parameter depends on the kind of profile, hence the computed key.
    if (page) void this.pages.openWith(page.path, { [page.idType]: followerJumpParam });
  }
}
