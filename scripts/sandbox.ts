// The sandbox in its own process: for `npm run dev`, where it restarts when one of its files changes, and for a page that
// somebody serves on their own.
import { startSandbox } from '#sandbox/server.ts';

const [port, ...appOrigins] = process.argv.slice(2);
const { origin } = await startSandbox({ port: Number(port), appOrigins });
// The page has already been told this port, so another one won't do.
if (!origin.endsWith(`:${port}`)) throw new Error(`Port ${port} is taken.`);
console.log(`  The sandbox is open: ${origin}/__sandbox/`);
