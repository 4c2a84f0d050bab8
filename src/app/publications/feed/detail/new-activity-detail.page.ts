import { Component, computed } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { chevronForward, timeOutline } from 'ionicons/icons';
import type { ActivityScene } from '../../../../api/infomanage';
import { LoadState } from '../../../shared/loading/load-state';
import { onShownAgain } from '../../../shared/loading/shown-again';
import { ResizeImgFullDirective } from '../../../shared/media/resize-img-full.directive';
import { PublicationBody } from '../../../shared/publications/body/publication-body';
import { readJson } from '../../../shared/text/json';
import { InfoTypeConversionPipe, ShortDatePipe, ViewNumberConversionPipe } from '../../../shared/text/pipes';
import { activityBar, isArticle, progressText } from './enrolling';
import { PublicationBar } from './publication-bar';
import { PublicationEnd } from './publication-end';
import { PublicationHeader } from './publication-header';
import { PublicationPage, type PublicationTraits } from './publication-page';
import { activityCollectionTitle, activityShareTitle } from './titles';

/** An activity that people can take part in, or an article. */
@Component({
  selector: 'app-new-activity-detail',
  imports: [
    InfoTypeConversionPipe,
    IonContent,
    IonIcon,
    LoadState,
    PublicationBar,
    PublicationBody,
    PublicationEnd,
    PublicationHeader,
    ResizeImgFullDirective,
    ShortDatePipe,
    ViewNumberConversionPipe,
  ],
  templateUrl: './new-activity-detail.page.html',
  styleUrl: './detail.scss',
})
export default class NewActivityDetailPage extends PublicationPage {
  protected readonly isArticle = computed(() => isArticle(this.info.value()?.secondType));
  protected readonly progress = computed(() => (this.info.value() ? progressText(this.info.value()!, Date.now()) : ''));
  protected readonly bar = computed(
    () => this.info.value() && activityBar(this.info.value()!, this.viewer(), Date.now()),
  );
  /** Order meetings, exhibitions and forums tell their sessions. */
  protected readonly scenes = computed(() => {
    const { secondType, sceneInfo } = this.info.value() ?? {};
    const scenes = [1, 2, 3].includes(Number(secondType)) ? readJson<ActivityScene[]>(sceneInfo) : [];
    return Array.isArray(scenes) ? scenes : [];
  });

  protected readonly traits: PublicationTraits = {
    collectionType: '8',
    targetUrl: 'newActivityDetailPage',
    collectionTitle: activityCollectionTitle,
    keptUnder: ({ passDate }, viewer) => ({ companyId: viewer?.companyId, date: passDate ?? undefined }),
    digest: ({ secondType }) => ([21, 22].includes(Number(secondType)) ? '官方发布' : activityShareTitle(secondType)),
    miniPage: 'newActivityDetail/newActivityDetail',
    talk: { idType: 'activitiesId', url: 'ActivityDetailPage' },
    enrollType: '1',
  };

  constructor() {
    super();
    addIcons({ chevronForward, timeOutline });
    onShownAgain(() => this.content()?.scrollToTop());
  }
}
