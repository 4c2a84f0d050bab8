import { inject } from '@angular/core';
import type { InfoItem } from '../../../api/infomanage';
import { HttpUtil } from '../../core/http-util';
import { PagedList } from '../../shared/lists/paged-list';

/** What a list of publications is narrowed by: a kind, or a clothing line. */
export interface PublicationChoice {
  secondType?: number;
  threeType?: string;
}

export type PublicationsList = PagedList<InfoItem, PublicationChoice>;

/** Publications, ten at a time, for a field of a component. */
export function publicationsList(): PublicationsList {
  const http = inject(HttpUtil);
  return new PagedList(
    10,
    (pageNum, pageSize, { secondType, threeType }) =>
      secondType
        ? http.getData('infomanage/infomanage/infosearch', { secondType, pageNum, pageSize })
        : http.getData('infomanage/infomanage/showinfolist', {
            secondType: '',
            ...(threeType !== undefined && { threeType }),
            pageNum,
            pageSize,
          }),
    'short page',
    ({ infoId }) => infoId,
  );
}
