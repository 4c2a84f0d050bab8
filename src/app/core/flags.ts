import type { Flag } from '../../api/call';

/** Whether a flag is on, in whichever form a service sends it. */
export const isSet = (flag: Flag | null | undefined): boolean => ['true', '1', 'Y'].includes(String(flag));
