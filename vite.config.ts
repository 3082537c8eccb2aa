import { join } from 'node:path';
import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';
import { planChunks, type Graph } from './scripts/chunks.ts';
import { firstFiles } from './scripts/firstFiles.ts';
import { textsWithCode } from './scripts/texts/textsWithCode.ts';

const source = (file: string) => join(import.meta.dirname, 'src', file);
const ROOTS = {
  entry: source('entry.ts'),
  start: source('start.tsx'),
  main: source('main.tsx'),
  inFrame: [source('communication/unread-badge/QuorvelConnectButton.tsx')],
  home: [source('calendar/page/CalendarPage.tsx'), source('calendar/data/readFirstDays.ts')],
  door: [source('accounts/users/SignInPage.tsx'), source('shell/consent/ConsentBanner.tsx')],
  often: [
    source('design-system/overlay/ScrollLock.tsx'),
    source('engagement/inbox/Inbox.tsx'),
    source('engagement/companions/Companions.tsx'),
    source('appointments/view-drawer/ViewAppointmentDrawer.tsx'),
    source('appointments/edit-drawer/NewAppointmentDrawer.tsx'),
    source('checkout/new-sale/CheckoutPackageRoot.tsx'),
    source('clients/drawer/CustomerDrawer.tsx'),
    source('clients/list/ClientsRoot.tsx'),
    source('checkout/sales-area/SalesRoot.tsx'),
    source('catalog/frame/CatalogRoot.tsx'),
    source('settings/hub/SettingsModuleRoot.tsx'),
  ],
};
let plan: Map<string, string> | undefined;
const chunkOf = (id: string, graph: Graph) => (plan ??= planChunks(graph, ROOTS)).get(id) ?? null;

/** An area's first page is on its way while the main code is still being loaded. */
const NEEDS = {
  '^/users/sign-in$': [source('accounts/users/SignInPage.tsx')],
  '^/(calendar|$)': [ROOTS.main, ...ROOTS.home],
  '^/clients': [ROOTS.main, source('clients/list/ClientsRoot.tsx')],
  '^/sales': [ROOTS.main, source('checkout/sales-area/SalesRoot.tsx')],
  '^/catalogue': [ROOTS.main, source('catalog/frame/CatalogRoot.tsx')],
  '^/setup': [ROOTS.main, source('settings/hub/SettingsModuleRoot.tsx')],
};

/** The calendar's measurement has a page of its own, whose code arrives as the product's does. */
const MEASURED = join(import.meta.dirname, 'bench/calendarRig.tsx');

export default defineConfig({
  plugins: [
    react(),
    firstFiles(ROOTS.start, NEEDS, [ROOTS.start, ROOTS.main, ...ROOTS.home, ...ROOTS.often, MEASURED]),
    textsWithCode([ROOTS.entry, ROOTS.start, ...ROOTS.door], NEEDS),
  ],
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
        codeSplitting: {
          includeDependenciesRecursively: false,
          groups: [{ debugName: 'planned', name: chunkOf }],
        },
      },
    },
  },
  test: {
    pool: 'vmThreads',
    // A shared machine stops for many seconds now and then.
    testTimeout: 180_000,
    hookTimeout: 180_000,
    setupFiles: ['scripts/unitSetup.ts'],
    // Making a document costs more than most rules take to test: other files ask for one in their first line.
    projects: [
      { extends: true, test: { name: 'screens', include: ['src/**/*.test.tsx'], environment: 'jsdom' } },
      { extends: true, test: { name: 'rules', include: ['{src,sandbox,scripts}/**/*.test.ts'] } },
    ],
  },
});
