/*
 * Draws the markup that it is given as a publication body, in a modal under a header whose back
 * button closes the modal. It neither changes nor stores the markup.
 */
import { Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { modalCloser } from '../../../core/modal-closer';
import { PageHeader } from '../../../shared/page-header/page-header';
import { PublicationBody } from '../../../shared/publications/body/publication-body';

/** A body as its readers will see it. */
@Component({
  selector: 'app-preview',
  imports: [IonContent, PageHeader, PublicationBody],
  template: `
    <app-page-header title="预览" ownBack (back)="close()" />
    <ion-content><app-publication-body [html]="html()" /></ion-content>
  `,
  host: { class: 'ion-page' },
})
export class Preview {
  readonly html = input.required<string>();
  protected readonly close = modalCloser();
}
