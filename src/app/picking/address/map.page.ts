/*
 * Lets the user choose a region and type the rest of an address, and hands both to the page that
 * asked. An effect checks the given place against the region table and writes it into the form
 * with the given text; from then on the form holds the state. Submitting reads the form back and
 * answers with it, while clearing empties it and stays on the page.
 */
import { Component, effect, inject, input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { alertCircle } from 'ionicons/icons';
import { Pages } from '../../core/pages';
import { holdsInput } from '../../core/unsaved-input';
import { field, problemOf } from '../../shared/forms/field';
import { Forms } from '../../shared/forms/forms';
import { PageHeader } from '../../shared/page-header/page-header';
import { type Place, PlaceField } from '../../shared/regions/place-field';
import { regionsOf } from '../../shared/regions/region-table';

const nowhere: Place = { province: '', city: '', region: '' };
/** Nobody looks the place up on a map. */
const coordinate = JSON.stringify({ lng: '', lat: '' });

/**
 * The province alone decides, so a place without a city or region can pass.
 */
const isKnown = ({ province }: Place): boolean => regionsOf([province]).length > 0;

/** A place in the table of regions, and the rest of an address. */
@Component({
  selector: 'page-map',
  imports: [IonContent, IonIcon, PageHeader, PlaceField, Forms],
  template: `
    <app-page-header title="地址选择">
      <button type="button" slot="end" (click)="clearDate()">清空</button>
    </app-page-header>
    <ion-content>
      <form id="address" class="form" [formGroup]="form" (ngSubmit)="saveAddress()">
        <div class="field">
          <label>所在地区</label><app-place-field formControlName="place" /><ion-icon name="alert-circle" />
        </div>
        <div class="field">
          <textarea
            formControlName="address"
            rows="3"
            maxlength="50"
            aria-label="详细地址"
            placeholder="请填写详细地址，不多于50字！谢谢"
          ></textarea>
          <ion-icon name="alert-circle" />
        </div>
      </form>
    </ion-content>
    <div class="dock"><button class="button full" form="address">确定</button></div>
  `,
  styles: `
    textarea {
      padding-block: 0.24rem;
      line-height: 1.5;
      resize: none;
    }

    // Stands where something is missing.
    .field > ion-icon {
      color: var(--accent);
      font-size: 0.36rem;
    }

    .field:not(.to-mend) > ion-icon {
      display: none;
    }
  `,
})
export default class MapPage {
  readonly province = input<string>();
  readonly city = input<string>();
  readonly region = input<string>();
  readonly address = input<string>();

  private readonly pages = inject(Pages);
  protected readonly form = new FormGroup({
    place: field(nowhere, '', isKnown),
    address: field('', '', (address) => !!address.trim()),
  });

  constructor() {
    addIcons({ alertCircle });
    // Only the user's own edits make the form dirty; setValue, as the effect and the clearing use
    // it, does not.
    holdsInput(() => this.form.dirty);
    // Runs again when one of the four inputs changes, and then replaces what the form holds.
    // setValue needs a value for each control, hence the empty text for a missing address.
    effect(() => this.form.setValue({ place: this.givenPlace(), address: this.address() ?? '' }));
  }

  protected saveAddress(): void {
    if (problemOf(this.form) !== undefined) return;
    const { place, address } = this.form.getRawValue();
    // The place is spread, so the answer is flat: province, city, region, address and coordinate
    // side by side. The address goes out as typed; trimming serves only the check for blanks.
    this.pages.answer('/company-demand-publish/map-page', { ...place, address, coordinate });
  }

  protected clearDate(): void {
    this.form.setValue({ place: nowhere, address: '' });
  }

  /** As far as the table knows it: below an unknown name there is nothing. */
  private givenPlace(): Place {
    const place = { province: this.province() ?? '', city: this.city() ?? '', region: this.region() ?? '' };
    // The count decides how much is kept: 0 gives the empty place, 1 keeps province and city but
    // empties the region, 2 or more keeps all three. The region's own name isn't looked up here.
    const known = regionsOf([place.province, place.city]).length;
    if (!known) return nowhere;
    return known > 1 ? place : { ...place, region: '' };
  }
}
