import { inject, Injectable } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { HttpUtil } from '../../core/http-util';
import { isLocalFile } from '../../phone/local-address';
import { ImgService } from '../media/img.service';
import { targetFor, type UploadMeta } from '../media/upload-rules';
import { likewise, severalOf } from './form-part';

/** Brings the pictures and films of a form into the store. */
@Injectable({ providedIn: 'root' })
export class FormUploads {
  private readonly http = inject(HttpUtil);
  private readonly images = inject(ImgService);

  /**
   * Uploads what still lies on this phone, for a page that is about to send its form: afterwards the form holds nothing
   * but stored paths. False when something didn't arrive. The user has been told then, and the next call sends it again.
   */
  async store(form: AbstractControl, target?: Partial<UploadMeta>): Promise<boolean> {
    const fields = fieldsOf(form).filter(({ value }) => severalOf(value).some(isLocalFile));
    const files = fields.flatMap(({ value }) => severalOf(value)).filter(isLocalFile);
    if (!files.length) return true;
    const meta = targetFor(this.http.getUserAccess(), target);
    const keys = await this.images.uploadFileMultipleFormData(files, meta);
    const stored = (path: string) => keys[files.indexOf(path)] || path;
    for (const field of fields) field.setValue(likewise(field.value, severalOf(field.value).map(stored)));
    // The user may have picked another one meanwhile.
    return keys.every(Boolean) && this.store(form, target);
  }
}

/** The single fields of a form, those of its groups and lists included. */
function fieldsOf(control: AbstractControl): AbstractControl[] {
  return 'controls' in control ? Object.values(control.controls as object).flatMap(fieldsOf) : [control];
}
