/*
 * Gets a publication and shows the form that suits it. One handed over as info is used as it is,
 * otherwise it is fetched by activitiesId. Title, choice of form, sessions and the way back are
 * all computed from the result, so they follow when it arrives. The two forms get it reduced by
 * enrolledInfo and do their own sending.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type InfoItem, InfoSecondType, InfoType } from '../../../../api/infomanage';
import { succeeded } from '../../../core/api-result';
import { handedOver } from '../../../core/handed-over';
import { HttpUtil } from '../../../core/http-util';
import { LoadState } from '../../../shared/loading/load-state';
import { loaded } from '../../../shared/loading/loaded';
import { PageHeader } from '../../../shared/page-header/page-header';
import { hasSessions } from '../../publishing/activity/activity-kinds';
import { ActivityEnrolment } from './activity-enrolment';
import { CooperationAnswer } from './cooperation-answer';
import { enrolledInfo, publicationOf, scenesOf } from './enrollment';

/** The form by which readers enrol in an activity, or answer a demand. */
@Component({
  selector: 'app-enrollment',
  imports: [ActivityEnrolment, CooperationAnswer, IonContent, LoadState, PageHeader],
  template: `
    <app-page-header [title]="pageTitle()" [backTo]="backTo()" />
    <ion-content>
      <app-load-state [of]="publication" />
      @if (publication.value(); as known) {
        @if (isActivity()) {
          <app-activity-enrolment [info]="enrolledInfo(known)" [scenes]="scenes()" />
        } @else {
          <app-cooperation-answer [info]="enrolledInfo(known)" />
        }
      }
    </ion-content>
  `,
})
export default class EnrollmentPage {
  readonly activitiesId = input('');
  /** The publication, from its own page. */
  readonly info = input(undefined, { transform: handedOver<InfoItem> });

  private readonly http = inject(HttpUtil);
  protected readonly publication = loaded(
    () => this.activitiesId() || undefined,
    async (infoId) => {
      // succeeded wraps the publication at hand, so that both branches give an API result and the
      // loader needn't tell them apart.
      const info = this.info();
      return info ? succeeded(info) : this.http.getData('infomanage/infomanage/showinfodetails', { infoId });
    },
  );
  /**
   * Codes may be numbers or strings, hence Number(). Until the publication is there this is NaN,
   * which matches no code, so the title stays empty.
   */
  private readonly type = computed(() => Number(this.publication.value()?.infoType));
  private readonly kind = computed(() => Number(this.publication.value()?.secondType));

  /**
   * Platform news gets the activity form whatever its type, while a platform post gets it only if
   * its type is ACTIVITY.
   */
  protected readonly isActivity = computed(
    () => this.type() === InfoType.ACTIVITY || this.kind() === InfoSecondType.PLATFORM_NEWS,
  );
  /**
   * The type decides first: platform news of type ACTIVITY is titled 活动报名, and 我要报名 is left for
   * types outside the table.
   */
  protected readonly pageTitle = computed(() => {
    const titles: Record<number, string> = { [InfoType.ACTIVITY]: '活动报名', [InfoType.DEMAND]: '合作报名' };
    return (
      titles[this.type()] ??
      ([InfoSecondType.PLATFORM_NEWS, InfoSecondType.PLATFORM_POST].includes(this.kind()) ? '我要报名' : '')
    );
  });
  /** An activity that was of another kind before may still have some. */
  protected readonly scenes = computed(() =>
    hasSessions(this.kind()) ? scenesOf(this.publication.value()?.sceneInfo) : [],
  );
  protected readonly enrolledInfo = enrolledInfo;
  /**
   * The id from the input serves until the publication is loaded; spread last, the publication's
   * own values then take over.
   */
  protected readonly backTo = computed(() =>
    publicationOf({ infoId: this.activitiesId(), ...this.publication.value() }),
  );
}
