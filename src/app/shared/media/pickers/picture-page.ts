import { Directive, inject, input, viewChild } from '@angular/core';
import { BelongType } from '../../../core/constants';
import { Pages } from '../../../core/pages';
import { holdsInput } from '../../../core/unsaved-input';
import type { PicturePicker } from './picture-picker';

/** A page that gets a company's pictures for another one. Its picker is called `#picker`. */
@Directive()
export abstract class PicturePage {
  readonly companyId = input<string>();
  readonly companyType = input<string>();

  protected readonly pages = inject(Pages);
  protected readonly picker = viewChild.required<PicturePicker>('picker');

  constructor() {
    holdsInput(() => this.picker().isChanged);
  }

  /** The stored paths of all pictures. Nothing when one didn't arrive: the user knows, and can try again. */
  protected upload(): Promise<string[] | undefined> {
    return this.picker().uploadFileMultipleFormData({
      companyId: this.companyId(),
      companyType: this.companyType(),
      belongType: BelongType.Company,
    });
  }
}
