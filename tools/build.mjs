// npm run build: the client for a real platform.
import { buildClient, installPackages, main } from './steps.mjs';

await main(async () => {
  await installPackages();
  console.log(`The client is in ${await buildClient('live')}`);
});
