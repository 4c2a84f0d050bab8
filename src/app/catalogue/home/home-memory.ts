import type { AdApply } from '../../../api/advertise';
import type { HomeConfig } from '../../../api/product';
import type { HomeTheme } from '../themes/theme-list';

const key = 'homeContent';

/** What the home tab showed last. It stands there at the next start until the platform has answered. */
export interface KeptHome {
  /** Prices are made for their viewer. */
  viewer: string;
  config: HomeConfig;
  topAdverts?: AdApply[];
  middleAdverts?: AdApply[];
  themes: HomeTheme[];
}

export function recallHome(viewer: string): KeptHome | undefined {
  try {
    const kept: KeptHome | null = JSON.parse(localStorage.getItem(key) ?? 'null');
    return kept?.viewer === viewer ? kept : undefined;
  } catch {
    return undefined;
  }
}

export function rememberHome(home: KeptHome): void {
  try {
    localStorage.setItem(key, JSON.stringify(home));
  } catch {
    // No room left: the next start shows nothing until the platform has answered.
  }
}
