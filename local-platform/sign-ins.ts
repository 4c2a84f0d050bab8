import type { Data } from './data';
import { demoPassword } from './data/users';

/** Who can sign in, as text for the terminal. */
export const signIns = ({ users }: Data) =>
  [
    `Sign in with one of these phones; the password of all is ${demoPassword}`,
    ...users
      .filter(({ about }) => about)
      .map(({ phone, userName, about }) => `  ${phone}  ${userName || '-'}: ${about}`),
  ].join('\n');
