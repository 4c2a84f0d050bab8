/*
 * Shows the signed-in user's data and lets him change his photo and name, clear the picture cache,
 * look for an update and sign out. Photo and name both go through change, which sends one field,
 * patches the stored user access and then refreshes the user signal from it. Two guards keep
 * actions from overlapping, one for the photo and one for the rest. When the page is shown again,
 * it reads the stored user and the real-name state anew.
 */
import { Component, inject, linkedSignal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward } from 'ionicons/icons';
import { settings } from '../../../settings/settings';
import type { UserAccess } from '../../../api/user';
import { APP_VERSION } from '../../core/constants';
import { Dialogs } from '../../core/dialogs';
import { HttpUtil } from '../../core/http-util';
import { MyService } from '../../shared/offered/my.service';
import { NativeService } from '../../core/native.service';
import { OneAtATime } from '../../core/one-at-a-time';
import { Pages } from '../../core/pages';
import { reasonOf } from '../../core/reason-of';
import { openInApp } from '../../phone/in-app-browser';
import { isPhone } from '../../phone/system';
import { loaded } from '../../shared/loading/loaded';
import { onShownAgain } from '../../shared/loading/shown-again';
import { ImgService } from '../../shared/media/img.service';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { targetFor } from '../../shared/media/upload-rules';
import { PageHeader } from '../../shared/page-header/page-header';
import { realNameLabel } from '../identity/real-name-state';
import { SignOut } from './sign-out';

/** The user's own data, the client's, and the way out. */
@Component({
  selector: 'app-setting-list',
  imports: [IonContent, IonIcon, PageHeader, ResizeImgFullDirective],
  templateUrl: './setting-list.page.html',
  styleUrl: './setting-list.page.scss',
})
export default class SettingListPage {
  private readonly http = inject(HttpUtil);
  private readonly my = inject(MyService);
  private readonly native = inject(NativeService);
  private readonly images = inject(ImgService);
  private readonly dialogs = inject(Dialogs);
  private readonly signOut = inject(SignOut);
  protected readonly pages = inject(Pages);

  protected readonly version = APP_VERSION;
  /** A browser has nothing to update. */
  protected readonly isPhone = isPhone();
  protected readonly settings = settings;
  protected readonly read = (url: string): void => void openInApp(url);
  /**
   * Shared by renaming, the update check and signing out, so that none of them starts in the
   * middle of another.
   */
  private readonly working = new OneAtATime();
  /** The rest of the page answers while a picture is on its way. */
  private readonly picturing = new OneAtATime();

  /**
   * Follows the viewer but can also be set by hand. That is needed because a new name or photo
   * changes the stored access while the viewer stays the same, so nothing would be computed anew.
   */
  protected readonly user = linkedSignal(() => (this.http.viewer() ? this.http.getUserAccess() : null));
  private readonly realName = loaded(
    () => this.http.viewer() || undefined,
    (userId) => this.http.getData('pay/cashaccount/isrealnameauthentication', { userId }),
  );

  constructor() {
    addIcons({ chevronForward });
    // Other pages may have changed the stored user or his real-name state in the meantime. Neither
    // changes the viewer, so both have to be refreshed here.
    onShownAgain(() => {
      this.user.set(this.http.getUserAccess());
      void this.realName.reload();
    });
  }

  /** Nothing while it isn't known. */
  protected realNameState(): string {
    const realName = this.realName.value();
    // Once the state is loaded, one that has no label reads as 未认证. The empty text is left for the
    // time before that.
    return realName ? realNameLabel(realName.state) || '未认证' : '';
  }

  protected async changePhoto(): Promise<void> {
    await this.picturing.run(async () => {
      // Noted before the picture is chosen, which may take long. Since change notes the viewer
      // only when it begins, the comparison below is what keeps one user's picture from going to
      // the next.
      const userId = this.http.viewer();
      const path = await this.images.showPicActionSheet(true, targetFor(this.user()));
      // He may have signed out meanwhile.
      if (!path || userId !== this.http.viewer()) return;
      const problem = await this.change({ userPhoto: path });
      if (problem) void this.dialogs.showToast(problem);
    });
  }

  protected async changeName(): Promise<void> {
    const known = { value: this.user()?.userName, placeholder: '请输入姓名', attributes: { maxlength: 20 } };
    // The callback answers with a text: a hint for an empty name, which causes no request, or else
    // the outcome of change, where '' means that the name was saved.
    await this.working.run(() =>
      this.dialogs.ask('修改姓名', known, (userName) => (userName ? this.change({ userName }) : '请输入姓名')),
    );
  }

  /** Pictures are looked up anew from then on. */
  protected clearCache(): void {
    this.images.resetLoadImgList();
    void this.dialogs.showToast('清除成功');
  }

  protected detectionUpgrade(): void {
    void this.working.run(() => this.native.detectionUpgrade(true));
  }

  protected async logout(): Promise<void> {
    await this.working.run(async () => {
      const isSure = await this.dialogs.confirm({ header: '提示', message: '确定要退出登录吗？', short: true });
      if (isSure) await this.signOut.logout();
    });
  }

  /** Gives what speaks against it. */
  private async change(change: Partial<Pick<UserAccess, 'userName' | 'userPhoto'>>): Promise<string> {
    // The patch below goes to the user who asked, even if somebody else has signed in before the
    // reply.
    const userId = this.http.viewer();
    // Expects exactly one field: { userName: 'Li' } gives 'userName' and 'Li'. Of two fields only
    // the first would be sent although both would be patched below, and an empty object would
    // throw here.
    const [[field, value]] = Object.entries(change);
    const reply = await this.my.modifyUserInformation(field, value);
    if (!reply.success) return reasonOf(reply);
    this.http.patchUserAccess(userId, change);
    // Read back from the store rather than built from the change, so the page shows the access of
    // whoever is signed in now.
    this.user.set(this.http.getUserAccess());
    void this.dialogs.showToast('修改成功');
    return '';
  }
}
