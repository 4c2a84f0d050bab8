import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ModalController } from '@ionic/angular/modal-controller';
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
  private readonly modals = inject(ModalController);

  protected close(): void {
    // A second tap finds it closed already.
    void this.modals.dismiss().catch(() => undefined);
  }
}
