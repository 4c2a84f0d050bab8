import { APP_VERSION } from '../core/constants';
import type { ServerConstants } from '../core/server-constants';
import { isIOS } from '../phone/system';

/** Whether earnings by other people may show: not while Apple's store looks at this very version. */
export async function isMarketingShown(constants: ServerConstants): Promise<boolean> {
  const review = await constants.json<{ appVersion?: string }>('MARKETING_HIDE_IOS_VERSION_REVIEW');
  return !!review && (!isIOS() || review.appVersion !== APP_VERSION);
}
