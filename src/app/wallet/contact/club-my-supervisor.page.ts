/*
 * Shows WeChat contacts: the tutor's or the platform's code to save, and the user's own name and
 * code to edit. `advisers` brings the platform's code; `contacts` brings the tutor's data and the
 * user's own in one reply. An effect copies the user's part into `wxName` and `wxImg`, and
 * `hasMsg` tells whether they are locked as stored or open for editing. `uploadIdCard` changes
 * only the field on the page; `subMit` sends name and code together and then reloads `contacts`.
 */
import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { qrCodeOutline } from 'ionicons/icons';
import { settings } from '../../../settings/settings';
import type { SpotUser } from '../../../api/community';
import type { Option } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { handedOver } from '../../core/handed-over';
import { HttpUtil } from '../../core/http-util';
import { OneAtATime } from '../../core/one-at-a-time';
import { reasonOf } from '../../core/reason-of';
import { holdsInput } from '../../core/unsaved-input';
import { Copier } from '../../shared/copier';
import { loaded } from '../../shared/loading/loaded';
import { ImgService } from '../../shared/media/img.service';
import { OssSignDirective } from '../../shared/media/oss-sign.directive';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { targetFor } from '../../shared/media/upload-rules';
import { PageHeader } from '../../shared/page-header/page-header';
import { PhoneBackDirective } from '../../shared/phone-back.directive';
import { PictureDownloads } from '../../shared/sharing/picture-downloads';
import { Tabs } from '../../shared/widgets/tabs';
import { CashAccount } from '../cash-account';

type TabType = 'supervisor' | 'my';

/**
 * Any other type gives an empty title.
 */
const titles: Record<string, string> = { tutor: '我的导师', service: 'Tamsora小二' };

/** How to reach the user's tutor or the platform's customer service over WeChat, and how people reach the user. */
@Component({
  selector: 'app-club-my-supervisor',
  imports: [
    FormsModule,
    IonContent,
    IonIcon,
    OssSignDirective,
    PageHeader,
    PhoneBackDirective,
    ResizeImgFullDirective,
    Tabs,
  ],
  templateUrl: './club-my-supervisor.page.html',
  styleUrl: './club-my-supervisor.page.scss',
})
export default class ClubMySupervisorPage {
  /** "tutor" or "service". */
  readonly type = input<string>();
  /** The user as `user/userrelate/spotuserinfo` tells him. */
  readonly msg = input(undefined, { transform: handedOver<Partial<SpotUser>> });

  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  private readonly images = inject(ImgService);
  private readonly downloads = inject(PictureDownloads);
  private readonly owner = inject(CashAccount).owner;
  protected readonly copier = inject(Copier);
  protected readonly serviceWechatId = settings.serviceWechatId;

  protected readonly title = computed(() => titles[this.type() ?? ''] ?? '');
  protected readonly isTutor = computed(() => this.type() === 'tutor');
  protected readonly tabs: Option<TabType>[] = [
    { value: 'supervisor', text: '我的导师' },
    { value: 'my', text: '我的二维码' },
  ];
  protected readonly tabType = signal<TabType>('supervisor');

  /**
   * The request is a constant, so it depends neither on the user nor on the page's type.
   */
  private readonly advisers = loaded(
    () => 3,
    (adviserType) => this.http.getData('company/adviser/getadviser', { adviserType }),
  );
  /** The platform's own code. */
  protected readonly imgPath = computed(() => this.advisers.value()?.[0]?.weixinPath ?? '');

  /**
   * The fields that begin with `related` describe the tutor, those that begin with `user` the user
   * himself.
   */
  private readonly contacts = loaded(this.owner, ({ userId }) =>
    this.http.getData('user/userqrcode/getmywxqrcode', { userId }),
  );
  protected readonly supervisorWxName = computed(() => this.contacts.value()?.relatedWxCode ?? '');
  protected readonly supervisorWxImg = computed(() => this.contacts.value()?.relatedQrcode ?? '');

  /**
   * What the user edits; it can differ from what is stored until `subMit` succeeds.
   */
  protected readonly wxName = signal('');
  protected readonly wxImg = signal('');
  /** What is stored can only be looked at until the user wants to change it. */
  protected readonly hasMsg = signal(false);
  /**
   * True once a reply has come that holds neither a name nor a code of the user.
   */
  protected readonly isShowMsk = signal(false);
  /**
   * Shared by uploading and saving, so that a save doesn't overlap with an upload that is about to
   * change the code.
   */
  private readonly working = new OneAtATime();

  /** What the save button saves: the tutor's code, or the platform's for users without a tutor. */
  protected readonly saved = computed(() => {
    if (!this.isTutor()) return this.imgPath();
    // The tutor's own code comes first. If there is none but `msg` has a tutor's photo, the result
    // is '', so the platform's code doesn't pass for the tutor's. With neither, the platform's
    // code is used.
    return this.supervisorWxImg() || (this.msg()?.relatedUserPhoto ? '' : this.imgPath());
  });

  constructor() {
    addIcons({ qrCodeOutline });
    holdsInput(() => {
      // The same defaults as in the effect below: without them a field that was never stored would
      // be undefined, differ from '' and count as unsaved input.
      const { userWxCode = '', userQrcode = '' } = this.contacts.value() ?? {};
      // Locked fields hold nothing unsaved, so only open ones are compared with what is stored.
      return !this.hasMsg() && (this.wxName() !== userWxCode || this.wxImg() !== userQrcode);
    });
    effect(() => {
      // The check of the fields that follows is untracked; otherwise each letter typed would run
      // this effect again.
      const contacts = this.contacts.value();
      // What the user has filled in meanwhile counts for more.
      if (contacts && untracked(() => !this.hasMsg() && (this.wxName() || this.wxImg()))) return;
      const { userWxCode = '', userQrcode = '' } = contacts ?? {};
      this.wxName.set(userWxCode);
      this.wxImg.set(userQrcode);
      this.hasMsg.set(!!(userWxCode || userQrcode));
      // Without a reply it isn't known whether the user has stored anything, so this stays false
      // until one is there.
      this.isShowMsk.set(!!contacts && !this.hasMsg());
    });
  }

  protected async uploadIdCard(): Promise<void> {
    // A stored code can't be replaced until the fields are open for editing.
    if (this.hasMsg()) return;
    await this.working.run(async () => {
      const address = await this.images.showPicActionSheet();
      // No picture was chosen, so the present code stays.
      if (!address) return;
      // The upload takes a list and answers with a list of keys; one picture goes in, so the first
      // key is the one wanted.
      const [key] = await this.images.uploadFileMultipleFormData([address], targetFor(this.http.getUserAccess()));
      // Only the page knows this key until `subMit` sends it.
      this.wxImg.set(key);
    });
  }

  protected async subMit(): Promise<void> {
    // Name and code are both required, and the first one missing is named before anything is sent.
    if (!this.wxName()) return this.dialogs.showToast('请先填写微信号');
    if (!this.wxImg()) return this.dialogs.showToast('请先上传二维码');
    await this.working.run(async () => {
      const own = { userId: this.owner()?.userId ?? '', userWxCode: this.wxName(), userQrcode: this.wxImg() };
      const reply = await this.dialogs.covered(() => this.http.getData('user/userqrcode/editrelateqrcode', own));
      void this.dialogs.showToast(reply.success ? '上传成功' : reasonOf(reply, '网络异常'));
      // After a refusal the fields stay open with their contents, so the user can try again.
      if (!reply.success) return;
      this.hasMsg.set(true);
      // Fetches what is now stored, since the check for unsaved input compares the fields with
      // `contacts`.
      await this.contacts.reload();
    });
  }

  protected savaImg(): void {
    // Saves the tutor's or the platform's code, not the user's own in `wxImg`.
    void this.downloads.saveOne(this.saved());
  }
}
