// The sandbox in its own process, for `npm run dev`: it restarts when one of its files changes.
import { startSandbox } from '#sandbox/server.ts';

const [port, ...appOrigins] = process.argv.slice(2);
const { origin } = await startSandbox({ port: Number(port), appOrigins });
// The page has already been told this port, so another one won't do.
if (!origin.endsWith(`:${port}`)) throw new Error(`Port ${port} is taken.`);
