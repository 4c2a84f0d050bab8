/*
 * Puts a header, whose way back is "/tabs/my", above the scrolling steps, and passes the texts
 * through unchanged.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PublishSteps } from './publish-steps';

/** A page that tells what becomes of a publication. */
@Component({
  selector: 'app-publish-guide',
  imports: [IonContent, PageHeader, PublishSteps],
  template: `
    <app-page-header backTo="/tabs/my" [title]="title()" />
    <ion-content><app-publish-steps [about]="about()" [steps]="steps()" /></ion-content>
  `,
  host: { style: 'display: contents' },
})
export class PublishGuide {
  readonly title = input.required<string>();
  readonly about = input.required<string>();
  /**
   * `PublishSteps` picks icons by position from a list of five, so a sixth step would have none.
   */
  readonly steps = input.required<string[]>();
}
