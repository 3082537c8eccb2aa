// The sandbox in a process of its own, for `npm run dev`: it starts anew when one of its files changes.
import { startSandbox } from '#sandbox/server.ts';

const [port, ...appOrigins] = process.argv.slice(2);
await startSandbox({ port: Number(port), appOrigins });
