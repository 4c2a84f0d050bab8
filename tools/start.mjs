// npm start: the client and the local platform, ready to open.
import { buildClient, installPackages, main } from './steps.mjs';

await main(async () => {
  await installPackages();
  process.argv[2] = await buildClient('local');
  const { register } = await import('tsx/esm/api');
  register();
  await import('./serve.ts');
});
