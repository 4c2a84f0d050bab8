/*
 * Lists the users enrolled in the album whose id comes in as sellerInfoId. An effect starts the
 * paged list anew whenever that id changes, and the end of the list asks for further pages. Each
 * row shows the company's logo, or a picture chosen by its type, with its phone number, a date and
 * a label of its type.
 */
import { Component, effect, inject, input, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { callOutline } from 'ionicons/icons';
import { CompanyType } from '../../../../api/user';
import type { EnrolledUser } from '../../../../api/classroom';
import { HttpUtil } from '../../../core/http-util';
import { isOf } from '../../../core/session/user-access';
import { ListEnd } from '../../../shared/lists/list-end';
import { PagedList } from '../../../shared/lists/paged-list';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { PageHeader } from '../../../shared/page-header/page-header';
import { companyTypeLabel } from '../../../shared/text/labels';
import { formatStrDate } from '../../../shared/text/dates';

const { FACTORY, FABRIC_SUPPLIER, TRIMS_SUPPLIER } = CompanyType;

/** Who has enrolled in an album, for the company that has written it. */
@Component({
  selector: 'app-enroll-list',
  imports: [IonContent, IonIcon, ListEnd, ResizeImgFullDirective, PageHeader],
  template: `
    <app-page-header title="报名列表" backTo="/infomodule/fashionClassroomPage" />
    <ion-content>
      @for (user of users.rows; track $index) {
        <div class="row">
          <span class="pic">
            @if (user.companyLogo) {
              <img [resizeImgFull]="user.companyLogo" alt="" />
            } @else if (pictureOf(user); as picture) {
              <img [src]="picture" alt="" />
            }
          </span>
          <span>
            <b>{{ user.companyName }}</b>
            <small><ion-icon name="call-outline" />{{ user.contactPhone }}</small>
          </span>
          <i>{{ dateOf(user) }}<br />{{ typeOf(user) }}</i>
        </div>
      }
      <app-list-end [list]="users" (next)="users.next()" />
    </ion-content>
  `,
  styles: `
    .row > .pic {
      overflow: hidden;
      width: 0.8rem;
      height: 0.8rem;
      border-radius: 50%;
    }
    .pic img {
      width: 100%;
      height: 100%;
    }
    ion-icon {
      margin-right: 0.06rem;
      vertical-align: -0.04rem;
    }
  `,
})
export default class EnrollListPage {
  /** The album. */
  readonly sellerInfoId = input('');

  private readonly http = inject(HttpUtil);
  /**
   * Pages hold nine users. The album is an argument of the list rather than read from the input,
   * so a request asks for the album that the list was started with.
   */
  protected readonly users = new PagedList<EnrolledUser, string>(
    9,
    (pageNum, pageSize, sellerInfoId) =>
      this.http.getData('infomanage/orderenroll/queryorderenrollusers', { sellerInfoId, pageNum, pageSize }),
    'empty page',
  );

  constructor() {
    addIcons({ callOutline });
    effect(() => {
      const album = this.sellerInfoId();
      // Only the id may trigger the effect. Signals read while the list clears and restarts would
      // otherwise become dependencies and could start it again.
      untracked(() => {
        // Cleared first, so that the rows of the former album don't stand under the new one while
        // its first page is on the way.
        this.users.clear();
        void this.users.restart(album);
      });
    });
  }

  protected dateOf({ modifyDate }: EnrolledUser): string {
    return formatStrDate(modifyDate, 'YYYY.MM.DD');
  }

  /** Suppliers count as visitors here. */
  protected typeOf(user: EnrolledUser): string {
    const isSupplier = isOf(user, FACTORY, FABRIC_SUPPLIER, TRIMS_SUPPLIER);
    // A supplier yields false here and ends at the visitor label, as does a type for which
    // companyTypeLabel gives nothing.
    return (!isSupplier && companyTypeLabel(user.companyType)) || '游客';
  }

  /** Stands for a logo. Companies of most types have none then. */
  protected pictureOf({ companyType }: EnrolledUser): string {
    // Users without a company type get the visitor picture; this comes before the lookup, which
    // needs a type as its key.
    if (!companyType) return 'assets/icon/icon_tourists.png';
    const pictures: Record<string, string> = {
      [CompanyType.RETAILER]: 'assets/icon/tmsr_logo.png',
      [CompanyType.INDIVIDUAL]: 'assets/icon/icon_personal.png',
    };
    // The empty string is falsy, so the template renders no image and the round place stays blank.
    return pictures[companyType] ?? '';
  }
}
