import { inject, Injectable } from '@angular/core';
import { CompanyType } from '../../../api/user';
import type { InfoItem } from '../../../api/infomanage';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { Identity } from '../../core/identity';
import { Pages } from '../../core/pages';
import { isOf } from '../../core/session/user-access';
import { keepHomePage } from '../../shared/publications/keep-home-page';
import { infoDetailRoute } from '../../shared/publications/info-detail-route';

/** The way from a list to a publication. Studios don't get to read each other's. */
@Injectable({ providedIn: 'root' })
export class PublicationOpener {
  private readonly http = inject(HttpUtil);
  private readonly identity = inject(Identity);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);

  async open(info: InfoItem, refusal = '原创设计身份用户不能查看原创设计信息！'): Promise<void> {
    if (this.isAmongStudios(info)) return this.dialogs.showToast(refusal);
    keepHomePage();
    const page = infoDetailRoute(info);
    if (page) await this.pages.open(page, { infoId: info.infoId });
  }

  /** A visitor counts as what he has chosen to be on this phone. */
  private isAmongStudios(info: InfoItem): boolean {
    const user = this.http.getUserAccess();
    const isOwn = !!user && info.userId === user.userId;
    return !isOwn && isOf(info, CompanyType.STUDIO) && isOf(user ?? this.identity, CompanyType.STUDIO);
  }
}
