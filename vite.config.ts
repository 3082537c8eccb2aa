import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  plugins: [react()],
  server: { host: '127.0.0.1' },
  build: {
    target: 'es2023',
    // With older browsers in mind the build would turn :dir() into a list of languages.
    cssTarget: ['chrome123', 'firefox121', 'safari17.5'],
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
              name: 'shared',
              test: /[\\/]src[\\/]/,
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
    environment: 'jsdom',
    pool: 'vmThreads',
    setupFiles: ['scripts/unitSetup.ts'],
    include: ['{src,sandbox,scripts}/**/*.test.{ts,tsx}'],
  },
});
