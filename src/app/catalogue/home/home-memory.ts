import type { AdApply } from '../../../api/advertise';
import type { HomeConfig } from '../../../api/product';
import type { HomeTheme } from '../themes/theme-list';

const key = 'homeContent';

/** What the home tab showed last. It stands there at the next start until the platform has answered. */
export interface HomeContent {
  /** Prices are made for their viewer. */
  userId?: string;
  config: HomeConfig;
  topAdverts?: AdApply[];
  middleAdverts?: AdApply[];
  themes: HomeTheme[];
}

export function recallHome(userId: string | undefined): HomeContent | undefined {
  try {
    const content: HomeContent | null = JSON.parse(localStorage.getItem(key) ?? 'null');
    return content && content.userId === userId ? content : undefined;
  } catch {
    return undefined;
  }
}

export function rememberHome(content: HomeContent) {
  try {
    localStorage.setItem(key, JSON.stringify(content));
  } catch {
    // No room left: the next start shows nothing until the platform has answered.
  }
}
