import type { SignatureRecord } from '#src/clients/wire.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/** With an address at which its picture can be shown. */
export type Signature = SignatureRecord & { url: string };

export interface AddSignatureProps {
  defaultName?: string;
  /** Only once the picture is stored. */
  onSigned: (signature: Signature) => void;
}

/** Has something signed, whatever it is. The fonts and the pad load when it opens. */
export const AddSignatureModal = createModalRoute<AddSignatureProps>(
  loadableWithRetry(() => import('./SignatureDialog.tsx')),
  'add-signature-modal',
);
