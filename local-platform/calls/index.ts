import type { CallTable } from '../api';
import { fileCalls } from './files';
import { sessionCalls } from './session';

/** Every call that the platform answers. A new family of calls is a file of its own, and a line here. */
export const allCalls: CallTable = {
  ...sessionCalls,
  ...fileCalls,
};
