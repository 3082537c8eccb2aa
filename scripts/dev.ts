/*
 * Serves the application with live reload against a sandbox that runs as a child process. Both
 * ports are chosen first, because the page settings need the sandbox's address and the sandbox is
 * given the application's. Typed GraphQL modules are written before Vite starts, then again
 * whenever a watched `.graphql` file changes.
 */
import { spawn } from 'node:child_process';
import { createServer, type Plugin } from 'vite';
import { settingsFor } from '#sandbox/settings.ts';
import { freePort } from './appServer.ts';
import { APP_PORT, SANDBOX_PORT, tellOpen } from './demo.ts';
import { fillPage } from './page.ts';
import { endOnSignal, runNode } from './programs.ts';

/**
 * `graphql.ts` exits with code 1 on an invalid document. Run through `runNode`, that only prints
 * its output here, and the server goes on.
 */
async function writeDocuments() {
  const { code, output } = await runNode('scripts/graphql.ts');
  if (code) console.error(output);
}

endOnSignal(0);
const [port, sandboxPort] = [await freePort(APP_PORT), await freePort(SANDBOX_PORT)];
const origin = `http://127.0.0.1:${port}`;
const sandboxOrigin = `http://127.0.0.1:${sandboxPort}`;
const settings = { ...settingsFor(sandboxOrigin), APP_URL: origin, HAS_DEVELOPER_MENU: true };

const page: Plugin = {
  name: 'page-settings',
  transformIndexHtml: { order: 'post', handler: (html) => fillPage(html, settings) },
  configureServer(server) {
    server.watcher.on('all', (_, file) => {
      if (file.endsWith('.graphql')) void writeDocuments();
    });
  },
};

await writeDocuments();
const server = await createServer({ plugins: [page], server: { port, strictPort: true } });
await server.listen();

const watched = ['--watch', '--watch-path=sandbox', '--watch-preserve-output'];
const sandbox = spawn(process.execPath, [...watched, 'scripts/sandbox.ts', String(sandboxPort), origin], {
  stdio: 'inherit',
});
process.on('exit', () => sandbox.kill());

tellOpen('Quorvel with live reload', { origin, sandboxOrigin });
