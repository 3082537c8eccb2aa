import type { PackageEditorProps } from '#src/catalog/packages/PackageEditor.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { PACKAGE_MODAL_KEY } from './packageModalModes.ts';

/**
 * Open it with `PackageTemplateModal.navigateTo(['add-custom', 'new', 'none'])`: the mode, the template, and the
 * template that it is based on.
 */
export const PackageTemplateModal = createModalRoute<PackageEditorProps>(
  loadableWithRetry(() => import('#src/catalog/packages/PackageEditor.tsx')),
  PACKAGE_MODAL_KEY,
  'mode',
  'templateId',
  'originalTemplateId',
);
