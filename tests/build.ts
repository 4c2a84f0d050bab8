import { existsSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { buildClient, Failure, installPackages, root } from '../tools/steps.mjs';

export type Edition = 'local' | 'showcase';

/**
 * `npm test` takes the client as it is shipped. After a change a single journey is back sooner in the edition
 * "showcase": that isn't optimised, and has the pieces that many screens share on pages of their own.
 */
export const edition: Edition = process.env['EDITION'] === 'local' ? 'local' : 'showcase';

/** Is there once the client is built for the run that this process id leads. */
const mark = (runner: number) => join(root, `dist/built-for-${runner}`);

/** Has the client built while the browsers start. */
export default async () => {
  await installPackages();
  rmSync(mark(process.pid), { force: true });
  Promise.all([...new Set<Edition>([edition, 'showcase'])].map(buildClient)).then(
    () => writeFileSync(mark(process.pid), ''),
    (error) => {
      console.error(error instanceof Failure ? error.message : error);
      process.exit(1);
    },
  );
  return () => rmSync(mark(process.pid), { force: true });
};

/** Waits for that in a process that runs tests. */
export async function built(): Promise<void> {
  while (!existsSync(mark(process.ppid))) await wait(100);
}
