// npm run dev: the client is rebuilt on every change of it, and the local platform restarts on every change of its own.
import { spawn } from 'node:child_process';
import { installPackages, main, root, toolArgs } from './steps.mjs';

await main(async () => {
  await installPackages();
  const started = [
    toolArgs('ng', 'build', '--configuration', 'dev', '--watch'),
    toolArgs('tsx', 'watch', '--clear-screen=false', 'tools/serve.ts', 'dist/dev'),
  ].map((args) => spawn(process.execPath, args, { cwd: root, stdio: 'inherit' }));
  const stop = () => started.forEach((child) => child.kill());
  started.forEach((child) => child.on('exit', stop));
  process.on('SIGINT', stop).on('SIGTERM', stop);
});
