import { atHand } from '../../core/own-storage';

/** Notes that the home page may stay as it is after a visit to a publication. For others than this client's own pages. */
export const keepHomePage = (): void => atHand.write('isRefreshHomePage', 'false');
