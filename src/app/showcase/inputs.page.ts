/*
 * Tries the input filter on two kinds of field: Ionic's own input with the `money` rule and a
 * plain input with `numberOnly`. Both are bound two ways, and the note below prints the values of
 * the model, so one can compare what a field shows with what arrived.
 */
import { Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
// eslint-disable-next-line @typescript-eslint/no-restricted-imports -- not part of what is shipped
import { IonInput } from '@ionic/angular/ion-input';
import { DirectivesModule } from '../shared/media/directives.module';

/** Fields that take only what they have room for. */
@Component({
  selector: 'app-inputs',
  imports: [DirectivesModule, FormsModule, IonContent, IonInput],
  template: `
    <ion-content>
      <div class="form">
        <div class="field">
          <label for="rent">平均租金</label>
          <ion-input id="rent" inputFilter money="true" aria-label="平均租金" [(ngModel)]="rent" />
        </div>
        <div class="field">
          <label for="size">品牌规模</label>
          <input id="size" inputFilter numberOnly="true" [(ngModel)]="size" />
        </div>
      </div>
      <p class="note">{{ rent }} {{ size }}</p>
    </ion-content>
  `,
})
export default class InputsPage {
  /**
   * Both values start as empty text.
   */
  protected rent = '';
  protected size = '';
}
