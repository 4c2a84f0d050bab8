import { Component, computed, effect, inject, input, signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import type { LegalPerson } from '../../../api/company';
import type { RealNameData } from '../../../api/pay';
import { BelongType } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { holdsInput } from '../../core/unsaved-input';
import { field, fillIn, problemOf } from '../../shared/forms/field';
import { FormUploads } from '../../shared/forms/form-uploads';
import { Forms } from '../../shared/forms/forms';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import type { ImageItem } from '../../shared/media/image-item';
import { ImgOneSelectComponent } from '../../shared/media/pickers/img-one-select.component';
import { PageHeader } from '../../shared/page-header/page-header';
import { IdentityCardReader } from './identity-card-reader';
import { canTellName, realNameLabel } from './real-name-state';

/**
 * An identity card with both its sides: the user's own, by which he proves his name before he withdraws money, or that of
 * a company's legal person, for the registration that asks for it.
 */
@Component({
  selector: 'app-identity-authentication',
  imports: [ImgOneSelectComponent, IonContent, LoadState, PageHeader, Forms],
  templateUrl: './identity-authentication.page.html',
  styleUrl: './identity-authentication.page.scss',
})
export default class IdentityAuthenticationPage {
  /** "true" for a company's legal person. */
  readonly isUploadLegalPersonIdNum = input<string>();
  /** The registration's licence data, with what it knows of the legal person. */
  readonly extJson = input(undefined, { transform: handedOver<Partial<LegalPerson>> });

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly uploads = inject(FormUploads);
  private readonly reader = inject(IdentityCardReader);

  protected readonly isLegalPerson = computed(() => this.isUploadLegalPersonIdNum() === 'true');
  private readonly licence = computed(() => this.extJson() ?? {});
  protected readonly realName = loaded(
    () => (this.isLegalPerson() ? undefined : this.http.viewer() || undefined),
    (userId) => this.http.getData('pay/cashaccount/isrealnameauthentication', { userId }),
  );
  protected readonly state = computed(() => this.realName.value()?.state);
  protected readonly stateLabel = computed(() => realNameLabel(this.state()));
  protected readonly isOpen = computed(
    () => this.isLegalPerson() || (!!this.realName.value() && canTellName(this.state())),
  );

  protected readonly form = new FormGroup({
    userName: field('', '请填写姓名'),
    userIdcardNumber: field('', '请填写身份证号码', (number) => !!number && number.length <= 18),
    userIdcardPictureOne: field('', '请上传身份证正面'),
    userIdcardPictureTwo: field('', '请上传身份证反面'),
  });
  /** The picture that is being read: a newer one takes its place. */
  private readonly reading = signal<ImageItem | undefined>(undefined);
  protected readonly isReading = computed(() => !!this.reading());
  protected readonly sending = new OneAtATime();

  constructor() {
    holdsInput(() => this.form.dirty);
    effect(() => {
      const card = this.isLegalPerson() ? cardOf(this.licence()) : this.realName.value();
      // What he has typed stays, also where his record comes once more.
      if (card) fillIn(this.form, { ...cardOf({}), ...card });
      if (this.isOpen()) this.form.enable();
      else this.form.disable();
    });
  }

  /**
   * Fills in what the platform reads on a new picture of the front, unless the user has typed it. What it can't read is left
   * to him.
   */
  protected async readFront([item]: ImageItem[]): Promise<void> {
    if (!item?.isNewAdd) return;
    this.reading.set(item);
    const read = await this.reader
      .read(item.imgFilePath)
      .catch((): Awaited<ReturnType<IdentityCardReader['read']>> => ({}));
    if (this.reading() !== item) return;
    this.reading.set(undefined);
    const { userName, userIdcardNumber } = this.form.controls;
    // They stay pristine: a better picture is read again.
    if (read.userName && userName.pristine) userName.setValue(read.userName);
    if (read.userIdcardNumber && userIdcardNumber.pristine) userIdcardNumber.setValue(read.userIdcardNumber);
  }

  protected submit(): void {
    const problem = problemOf(this.form) ?? this.strangerProblem();
    if (problem) return void this.dialogs.showToast(problem);
    void this.sending.run(async () => {
      if (!(await this.uploads.store(this.form, { belongType: BelongType.Company }))) return;
      const card = this.form.getRawValue();
      if (this.isLegalPerson()) this.pages.answer('/my-setting/identity-authentication', legalPersonOf(card));
      else await this.send(card);
    });
  }

  /** Only the person whom the licence names speaks for the company. */
  private strangerProblem(): string | undefined {
    const isNamed = this.form.getRawValue().userName === this.licence().legalRepresentative;
    return this.isLegalPerson() && !isNamed ? '姓名与营业执照法人不一致，请先修改营业执照法人信息' : undefined;
  }

  private async send(card: RealNameData): Promise<void> {
    const request = { userId: this.http.viewer(), ...card, accountType: 1 } as const;
    const reply = await this.dialogs.covered(() =>
      this.http.getData('pay/cashaccount/realnameauthentication', request),
    );
    if (!reply.success) return this.dialogs.showToast(reasonOf(reply));
    this.form.markAsPristine();
    void this.dialogs.showToast('提交成功');
    await this.realName.reload();
  }
}

const cardOf = (person: Partial<LegalPerson>): RealNameData => ({
  userName: person.legalRepresentative ?? '',
  userIdcardNumber: person.legalPersonIdNum ?? '',
  userIdcardPictureOne: person.legalIdCardFront ?? '',
  userIdcardPictureTwo: person.legalIdCardBack ?? '',
});

const legalPersonOf = (card: RealNameData): LegalPerson => ({
  legalRepresentative: card.userName,
  legalPersonIdNum: card.userIdcardNumber,
  legalIdCardFront: card.userIdcardPictureOne,
  legalIdCardBack: card.userIdcardPictureTwo,
});
