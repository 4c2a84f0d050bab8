import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import {
  documentTextOutline,
  gitCompareOutline,
  megaphoneOutline,
  peopleOutline,
  shieldCheckmarkOutline,
} from 'ionicons/icons';
import { PageHeader } from '../../../shared/page-header/page-header';

const ICONS = [
  'megaphone-outline',
  'shield-checkmark-outline',
  'git-compare-outline',
  'people-outline',
  'document-text-outline',
];

/** What becomes of a publication, for those who publish for the first time: five steps, one below the other. */
@Component({
  selector: 'app-publish-guide',
  imports: [IonContent, IonIcon, PageHeader],
  template: `
    <app-page-header backTo="/tabs/my" [title]="title()" />
    <ion-content>
      <section class="card">
        <p>{{ about() }}</p>
        <ol>
          @for (step of steps(); track $index) {
            <li>
              <ion-icon [name]="icons[$index]" aria-hidden="true" /><span>{{ step }}</span>
            </li>
          }
        </ol>
      </section>
    </ion-content>
  `,
  styleUrl: './guide.scss',
  host: { style: 'display: contents' },
})
export class PublishGuide {
  readonly title = input.required<string>();
  readonly about = input.required<string>();
  /** A line each; some have a second one. */
  readonly steps = input.required<string[]>();

  protected readonly icons = ICONS;

  constructor() {
    addIcons({ documentTextOutline, gitCompareOutline, megaphoneOutline, peopleOutline, shieldCheckmarkOutline });
  }
}
