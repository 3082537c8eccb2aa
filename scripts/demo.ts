import { startSandbox } from '#sandbox/server.ts';
import { serveApp } from './appServer.ts';

export const APP_PORT = 4300;
export const SANDBOX_PORT = 4301;

/** The built application over a sandbox of its own. */
export async function startDemo({ appPort = 0, sandboxPort = 0 } = {}) {
  const appOrigins = new Set<string>();
  const sandbox = await startSandbox({ port: sandboxPort, appOrigins }).catch(
    (error: NodeJS.ErrnoException) => {
      if (error.code === 'EADDRINUSE') return startSandbox({ appOrigins });
      throw error;
    },
  );
  const app = await serveApp({
    folder: 'dist',
    port: appPort,
    settings: (origin) => {
      appOrigins.add(origin);
      return { ...sandbox.settings, APP_URL: origin, DEBUG_MODE: true };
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
