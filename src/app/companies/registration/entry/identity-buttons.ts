/*
 * Shows a button with a picture for each entry of `REGISTER_TYPE` and emits the tapped one; what
 * follows is up to the page around it.
 */
import { Component, output } from '@angular/core';
import { REGISTER_TYPE, type RegisterType } from '../../../shared/companies/company-constants';

/** The identities under which a company can register, each on a picture to tap. */
@Component({
  selector: 'app-identity-buttons',
  template: `
    @for (type of types; track type.id) {
      <button type="button" (click)="chosen.emit(type)">
        <img
          src="assets/identity/btn-choice-identity-{{ $index + 1 }}.png"
          width="702"
          height="190"
          [alt]="type.name"
        />
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap);
      padding: var(--gap) var(--edge) calc(var(--edge) + var(--ion-safe-area-bottom, 0px));
    }

    button {
      padding: 0;
    }

    img {
      width: 100%;
      height: auto;
      border-radius: var(--radius);
    }
  `,
})
export class IdentityButtons {
  /**
   * The place in this array picks the picture, the first entry taking the one that ends in 1.
   * Reordering the entries means renaming the pictures too.
   */
  protected readonly types = REGISTER_TYPE;
  readonly chosen = output<RegisterType>();
}
