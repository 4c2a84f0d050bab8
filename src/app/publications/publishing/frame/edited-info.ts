import { computed, inject, type Signal } from '@angular/core';
import { type InfoItem, InfoState, InfoType } from '../../../../api/infomanage';
import type { ActivityForm, DemandForm } from '../../../../api/publishing';
import { type ApiResult, failed } from '../../../core/api-result';
import { HttpUtil } from '../../../core/http-util';
import { isSavedAgain } from '../../lost-answers';
import { isPublished } from '../../published';
import { Edited } from './edited';

const { DRAFT } = InfoState;

/** Why a form leaves what the other one writes as it is: it would save over what it doesn't show. */
const otherForm = {
  [InfoType.ACTIVITY]: '该信息是资讯，请在“我的发布”中编辑',
  [InfoType.DEMAND]: '该信息是需求，请在“我的发布”中编辑',
};

/** The publication that a form writes. */
export class EditedInfo extends Edited<InfoItem> {
  private readonly http = inject(HttpUtil);
  /** Empty until the platform knows the publication. */
  readonly infoId = this.id;
  private readonly state = computed(() => Number(this.latest()?.infoState ?? DRAFT));
  readonly isDraft = computed(() => this.state() === DRAFT);
  readonly isPublished = computed(() => isPublished(this.latest()));

  /** `other` is what this form doesn't write. */
  constructor(
    given: Signal<string | undefined>,
    other: keyof typeof otherForm,
    fill: (info: InfoItem) => void,
    missing?: string,
  ) {
    const http = inject(HttpUtil);
    const ask = async (infoId: string): Promise<ApiResult<InfoItem>> => {
      const reply = await http.getData('infomanage/infomanage/querymyinfodetails', { infoId });
      const isOther = reply.success && Number(reply.data.infoType) === other;
      return isOther ? failed({ errorMessage: otherForm[other] }) : reply;
    };
    super(given, ask, fill, missing);
  }

  /** Saves it as a draft, or hands it to the platform's reviewers: once, also where the answer is lost. */
  async send(call: 'savedraft' | 'savecheck', form: ActivityForm | DemandForm): Promise<ApiResult<unknown>> {
    const path = `infomanage/infomanage/${call}` as const;
    const latest = { userId: this.http.viewer(), pageNum: 1, pageSize: 20 };
    const save = this.saving({
      keys: { id: 'infoId', name: 'infoName', state: 'infoState' },
      says: [call, form],
      isCheck: call === 'savecheck',
      latest: () => this.http.getData('infomanage/infomanage/querymyinfolist', latest),
      again: (infoId) => this.http.doOnce(path, { ...form, infoId }, isSavedAgain),
    });
    const reply = await this.http.doOnce(path, form, save);
    if (reply.success) this.becomes(reply.data.infoId, call === 'savecheck');
    return reply;
  }

  /** Changes what everybody can read already. */
  change(form: ActivityForm | DemandForm): Promise<ApiResult<unknown>> {
    return this.http.getData('infomanage/infomanage/updatecheckedinfo', form);
  }
}
