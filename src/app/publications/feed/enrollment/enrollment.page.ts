import { Component, computed, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../../shared/page-header/page-header';
import { hasSessions } from '../../publishing/activity/activity-kinds';
import { ActivityEnrolment } from './activity-enrolment';
import { CooperationAnswer } from './cooperation-answer';
import { type EnrolledInfo, publicationOf, scenesOf } from './enrollment';

/** The form by which readers enrol in an activity, or answer a demand. */
@Component({
  selector: 'app-enrollment',
  imports: [ActivityEnrolment, CooperationAnswer, IonContent, PageHeader],
  template: `
    <app-page-header [title]="pageTitle()" [backTo]="backTo()" />
    <ion-content>
      @if (isActivity()) {
        <app-activity-enrolment [info]="info()" [scenes]="scenes()" />
      } @else {
        <app-cooperation-answer [info]="info()" />
      }
    </ion-content>
  `,
})
export default class EnrollmentPage {
  readonly activitiesId = input('');
  readonly userId = input<string>();
  readonly companyId = input<string>();
  readonly infoName = input<string>();
  readonly infoType = input<string>();
  readonly infoSecondType = input<string>();
  readonly infoBanner = input<string>();
  readonly infoStartDate = input<string>();
  readonly infoEndDate = input<string>();
  readonly sceneInfo = input<string>();

  protected readonly isActivity = computed(() => this.infoType() === '1' || this.infoSecondType() === '21');
  protected readonly pageTitle = computed(() => {
    const titles: Record<string, string> = { 1: '活动报名', 2: '合作报名' };
    const isPlatforms = ['21', '22'].includes(this.infoSecondType() ?? '');
    return titles[this.infoType() ?? ''] ?? (isPlatforms ? '我要报名' : '');
  });
  /** An activity that was of another kind before may still have some. */
  protected readonly scenes = computed(() => (hasSessions(this.infoSecondType()) ? scenesOf(this.sceneInfo()) : []));
  protected readonly info = computed<EnrolledInfo>(() => ({
    infoId: this.activitiesId(),
    userId: this.userId(),
    infoCompanyId: this.companyId(),
    infoName: this.infoName(),
    infoType: this.infoType(),
    infoSecondType: this.infoSecondType(),
    infoStartDate: this.infoStartDate(),
    infoEndDate: this.infoEndDate(),
    infoBanner: this.infoBanner(),
  }));
  protected readonly backTo = computed(() => publicationOf(this.info()));
}
