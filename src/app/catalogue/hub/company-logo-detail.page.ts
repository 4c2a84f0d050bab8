/*
 * Loads a company by the id in its input and derives the rest from that answer and the signed-in
 * user. The scores come as JSON text inside the answer, so they are parsed again when it changes.
 * Chat and licence viewer are started from the template and run on their own, without changing any
 * state here.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { callOutline, headsetOutline } from 'ionicons/icons';
import type { CompanyLicence, CompanyScores } from '../../../api/company';
import { HttpUtil } from '../../core/http-util';
import { CommonUtil } from '../../shared/common-util';
import { ServicePhones } from '../../shared/companies/service-phones';
import { LoadState } from '../../shared/loading/load-state';
import { loaded } from '../../shared/loading/loaded';
import { ResizeImgFullDirective } from '../../shared/media/resize-img-full.directive';
import { OpenChat } from '../../shared/messages/open-chat';
import { PageHeader } from '../../shared/page-header/page-header';
import { readJson } from '../../shared/text/json';

/** What a company shows of itself to buyers: its scores and its licence. They can call it or write to it. */
@Component({
  selector: 'app-company-logo-detail',
  imports: [IonContent, IonIcon, LoadState, PageHeader, ResizeImgFullDirective, ServicePhones],
  templateUrl: './company-logo-detail.page.html',
  styleUrl: './company-logo-detail.page.scss',
})
export default class CompanyLogoDetailPage {
  readonly companyId = input<string>();

  private readonly http = inject(HttpUtil);
  private readonly common = inject(CommonUtil);
  private readonly chat = inject(OpenChat);

  protected readonly companyData = loaded(this.companyId, (companyId) =>
    this.http.getData('company/companyinfo/queryothercompanybycompanyid', { companyId }),
  );
  /** Nobody calls his own company. */
  protected readonly isOwn = computed(
    () => !!this.http.viewer() && this.http.getUserAccess()?.companyId === this.companyId(),
  );
  /**
   * Scores that are missing or the number 0 are left out, so the list may be empty. With a quality
   * of 4.8, a service of 0 and no logistics, only 质量评分 remains.
   */
  protected readonly scores = computed(() => {
    // There is no answer while the company loads, hence the optional steps here and below: the
    // list is then simply empty.
    const scores = readJson<CompanyScores>(this.companyData.value()?.extJson);
    return [
      { name: '质量评分', score: scores?.scoreQuality },
      { name: '物流评分', score: scores?.scoreLogistics },
      { name: '服务评分', score: scores?.scoreService },
    ].filter(({ score }) => score);
  });

  constructor() {
    addIcons({ callOutline, headsetOutline });
  }

  protected goWebChat(company: CompanyLicence): void {
    void this.chat.openChat(company, { source: { chatSourceType: 2, idType: 'studioId', url: '' } });
  }

  protected showLicence(): void {
    // The selector begins with this component's tag because Ionic keeps earlier pages in the DOM,
    // and their pictures could match as well. It has to change along with the component's
    // selector.
    void this.common.photoSwipe('app-company-logo-detail .photoSwipe');
  }
}
