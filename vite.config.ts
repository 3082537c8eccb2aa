import { join } from 'node:path';
import react from '@vitejs/plugin-react';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';
import { planChunks, type Graph } from './scripts/chunks.ts';

const source = (file: string) => join(import.meta.dirname, 'src', file);
const ROOTS = {
  entry: source('entry.ts'),
  main: source('main.tsx'),
  frame: source('shell/start/SignedInFrame.tsx'),
  door: [source('accounts/users/SignInPage.tsx'), source('shell/consent/ConsentBanner.tsx')],
};
let plan: Map<string, string> | undefined;
const chunkOf = (id: string, graph: Graph) => (plan ??= planChunks(graph, ROOTS)).get(id) ?? null;

/** The main code is on its way while the language's texts are still being loaded. */
const preloadStart: Plugin = {
  name: 'preload-start',
  transformIndexHtml: {
    order: 'post',
    handler: (_, { bundle = {} }) =>
      Object.values(bundle)
        .filter((chunk) => chunk.type === 'chunk' && chunk.name === 'start')
        .map(({ fileName }) => ({
          tag: 'link',
          attrs: { rel: 'modulepreload', crossorigin: true, href: `/${fileName}` },
        })),
  },
};

export default defineConfig({
  plugins: [react(), preloadStart],
  server: { host: '127.0.0.1' },
  build: {
    target: 'es2023',
    // With older browsers in mind the build would turn :dir() into a list of languages.
    cssTarget: ['chrome123', 'firefox121', 'safari17.5'],
    // A style sheet that once failed to arrive with its view is never asked for again. All of them are small.
    cssCodeSplit: false,
    manifest: true,
    reportCompressedSize: false,
    chunkSizeWarningLimit: 2000,
    rolldownOptions: {
      output: {
        // Merged chunks may import each other in a ring; their modules still run in the order of the imports.
        strictExecutionOrder: true,
        codeSplitting: {
          includeDependenciesRecursively: false,
          groups: [{ debugName: 'planned', name: chunkOf }],
        },
      },
    },
  },
  test: {
    pool: 'vmThreads',
    setupFiles: ['scripts/unitSetup.ts'],
    // Making a document costs more than most rules take to test: other files ask for one in their first line.
    projects: [
      { extends: true, test: { name: 'screens', include: ['src/**/*.test.tsx'], environment: 'jsdom' } },
      { extends: true, test: { name: 'rules', include: ['{src,sandbox,scripts}/**/*.test.ts'] } },
    ],
  },
});
