/*
 * Registers with the catalog a reader and a preview for forms due before visits, importing the
 * code of each only on demand.
 */
import { registerFormsBeforeVisits } from '#src/catalog/shared/formsBeforeVisits.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';

registerFormsBeforeVisits({
  read: async () =>
    (await importWithRetry(() => import('./readFormsBeforeVisits.ts'))).readFormsBeforeVisits(),
  Preview: loadableWithRetry(() => import('./FormPreviewById.tsx')),
});
