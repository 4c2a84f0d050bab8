import { computed, inject, type Signal } from '@angular/core';
import type { InfoItem } from '../../../../api/infomanage';
import { HttpUtil } from '../../../core/http-util';
import { isPublished } from '../../published';
import { Edited } from './edited';

const DRAFT = 1;

/** The publication that a form writes. */
export class EditedInfo extends Edited<InfoItem> {
  /** Empty until the platform knows the publication. */
  readonly infoId = this.id;
  private readonly state = computed(() => Number(this.stored.value()?.infoState ?? DRAFT));
  readonly isDraft = computed(() => this.state() === DRAFT);
  readonly isPublished = computed(() => isPublished(this.stored.value()));

  constructor(given: Signal<string | undefined>, fill: (info: InfoItem) => void) {
    const http = inject(HttpUtil);
    super(given, (infoId) => http.getData('infomanage/infomanage/querymyinfodetails', { infoId }), fill);
  }
}
