/*
 * Offers the kinds of publication that suit the type of the user's company and opens the form for
 * the chosen one. The list only narrows the choice; whether the user may publish is decided on the
 * tap, in `publish`. There the checks run one after another, and the first that fails shows its
 * message and ends the matter.
 */
import { Component, inject } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { closeOutline, megaphoneOutline, schoolOutline } from 'ionicons/icons';
import { CompanyType, RightCode } from '../../../../api/user';
import { modalCloser } from '../../../core/modal-closer';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { type PagePath, Pages } from '../../../core/pages';
import { MyService } from '../../offered/my.service';
import { isApproved, isIndividual } from '../../../core/session/user-access';

/** Lets the user of a company choose what to publish, and opens the form for it if he may. */
@Component({
  selector: 'app-demand-pulish-modal',
  imports: [IonIcon],
  templateUrl: './publish-chooser.html',
  styleUrl: './publish-chooser.scss',
})
export class DemandPulishModalComponent {
  private readonly http = inject(HttpUtil);
  private readonly my = inject(MyService);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);

  protected readonly close = modalCloser();
  /**
   * Worked out once, when the sheet is created. Without a user the type is an empty string, which
   * gets the general list.
   */
  protected readonly kinds = kindsFor(String(this.http.getUserAccess()?.companyType ?? ''));

  constructor() {
    // Ionicons finds an icon by name only after it is registered; `megaphoneOutline` then answers
    // to "megaphone-outline", as the kinds below write it.
    addIcons({ closeOutline, megaphoneOutline, schoolOutline });
  }

  protected async publish({ right, page }: PublishKind): Promise<void> {
    // Read anew on the tap, since the user's data may have changed while the sheet was open.
    const user = this.http.getUserAccess();
    // Goes before the check for approval: an individual has no company details to complete, so the
    // next message would mislead him.
    if (isIndividual(user)) return this.dialogs.showToast('个人用户不能发布信息！');
    if (!isApproved(user)) return this.dialogs.showToast('请完善企业信息！');
    if (!this.my.judgeFuncRolesById(right)) return this.dialogs.showToast('您没有权限');
    await this.pages.openWith(page);
  }
}

interface PublishKind {
  icon: string;
  label: string;
  examples: string;
  right: RightCode;
  page: PagePath;
}

/** What a company of this type may choose from: retailers publish for the classroom only. */
export function kindsFor(companyType: string): PublishKind[] {
  // The empty text for a mall is a real answer, and `??` keeps it where `||` would put "订货会/" in
  // its place. Types not named here do get "订货会/", so their examples begin "订货会/论坛/".
  const first = { [CompanyType.MALL]: '', [CompanyType.THIRD_PARTY]: '培训报名/' }[companyType] ?? '订货会/';
  const information: PublishKind = {
    icon: 'megaphone-outline',
    label: '资讯',
    examples: `${first}论坛/会展/行业动态/节日/穿衣搭配/销售技巧`,
    right: RightCode.PUBLISHING,
    page: '/company-demand-publish/activity-publish',
  };
  const classroom: PublishKind = {
    icon: 'school-outline',
    label: '学院',
    examples: '培训课程/行业知识',
    right: RightCode.CLASSROOM,
    page: '/company-demand-publish/fashion-classroom-publish-module/fashion-classroom-publish',
  };
  // The type arrives as text, hence the conversion before the strict comparison.
  return Number(companyType) === CompanyType.RETAILER ? [classroom] : [information, classroom];
}

/** For `ModalController.create`, once a user is signed in. */
export const publishChooser: ModalOptions = { component: DemandPulishModalComponent, cssClass: 'sheet' };
