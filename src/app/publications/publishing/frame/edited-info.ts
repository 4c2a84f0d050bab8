import { inject, type Signal } from '@angular/core';
import type { InfoItem } from '../../../../api/infomanage';
import { HttpUtil } from '../../../core/http-util';
import { Edited } from './edited';

/** The publication that a form writes. */
export class EditedInfo extends Edited<InfoItem> {
  /** Empty until the platform knows the publication. */
  readonly infoId = this.id;

  constructor(given: Signal<string | undefined>, fill: (info: InfoItem) => void) {
    const http = inject(HttpUtil);
    super(given, (infoId) => http.getData('infomanage/infomanage/querymyinfodetails', { infoId }), fill);
  }
}
