import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { AddSignatureProps } from './Signature.ts';

/** A modal for signing anything. The fonts and the drawing pad load when it opens. */
export const AddSignatureModal = createModalRoute<AddSignatureProps>(
  loadableWithRetry(() => import('#src/clients/signatures/SignatureDialog.tsx')),
  'add-signature-modal',
);
