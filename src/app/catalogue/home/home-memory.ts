import type { AdApply } from '../../../api/advertise';
import type { HomeConfig } from '../../../api/product';
import { kept } from '../../core/own-storage';
import { readJson } from '../../shared/text/json';
import type { HomeTheme } from '../themes/theme-list';

const key = 'homeContent';

/** What the home tab showed this user last. It stands there at the next start until the platform has answered. */
export interface KeptHome {
  config: HomeConfig;
  topAdverts?: AdApply[];
  middleAdverts?: AdApply[];
  themes: HomeTheme[];
}

export const recallHome = (): KeptHome | undefined => readJson(kept.read(key));

export const rememberHome = (home: KeptHome): void => kept.write(key, JSON.stringify(home));
