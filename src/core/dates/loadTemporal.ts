import { importWithRetry } from '#src/core/registry/importWithRetry.ts';

/** For the start of the page: a browser without the platform's date types gets them before any other code runs. */
export async function loadTemporal() {
  if (!('Temporal' in globalThis)) await importWithRetry(() => import('temporal-polyfill/global'));
}
