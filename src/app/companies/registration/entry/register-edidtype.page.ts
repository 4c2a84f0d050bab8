/*
 * Leads a user to the registration form that fits the chosen kind of company. A tap on an identity
 * is looked up in `forms`, and the page found there takes the place of this one. A second button
 * explains the identities in an alert. Nothing is stored here: the choice lives on only as the
 * page that was opened.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { helpCircleOutline } from 'ionicons/icons';
import { CompanyType } from '../../../../api/user';
import { Dialogs } from '../../../core/dialogs';
import { OneAtATime } from '../../../core/one-at-a-time';
import { type PagePath, Pages } from '../../../core/pages';
import { GLOBAL_CONSTANTS, type RegisterType } from '../../../shared/companies/company-constants';
import { PageHeader } from '../../../shared/page-header/page-header';
import { IdentityButtons } from './identity-buttons';

/** Factories and suppliers register as studios do. */
const studio = '/company-info/studio/studio-reg';
/**
 * `satisfies` makes the compiler demand a known page for every `CompanyType`, so a new kind cannot
 * be added without a form. Five kinds share the studio form, individuals among them.
 */
const forms = {
  [CompanyType.BRAND]: '/company-info/brand/brand-reg',
  [CompanyType.STUDIO]: studio,
  [CompanyType.RETAILER]: '/company-info/retailers/retailers-reg',
  [CompanyType.MALL]: '/company-info/shopping-center/shopping-center-reg',
  [CompanyType.FACTORY]: studio,
  [CompanyType.FABRIC_SUPPLIER]: studio,
  [CompanyType.TRIMS_SUPPLIER]: studio,
  [CompanyType.INDIVIDUAL]: studio,
  [CompanyType.THIRD_PARTY]: '/company-info/third-party/third-party-reg',
} as const satisfies Record<CompanyType, PagePath>;

/** Where a user without a company chooses as what to register one. */
@Component({
  selector: 'app-register-edidtype',
  imports: [IdentityButtons, IonContent, IonIcon, PageHeader],
  template: `
    <app-page-header title="请选择身份进入APP" backTo="/tabs/my" />
    <ion-content>
      <button type="button" class="explain" (click)="alertIntroduction()">
        身份说明<ion-icon name="help-circle-outline" />
      </button>
      <app-identity-buttons (chosen)="goRegPage($event)" />
    </ion-content>
  `,
  styles: `
    .explain {
      display: flex;
      gap: 0.08rem;
      align-items: center;
      min-height: 0.8rem;
      margin-left: auto;
      padding: 0 var(--edge);
      color: var(--ink-2);
    }

    .explain + * {
      padding-top: 0;
    }

    ion-icon {
      color: var(--accent);
      font-size: 0.36rem;
    }
  `,
})
export default class RegisterEdidtypePage {
  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);
  private readonly explaining = new OneAtATime();

  constructor() {
    // The template names the icon as "help-circle-outline", which only resolves once it has been
    // registered under the matching name.
    addIcons({ helpCircleOutline });
  }

  protected alertIntroduction(): void {
    const html = GLOBAL_CONSTANTS.ROLE_TYPE_AND_AUTH_INTRODUCTION;
    // The click handler does not wait for the task, hence `void`.
    void this.explaining.run(async () => {
      const buttons = ['我知道了'];
      const alert = await this.dialogs.alert({ header: '如何选择用户类型', html, cssClass: 'w-alert', buttons });
      // Keeps the task running until the alert is closed and not merely opened, so `explaining`
      // stays busy for as long as the text is on the screen.
      await alert.onDidDismiss();
    });
  }

  /** Back leads from the form to the page before this one. */
  protected goRegPage({ companyType }: RegisterType): void {
    // The form page receives `pageAction` as an input, as `BrandRegPage` does.
    void this.pages.replace(forms[companyType], { pageAction: 'register' });
  }
}
