import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { startSandbox } from '#sandbox/server.ts';
import { serveApp } from './appServer.ts';

export const APP_PORT = 4300;
export const SANDBOX_PORT = 4301;

interface OpenApp {
  origin: string;
  sandboxOrigin: string;
}

interface DemoOptions {
  appPort?: number;
  sandboxPort?: number;
  isPacked?: boolean;
  isLost?: (path: string) => boolean;
  /** Whether what people enter is saved to disk. If it isn't, every window says so. */
  isKept?: boolean;
}

/** The built application over a sandbox of its own. A taken port is replaced by a free one. */
export async function startDemo({
  appPort = 0,
  sandboxPort = 0,
  isPacked = true,
  isLost,
  isKept = true,
}: DemoOptions = {}) {
  const appOrigins = new Set<string>();
  const sandbox = await startSandbox({ port: sandboxPort, appOrigins });
  const app = await serveApp({
    folder: 'dist',
    port: appPort,
    isPacked,
    isLost,
    settings: (origin) => {
      appOrigins.add(origin);
      return { ...sandbox.settings, APP_URL: origin, KEEPS_NOTHING: !isKept };
    },
  });
  return {
    origin: app.origin,
    sandboxOrigin: sandbox.origin,
    async close() {
      app.close();
      await sandbox.close();
    },
  };
}

const OPEN = '.cache/open.json';

/** Says where the application is, to the person and to the other commands in this folder. */
export function tellOpen(text: string, { origin, sandboxOrigin }: OpenApp) {
  mkdirSync('.cache', { recursive: true });
  writeFileSync(OPEN, JSON.stringify({ origin, sandboxOrigin }));
  process.on('exit', () => rmSync(OPEN, { force: true }));

  console.log(`\n  ${text}: ${origin}\n`);
  if (!sandboxOrigin.endsWith(`:${SANDBOX_PORT}`))
    console.log(`  Port ${SANDBOX_PORT} is taken, so the sandbox's page is ${sandboxOrigin}/__sandbox/\n`);
}

/** What `npm start` or `npm run dev` has open in this folder. */
export async function findOpen(): Promise<OpenApp | undefined> {
  try {
    const app = JSON.parse(readFileSync(OPEN, 'utf8')) as OpenApp;
    const answers = await Promise.all([fetch(app.origin), fetch(`${app.sandboxOrigin}/__sandbox/clock`)]);
    return answers.every(({ ok }) => ok) ? app : undefined;
  } catch {
    return undefined;
  }
}
