// npm run build: the client for a real platform.
import { buildClient, installPackages, main } from './steps.mjs';

await main(async () => {
  await installPackages();
  const folder = await buildClient('live');
  const { register } = await import('tsx/esm/api');
  // Registering comes first, since the settings are TypeScript and Node needs this hook to load
  // them in the import below.
  register();
  const { settings } = await import('../src/settings/live.ts');
  // Lists without entries count too, while 0, false and null pass.
  const empty = Object.entries(settings).filter(([, value]) => value === '' || (Array.isArray(value) && !value.length));
  if (empty.length) {
    console.log(`Still empty in src/settings/live.ts: ${empty.map(([name]) => name).join(', ')}.`);
  }
  console.log(`The client is in ${folder}`);
});
