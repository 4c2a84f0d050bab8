import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { Pages } from '../core/pages';

/**
 * Opens a page that hands something back, and shows that: /ask?page=/company-demand-publish/map-page&province=浙江省. What
 * is called `record.…` there is JSON text, and is handed over.
 */
@Component({
  selector: 'app-ask',
  imports: [IonContent],
  template: `
    <ion-content>
      <div class="form"><button class="field" (click)="ask()">打开</button></div>
      <p class="note" id="answer">{{ answer }}</p>
    </ion-content>
  `,
})
export default class AskPage {
  private readonly pages = inject(Pages);
  private readonly query = inject(ActivatedRoute).snapshot.queryParams;
  protected answer = '';

  protected async ask(): Promise<void> {
    const { page, ...texts } = this.query;
    const query = Object.entries(texts).map(([name, text]) =>
      name.startsWith('record.') ? [name.slice('record.'.length), JSON.parse(text)] : [name, text],
    );
    this.answer = JSON.stringify(await this.pages.ask(page, Object.fromEntries(query) as never, 'asked'));
  }
}
