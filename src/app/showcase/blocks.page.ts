/*
 * Puts the shared building blocks on one page: a loaded record with buttons to follow, collect and
 * call, rows with a short and a very long name, and a small form. The card and the rows appear
 * once `subject` has a value, while the form is there from the start. Submitting sends nothing; a
 * toast shows either the first problem or the values of the form.
 */
import { Component, inject, signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward, trashOutline } from 'ionicons/icons';
import { Dialogs } from '../core/dialogs';
import { HttpUtil } from '../core/http-util';
import { CollectsDirective } from '../shared/collecting/collects.directive';
import { FollowsDirective } from '../shared/collecting/follows.directive';
import { ServicePhones } from '../shared/companies/service-phones';
import { field, problemOf } from '../shared/forms/field';
import { Forms } from '../shared/forms/forms';
import { LoadState } from '../shared/loading/load-state';
import { loaded } from '../shared/loading/loaded';
import { ResizeImgFullDirective } from '../shared/media/resize-img-full.directive';
import { PageHeader } from '../shared/page-header/page-header';
import { ShareButton } from '../shared/page-header/share-button';
import { isWhole, PlaceField } from '../shared/regions/place-field';
import { mobileNumber } from '../shared/text/words';

/** What most pages are built of: a record with its buttons, rows of a list, and a short form. */
@Component({
  selector: 'app-blocks',
  imports: [
    CollectsDirective,
    FollowsDirective,
    IonContent,
    IonIcon,
    LoadState,
    PageHeader,
    PlaceField,
    Forms,
    ResizeImgFullDirective,
    ServicePhones,
    ShareButton,
  ],
  template: `
    <app-page-header title="积木"><button appShare slot="end"></button></app-page-header>
    <ion-content>
      <app-load-state [of]="subject" />
      @if (subject.value(); as subject) {
        <div class="card">
          <b>{{ subject.themeName }}</b>
          <p class="note">说明文字放在卡片里，与卡片的边对齐</p>
          <div class="buttons">
            <button class="button" #follow="follows" [follows]="studio">{{ follow.on() ? '已关注' : '关注' }}</button>
            <button class="button main" #heart="collects" [collects]="theme">
              {{ heart.on() ? '已收藏' : '收藏' }}
            </button>
            <button class="button" (click)="phones.open()">拨打电话</button>
            <button class="icon" aria-label="删除"><ion-icon name="trash-outline" /></button>
          </div>
        </div>
        <app-service-phones #phones [companyId]="studio.caredId" />
        @for (name of ['一行', '很长的名字'.repeat(12)]; track name) {
          <button class="row" (click)="themeId.set('none')">
            <span class="pic"><img [resizeImgFull]="subject.themeBanner" alt="" /></span>
            <span>
              <b>{{ name }}</b>
              <small>第二行 {{ name }}</small>
            </span>
            <i>昨天 09:30<br />已售326</i>
          </button>
        }
      }
      <form class="form" [formGroup]="form" (ngSubmit)="submit()">
        <div class="field needed">
          <label for="name">收货人</label><input id="name" formControlName="name" placeholder="请填写" />
        </div>
        <div class="field needed">
          <label for="phone">手机号码</label
          ><input id="phone" type="tel" formControlName="phone" placeholder="请填写" />
        </div>
        <div class="field needed"><label>所在地区</label><app-place-field formControlName="place" /></div>
        <button class="field"><span>保存</span><ion-icon name="chevron-forward" /></button>
      </form>
    </ion-content>
  `,
})
export default class BlocksPage {
  private readonly http = inject(HttpUtil);
  private readonly dialogs = inject(Dialogs);
  /**
   * Has to stand above `subject`, which takes this signal while the fields are being initialised.
   * A tap on a row sets it to 'none', an id that is not made like the real ones.
   */
  protected readonly themeId = signal('400000000000000000000001');
  /**
   * The loader gets the id as its argument, and `app-load-state` is bound to the whole resource,
   * not to its value alone, so it stands outside the block that needs a value.
   */
  protected readonly subject = loaded(this.themeId, (themeId) =>
    this.http.getData('product/itemtheme/showthemedetailsapp', { themeId }),
  );
  /**
   * Used twice: the follow button takes the whole record, the phone list only its `caredId` as the
   * company.
   */
  protected readonly studio = { caredId: '100000000000000000000002', caredType: 2, caredName: '青禾' };
  /**
   * `as const` keeps the type of the collection at the literal '1'; without it the type would
   * widen to string.
   */
  protected readonly theme = { beColId: '300000000000000000000001', collectionType: '1' as const, remarks: {} };
  /**
   * Each field carries its start value, the message for a problem and, where being filled in is
   * not enough, a test of its own. The phone needs 11 digits, of which the first is 1 and the
   * second 3 to 9: 13800000001 passes, 12800000001 does not.
   */
  protected readonly form = new FormGroup({
    name: field('', '请填写收货人姓名!'),
    phone: field('', '请输入正确的手机号码!', (phone) => mobileNumber.test(phone)),
    place: field({ province: '', city: '', region: '' }, '请选择完整的省/市/区!', isWhole),
  });

  constructor() {
    // The template names icons by text, so they have to be registered before it is drawn. The
    // camel-case keys are found under their dashed names: `chevronForward` as chevron-forward.
    addIcons({ chevronForward, trashOutline });
  }

  protected submit(): void {
    // `problemOf` gives null or undefined when nothing is wrong, and only then does `??` go on to
    // the values.
    void this.dialogs.showToast(problemOf(this.form) ?? JSON.stringify(this.form.value));
  }
}
