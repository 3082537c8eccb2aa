import type { PackageEditorProps } from '#src/catalog/packages/PackageEditor.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { PACKAGE_MODAL_KEY } from './packageModalModes.ts';

/** `PackageTemplateModal.navigateTo(['add-custom', 'new', 'none'])`: mode, template, and the one that it derives from. */
export const PackageTemplateModal = createModalRoute<PackageEditorProps>(
  loadableWithRetry(() => import('#src/catalog/packages/PackageEditor.tsx')),
  PACKAGE_MODAL_KEY,
  'mode',
  'templateId',
  'originalTemplateId',
);
