import { createUsers } from './users';

/** The whole market, fresh for every platform that starts. Tests read and change it directly. */
export const createData = () => ({
  users: createUsers(),
  /** Uploaded files, by their key in the object store. */
  files: new Map<string, { type: string; body: Buffer }>(),
  /** The codes that went out by SMS, newest last. */
  smsCodes: [] as { phone: string; aim: number; code: string }[],
  /** Wrong passwords in a row, by phone. */
  wrongPasswords: new Map<string, number>(),
  /** The device, as tokens name it, on which each user signed in last: that ends the session on any other. */
  terminals: new Map<string, string>(),
});

export type Data = ReturnType<typeof createData>;
