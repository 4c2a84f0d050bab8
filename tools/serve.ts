// Starts the local platform with the built client in the given folder and says where to open it.
import { startPlatform } from '../local-platform/server';
import { signIns } from '../local-platform/sign-ins';

const port = Number(process.env['PORT'] || 8100);

startPlatform({ port, clientFolder: process.argv[2] }).then(
  ({ url, data }) => console.log(`\n${signIns(data)}\n\nOpen ${url}\n`),
  (error: NodeJS.ErrnoException) => {
    const busy = error.code === 'EADDRINUSE';
    console.error(busy ? `Port ${port} is busy: choose another one, such as PORT=${port + 1} npm start.` : error);
    process.exit(1);
  },
);
