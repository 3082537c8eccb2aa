import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { AddSignatureProps } from './Signature.ts';

/** Has something signed, whatever it is. The fonts and the pad load when it opens. */
export const AddSignatureModal = createModalRoute<AddSignatureProps>(
  loadableWithRetry(() => import('#src/clients/signatures/SignatureDialog.tsx')),
  'add-signature-modal',
);
