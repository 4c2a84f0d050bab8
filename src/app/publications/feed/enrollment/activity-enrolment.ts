/*
 * Collects who comes to an activity, which sessions and what address, and sends it all through
 * Enrollment. The form starts from the data of the current user. Once the inputs are set, ngOnInit
 * looks up an earlier enrolment under that phone number and fills in fields that are still
 * pristine. For visitors recallScenes does a similar lookup by the number they typed, but brings
 * back the sessions only. On submit the chosen ids are turned back into whole sessions and merged
 * with the rest.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { type ActivityScene, InfoSecondType, type KeptEnroll } from '../../../../api/infomanage';
import { Dialogs } from '../../../core/dialogs';
import { HttpUtil } from '../../../core/http-util';
import { holdsInput } from '../../../core/unsaved-input';
import { Pages } from '../../../core/pages';
import { ChoiceField } from '../../../shared/demand-pop/choice-field';
import { field, problemOf } from '../../../shared/forms/field';
import { Forms } from '../../../shared/forms/forms';
import { mobileNumber } from '../../../shared/text/words';
import { type EnrolledInfo, Enrollment, scenesOf } from './enrollment';
import { SceneField } from './scene-field';

/** Who comes to an activity, and to which of its sessions. */
@Component({
  selector: 'app-activity-enrolment',
  imports: [ChoiceField, IonIcon, Forms, SceneField],
  templateUrl: './activity-enrolment.html',
  styles: `
    .address {
      padding-block: 0.16rem;
    }
    small {
      display: block;
      color: var(--ink-3);
      font-size: var(--text-note);
      overflow-wrap: anywhere;
    }
    .button {
      margin: 0.48rem var(--edge);
      width: calc(100% - 2 * var(--edge));
    }
  `,
})
export class ActivityEnrolment implements OnInit {
  readonly info = input.required<EnrolledInfo>();
  readonly scenes = input<ActivityScene[]>([]);

  private readonly http = inject(HttpUtil);
  private readonly pages = inject(Pages);
  private readonly dialogs = inject(Dialogs);
  protected readonly enrollment = inject(Enrollment);
  private readonly user = this.http.getUserAccess();

  /**
   * The check on scenes reads the input each time it runs: without sessions on offer an empty
   * choice passes, otherwise at least one id is needed.
   */
  protected readonly form = new FormGroup({
    contactPhone: field(this.user?.phone ?? '', '请填写正确的电话号码！', (phone) => mobileNumber.test(phone)),
    contactName: field(this.user?.userName ?? '', '请填写姓名！'),
    scenes: field<string[]>([], '请选择参会场次！', (ids) => !this.scenes().length || ids.length > 0),
    place: field({ contactProvince: '', contactCity: '', contactRegion: '', contactAddress: '' }),
    productStyle: field(''),
  });
  /** The number whose earlier enrolment was looked up for a visitor. */
  private asked = '';

  constructor() {
    addIcons({ chevronForward });
    // Values set from code leave a control pristine, so what an earlier enrolment fills in doesn't
    // count as input of the user.
    holdsInput(() => this.form.dirty);
  }

  protected get hasStyles(): boolean {
    return Number(this.info().infoSecondType) === InfoSecondType.ORDER_FAIR;
  }

  protected get address(): string {
    // Relies on key order: each object that this class sets on place lists province, city, region
    // and address in turn, and a new one has to do the same. Empty parts add nothing, so 'A', 'B',
    // '' and 'D' give 'ABD'.
    return Object.values(this.form.controls.place.value).join('');
  }

  async ngOnInit(): Promise<void> {
    // It didn't know the sessions before.
    this.form.controls.scenes.updateValueAndValidity();
    const phone = this.form.value.contactPhone;
    if (!phone) return;
    const earlier = await this.enrollment.checkIsEnroll(this.info().infoId, phone);
    if (earlier) this.takeOver(earlier);
  }

  /** Visitors find the sessions again that they chose under the same number. */
  protected readonly recallScenes = async (): Promise<void> => {
    const phone = this.form.value.contactPhone;
    // The same number is not looked up twice in a row. Users who are logged in stop here too, as
    // ngOnInit has done the lookup for them.
    if (!phone || phone === this.asked || !this.enrollment.asksForVisitors) return;
    // Set before the request, so that a second call while it is under way returns at once instead
    // of asking again.
    this.asked = phone;
    const earlier = await this.enrollment.checkIsEnroll(this.info().infoId, phone);
    if (earlier) this.takeScenes(earlier);
  };

  protected async goSelectRegionPage(): Promise<void> {
    const { place } = this.form.controls;
    const { contactProvince, contactCity, contactRegion, contactAddress } = place.value;
    const query = {
      type: 'activity',
      province: contactProvince,
      city: contactCity,
      region: contactRegion,
      address: contactAddress,
    };
    const picked = await this.pages.ask('/company-demand-publish/map-page', query, 'ModifyAddresscallBack');
    place.setValue({
      contactProvince: picked.province,
      contactCity: picked.city,
      contactRegion: picked.region,
      contactAddress: picked.address,
    });
    // setValue alone leaves the control pristine. Without this a late answer to the lookup in
    // ngOnInit could overwrite the picked address, and the form wouldn't count as changed.
    place.markAsDirty();
  }

  protected submit(): Promise<void> | undefined {
    const problem = problemOf(this.form);
    if (problem) return this.dialogs.showToast(problem);
    const { scenes, place, ...contact } = this.form.getRawValue();
    // The field holds ids as strings, hence String(). Filtering the offer keeps its order whatever
    // the order of tapping: with 1, 2, 3 on offer, a choice of 3 and 1 is sent as 1, 3. Enrollment
    // compares joined ids, so the order matters there.
    const sceneInfo = this.scenes().filter(({ scene_id }) => scenes.includes(String(scene_id)));
    // An enrolment has the parts of the address at its top level, so place is spread rather than
    // sent as an object.
    const enroll = { ...this.info(), ...contact, ...place, sceneInfo };
    return void this.enrollment.sending.run(() => this.enrollment.submit(enroll, '已经提交成功'));
  }

  /** What the user has written meanwhile stays. */
  private takeOver(earlier: KeptEnroll): void {
    const { contactName, place, productStyle } = this.form.controls;
    this.takeScenes(earlier);
    if (earlier.contactName && contactName.pristine) contactName.setValue(earlier.contactName);
    if (earlier.productStyle && productStyle.pristine) productStyle.setValue(earlier.productStyle);
    // This comes last because it returns: an address the user has changed mustn't keep the other
    // fields from being filled in.
    if (!place.pristine) return;
    place.setValue({
      contactProvince: earlier.contactProvince ?? '',
      contactCity: earlier.contactCity ?? '',
      contactRegion: earlier.contactRegion ?? '',
      contactAddress: earlier.contactAddress ?? '',
    });
  }

  /** The publisher may have taken some of them out since. */
  private takeScenes({ sceneInfo }: KeptEnroll): void {
    const { scenes } = this.form.controls;
    // Filling in sessions leaves the control pristine, so a visitor who then enters another number
    // can still get the sessions of that one. A choice of his own ends this.
    if (!sceneInfo || !scenes.pristine) return;
    const earlier = scenesOf(sceneInfo).map(({ scene_id }) => String(scene_id));
    const offered = this.scenes().map(({ scene_id }) => String(scene_id));
    // Goes through the offer and not the earlier choice, so withdrawn sessions drop out: with 1,
    // 2, 4 on offer, an earlier 4, 3, 1 becomes 1, 4.
    scenes.setValue(offered.filter((id) => earlier.includes(id)));
  }
}
