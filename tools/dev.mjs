// npm run dev: the client is rebuilt on every change of it, and the local platform restarts on every change of its own.
// Journeys and screens take this build meanwhile: a second after a change they can begin.
import { spawn } from 'node:child_process';
import { rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { claim, clientState, Failure, failureOf, installPackages, main, release, root, toolArgs } from './steps.mjs';

const stamp = join(root, 'dist/showcase.stamp');

await main(async () => {
  await installPackages();
  if (!claim('showcase')) throw new Failure('Another process builds the client at the moment.');
  const start = (/** @type {string[]} */ args, /** @type {'pipe' | 'inherit'} */ output) => {
    const child = spawn(process.execPath, args, { cwd: root, stdio: ['inherit', output, output] });
    return child.on('exit', stop);
  };
  /** @type {import('node:child_process').ChildProcess[]} */
  const started = [];
  function stop() {
    release('showcase');
    started.forEach((child) => child.kill());
  }
  process.on('SIGINT', stop).on('SIGTERM', stop);

  let state = '';
  const build = start(toolArgs('ng', 'build', '--configuration', 'showcase', '--source-map', '--watch'), 'pipe');
  started.push(build);
  build.stderr?.on('data', (/** @type {Buffer} */ text) => {
    // `.browserslistrc` names older phones than the framework answers for: the journeys see to them.
    if (!text.includes('Unsupported browsers')) process.stderr.write(text);
  });
  build.stdout?.on('data', (/** @type {Buffer} */ text) => {
    // Of its many lines these tell what happens: "❯ Building...", "❯ Changes detected. Rebuilding...".
    if (text.includes('❯')) {
      state = clientState();
      rmSync(stamp, { force: true });
    } else if (text.includes('generation complete')) {
      writeFileSync(stamp, state);
      console.log(`${new Date().toLocaleTimeString()} The client is built.`);
      if (started.length === 1) {
        started.push(
          start(toolArgs('tsx', 'watch', '--clear-screen=false', 'tools/serve.ts', 'dist/showcase'), 'inherit'),
        );
      }
    } else if (text.includes('generation failed')) {
      writeFileSync(stamp, failureOf(state));
    }
  });
});
