import { startPlatform } from './server';
import { demoPassword } from './data/users';

// Runs the platform by itself: `npx tsx local-platform/main.ts [folder of the built client]`, on PORT or 8100.
const { url, data } = await startPlatform({
  port: Number(process.env['PORT'] ?? 8100),
  clientFolder: process.argv[2] ?? 'dist/browser',
});
console.log(`${url}\n\nPassword of everybody: ${demoPassword}`);
for (const { phone, userName, about } of data.users) console.log(`  ${phone}  ${userName}  ${about}`);
