import { Component, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import {
  documentTextOutline,
  gitCompareOutline,
  megaphoneOutline,
  peopleOutline,
  shieldCheckmarkOutline,
} from 'ionicons/icons';

const ICONS = [
  'megaphone-outline',
  'shield-checkmark-outline',
  'git-compare-outline',
  'people-outline',
  'document-text-outline',
];

/** What becomes of a publication, for those who publish for the first time: five steps, one below the other. */
@Component({
  selector: 'app-publish-steps',
  imports: [IonIcon],
  template: `
    <section class="card">
      <p>{{ about() }}</p>
      <ol>
        @for (step of steps(); track $index) {
          <li>
            <ion-icon [name]="icons[$index]" aria-hidden="true" />
            <span>
              @for (part of step.split('+'); track $index) {
                @if ($index) {
                  <b>+</b>
                }
                {{ part }}
              }
            </span>
          </li>
        }
      </ol>
    </section>
  `,
  styleUrl: './publish-steps.scss',
})
export class PublishSteps {
  readonly about = input.required<string>();
  /** A line each; some have a second one. A "+" is the button with which it begins. */
  readonly steps = input.required<string[]>();

  protected readonly icons = ICONS;

  constructor() {
    addIcons({ documentTextOutline, gitCompareOutline, megaphoneOutline, peopleOutline, shieldCheckmarkOutline });
  }
}
