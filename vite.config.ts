import { join } from 'node:path';
import react from '@vitejs/plugin-react';
import type { Plugin } from 'vite';
import { defineConfig } from 'vitest/config';

interface Graph {
  getModuleInfo: (id: string) => { importedIds: readonly string[] } | null;
}

const brought = new Map<string, Set<string>>();
/** The modules that a file of src/ brings along by itself. */
function broughtBy(file: string, graph: Graph): Set<string> {
  const known = brought.get(file);
  if (known) return known;
  const modules = new Set([join(import.meta.dirname, 'src', file)]);
  // A set that grows while it is walked is walked to its end.
  for (const id of modules) graph.getModuleInfo(id)?.importedIds.forEach((next) => modules.add(next));
  brought.set(file, modules);
  return modules;
}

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
          groups: [
            {
              // What every page needs comes in two files, and nothing of an area with it.
              debugName: 'start',
              name: (id, graph) => {
                if (broughtBy('entry.ts', graph).has(id)) return 'language';
                return broughtBy('main.tsx', graph).has(id) ? 'start' : null;
              },
              test: /[\\/]src[\\/](?!entry|main)/,
              priority: 1,
            },
            {
              name: 'shared',
              // Merged with other small files, the rarer fields would come with every form.
              test: /[\\/]src[\\/](?!design-system[\\/](calendar|slider|color-picker|phone-field)[\\/])/,
              minShareCount: 2,
              entriesAware: true,
              entriesAwareMergeThreshold: 30_000,
            },
          ],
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
