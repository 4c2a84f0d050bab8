import { joined } from '../api';
import { accountCalls } from './account';
import { catalogueCalls } from './catalogue';
import { chatCalls } from './chat';
import { commonCalls } from './common';
import { fileCalls } from './files';
import { messageCalls } from './messages';
import { sessionCalls } from './session';

/** Every call that the platform answers. A new family of calls is a file of its own, and a line here. */
export const allCalls = joined(
  sessionCalls,
  accountCalls,
  catalogueCalls,
  commonCalls,
  fileCalls,
  messageCalls,
  chatCalls,
);
