import type { InfoItem } from '../../../../api/infomanage';
import { shortPlace } from '../../../shared/publications/short-place';
import { companyTypeLabel } from '../../../shared/text/labels';
import { partsOf } from '../../../shared/text/words';

/** What a row shows above, beside and below its title. */
export interface InfoRowView {
  /** Missing for what the platform publishes itself. */
  company?: { name: string; type: string; place: string; isRetailer: boolean };
  /** Stands beside the title. */
  picture?: string;
  /** Stands below the title, over the whole width. */
  banner?: string;
  /** Three side by side. */
  pictures: string[];
}

const TYPES_WITH_LABEL = [1, 2, 3, 4, 9];

export function infoRowView(info: InfoItem): InfoRowView {
  const pictures = partsOf(info.infoPicture);
  const banner = info.infoBanner || undefined;
  const isCompanys = (!info.userType || Number(info.userType) === 1) && Number(info.infoType) !== 3;
  const companyType = Number(info.companyType);
  return {
    company: isCompanys
      ? {
          name: info.companyName ?? '',
          type: TYPES_WITH_LABEL.includes(companyType) ? companyTypeLabel(companyType) : '',
          place: shortPlace(info),
          isRetailer: companyType === 3,
        }
      : undefined,
    picture: !banner && pictures.length < 3 ? pictures[0] : undefined,
    banner,
    pictures: !banner && pictures.length > 2 ? pictures.slice(0, 3) : [],
  };
}
