/*
 * Collects the pictures that prove a company, and for a business licence also the data written on
 * it. `uploadType` decides the mode, and the mode decides the title, the checks and the shape of
 * the answer. A new licence picture is sent to the platform, and what it reads is filled into the
 * form. `dismiss` then checks, uploads and answers, in this order, so nothing is uploaded while
 * something is lacking.
 */
import { Component, computed, effect, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { BusinessLicense } from '../../../../api/company';
import { Dialogs } from '../../../core/dialogs';
import { isSet } from '../../../core/flags';
import { handedOver } from '../../../core/handed-over';
import { HttpUtil } from '../../../core/http-util';
import type { PrivatePictures } from '../../../core/picked';
import { holdsInput } from '../../../core/unsaved-input';
import { DateField } from '../../../shared/forms/date-field';
import { fillIn, problemOf } from '../../../shared/forms/field';
import { severalOf } from '../../../shared/forms/form-part';
import { Forms } from '../../../shared/forms/forms';
import { give } from '../../../shared/forms/rows/row';
import { Tick } from '../../../shared/forms/tick';
import { jpegText } from '../../../shared/media/canvas';
import type { ImageItem } from '../../../shared/media/image-item';
import { ImagePickersModule } from '../../../shared/media/pickers/image-pickers.module';
import { PicturePage } from '../../../shared/media/pickers/picture-page';
import { PageHeader } from '../../../shared/page-header/page-header';
import { LASTING, licenceForm, licenceOf, recognised, resultOf } from './licence';

/**
 * The modes are compared with `===`, so `mode` has to return these very objects and not copies.
 */
const modes = {
  credentials: {
    title: '认证资料',
    hint: '请上传营业执照原件照片（或复印件加盖公章）、或名片、或其它能证明您与贵公司有从属关系的证明材料（最多2张图片） ',
  },
  licence: { title: '营业执照', hint: '请上传营业执照（加盖公章）, 并写上"用于注册Tamsora平台账号+日期"。' },
  trademark: { title: '商标注册证书', hint: '' },
};

/** What proves a company: its credentials, its business licence with all that this says, or its trademark certificate. */
@Component({
  selector: 'app-upload-identity',
  imports: [DateField, ImagePickersModule, IonContent, PageHeader, Forms, Tick],
  templateUrl: './upload-identity.page.html',
  styleUrl: './upload-identity.page.scss',
})
export default class UploadIdentityPage extends PicturePage {
  /**
   * "2" means the licence and "3" the trademark certificate; anything else, also undefined, means
   * credentials.
   */
  readonly uploadType = input<string>();
  readonly idCardPicturePathData = input(undefined, { transform: handedOver<PrivatePictures> });
  readonly extJson = input(undefined, { transform: handedOver<Partial<BusinessLicense>> });
  readonly surviveTime = input<string>();
  readonly isLasting = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);

  protected readonly mode = computed(() => {
    if (this.uploadType() === '2') return modes.licence;
    return this.uploadType() === '3' ? modes.trademark : modes.credentials;
  });
  protected readonly modes = modes;
  protected readonly lasting = LASTING;
  protected readonly give = give;
  protected readonly licence = licenceForm();
  protected readonly existing = computed(() => {
    // False outside the trademark mode, so the `||` below falls back to the paths handed over. A
    // missing or empty certificate does the same.
    const certificate = this.mode() === modes.trademark && this.extJson()?.trademarkCertificate;
    return severalOf(certificate || this.idCardPicturePathData()?.paths);
  });

  /** The picture that is being read. */
  protected readonly reading = signal<ImageItem | undefined>(undefined);

  constructor() {
    super();
    holdsInput(() => this.licence.dirty);
    effect(() => {
      // A lasting term is shown as `LASTING`. Without a last day the field becomes empty and not
      // the default of the form, so the user has to choose.
      const surviveTime = isSet(this.isLasting()) ? LASTING : (this.surviveTime() ?? '');
      // `setValue` throws if a control gets no value. `licenceOf` supplies all but `surviveTime`,
      // which is added here.
      this.licence.setValue({ ...licenceOf(this.extJson()), surviveTime });
    });
  }

  /** Fills in what the platform reads on a new licence. What the user has typed stays. */
  protected async getImagesItemsidCardPicturePath([item]: ImageItem[]): Promise<void> {
    // Looks at the first picture only. One that was not newly added is not read again, so stored
    // data is not replaced by a reading.
    if (this.mode() !== modes.licence || !item?.isNewAdd) return;
    this.reading.set(item);
    // A failed reading counts as nothing recognised; the user can still type the data.
    const read = await this.read(item.imgFilePath).catch(() => undefined);
    // Another picture may have taken its place.
    if (this.reading() !== item) return;
    // Stands after the check so that a slow reading of an earlier picture does not end the state
    // of a newer one.
    this.reading.set(undefined);
    if (read) fillIn(this.licence, recognised(read));
  }

  protected async dismiss(): Promise<void> {
    const { title } = this.mode();
    const isLicence = this.mode() === modes.licence;
    // Without a picture the user is asked for one. With a picture only the licence mode checks the
    // form; in the other modes this is false, which counts as no problem.
    const problem = this.picker().imageItems.length ? isLicence && problemOf(this.licence) : `请先上传${title}`;
    if (problem) return this.dialogs.showToast(problem);
    const paths = await this.upload();
    // Without paths the page stays open and gives no answer.
    if (!paths) return;
    // The licence answers with an object, the other modes with plain text such as "a.jpg,b.jpg".
    // The asking page has to expect the shape that fits its `uploadType`.
    const result = isLicence ? resultOf(this.licence.getRawValue(), paths) : paths.join(',');
    this.pages.answer('/company-info/upload-identity', result);
  }

  private async read(address: string): Promise<Partial<BusinessLicense> | undefined> {
    const idcardOne = await jpegText(address);
    const { success, data } = await this.http.getData('filemanage/ai/businesslicense', { idcardOne });
    // A success with an empty object counts as unread. Otherwise `recognised` would turn it into a
    // record of empty texts.
    return success && Object.keys(data).length ? data : undefined;
  }
}
