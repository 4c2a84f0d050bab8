/*
 * Lets the user choose a way of charging, with a price where the chosen way is charged, and hands
 * the choice back to the page that asked. Inputs flow into the form through an effect, the
 * template edits the form, and save checks it and answers through Pages. The page serves two
 * questions: a programChargeType input switches the choice from an album to a program, while the
 * form keeps controls for both.
 */
import { Component, effect, inject, input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import type { Code } from '../../../../api/call';
import { ChargeType, ProgramCharge } from '../../../../api/classroom';
import { Dialogs } from '../../../core/dialogs';
import { Pages } from '../../../core/pages';
import { holdsInput } from '../../../core/unsaved-input';
import { field } from '../../../shared/forms/field';
import { Forms } from '../../../shared/forms/forms';
import { OptionField } from '../../../shared/forms/option-field';
import { PageHeader } from '../../../shared/page-header/page-header';
import { reader } from '../../../shared/text/labels';
import { isCharged } from '../codes';
import { chargeTexts, lacksPrice, programChargeTexts, WRONG_PRICE } from './charges';

/**
 * Object keys are strings, so they are turned back into numbers to serve as options. Integer keys
 * come out in ascending order however the texts are written: { 2: 'b', 1: 'a' } gives [1, 2].
 */
const codesOf = (texts: Record<number, string>): number[] => Object.keys(texts).map(Number);

/** How people enrol in an album and what it costs, or whether one of its programs is free. */
@Component({
  selector: 'app-enroll-charge',
  imports: [IonContent, OptionField, PageHeader, Forms],
  template: `
    <app-page-header title="报名与收费" backTo="/tabs/my" />
    <ion-content>
      <div class="form" [formGroup]="form">
        <div class="field">
          <label for="charge">方式</label>
          @if (programChargeType()) {
            <app-option-field
              fieldId="charge"
              formControlName="programChargeType"
              [options]="programCharges"
              [labelOf]="programChargeText"
            />
          } @else {
            <app-option-field
              fieldId="charge"
              formControlName="chargeType"
              [options]="charges"
              [labelOf]="chargeText"
            />
          }
        </div>
        @if (isCharged(form.value.chargeType)) {
          <div class="field">
            <label for="price">价格</label>
            <input
              id="price"
              inputFilter
              money="true"
              inputmode="decimal"
              maxlength="12"
              placeholder="请输入"
              formControlName="chargeAmount"
            />
          </div>
        }
      </div>
    </ion-content>
    <div class="dock">
      <button type="button" class="button full" (click)="save()">保存</button>
    </div>
  `,
  styles: `
    .form {
      --label: 1.2rem;
    }
  `,
})
export default class EnrollChargePage {
  readonly chargeType = input<string>();
  readonly chargeAmount = input<string>();
  /** Asks for a program in place of an album. */
  readonly programChargeType = input<string>();

  private readonly dialogs = inject(Dialogs);
  private readonly pages = inject(Pages);

  protected readonly charges = codesOf(chargeTexts);
  protected readonly chargeText = reader(chargeTexts, chargeTexts[ChargeType.FREE]);
  protected readonly programCharges = codesOf(programChargeTexts);
  protected readonly programChargeText = reader(programChargeTexts, programChargeTexts[ProgramCharge.PAID]);
  protected readonly isCharged = isCharged;

  /**
   * Carries all three values in either mode. The template offers one of the two choices at a time,
   * and the other goes back as it came in.
   */
  protected readonly form = new FormGroup({
    chargeType: field<Code>(''),
    chargeAmount: field<Code>(''),
    programChargeType: field<Code>(''),
  });

  constructor() {
    // The form turns dirty through what the user enters. The setValue below leaves the controls
    // pristine, so values handed in by the caller don't count as input.
    holdsInput(() => this.form.dirty);
    // A missing input becomes an empty string because setValue throws on an undefined value. The
    // effect runs again when an input changes, and then overwrites what the form holds.
    effect(() =>
      this.form.setValue({
        chargeType: this.chargeType() ?? '',
        chargeAmount: this.chargeAmount() ?? '',
        programChargeType: this.programChargeType() ?? '',
      }),
    );
  }

  protected save(): void {
    const { chargeType, chargeAmount, programChargeType } = this.form.getRawValue();
    // A failed check ends here with a message: the page stays open and nothing is answered.
    if (lacksPrice(chargeType, chargeAmount)) return void this.dialogs.showToast(WRONG_PRICE);
    // Empty fields go back as undefined. For an album, programChargeType is '' and so is left
    // undefined; the album form in turn reads a missing way as '' and a missing price as 0.
    this.pages.answer('/company-demand-publish/fashion-classroom-publish-module/enroll-charge', {
      chargeType: chargeType || undefined,
      chargeAmount: chargeAmount || undefined,
      programChargeType: programChargeType || undefined,
    });
  }
}
