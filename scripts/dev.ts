import { spawn } from 'node:child_process';
import { createServer, type Plugin } from 'vite';
import { settingsFor } from '#sandbox/settings.ts';
import { runNode } from './build.ts';
import { APP_PORT, SANDBOX_PORT } from './demo.ts';
import { fillPage } from './page.ts';

async function writeDocuments() {
  const { code, output } = await runNode('scripts/graphql.ts');
  if (code) console.error(output);
}

let address = '';
const settings = settingsFor(`http://127.0.0.1:${SANDBOX_PORT}`);

const page: Plugin = {
  name: 'page-settings',
  transformIndexHtml: {
    order: 'post',
    handler: (html) => fillPage(html, { ...settings, APP_URL: address, DEBUG_MODE: true }),
  },
  configureServer(server) {
    server.watcher.on('all', (_, file) => {
      if (file.endsWith('.graphql')) void writeDocuments();
    });
  },
};

await writeDocuments();
const server = await createServer({ plugins: [page], server: { port: APP_PORT } });
await server.listen();
address = server.resolvedUrls?.local[0]?.replace(/\/$/, '') ?? '';

const watched = ['--watch', '--watch-path=sandbox', '--watch-preserve-output'];
const sandbox = spawn(process.execPath, [...watched, 'scripts/sandbox.ts', String(SANDBOX_PORT), address], {
  stdio: 'inherit',
});
process.on('exit', () => sandbox.kill());
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => process.exit(0));

console.log(`\n  Quorvel with live reload: ${address}\n`);
