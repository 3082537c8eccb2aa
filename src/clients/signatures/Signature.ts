import type { SignatureRecord } from '#src/clients/wire.ts';

/** With an address at which its picture can be shown. */
export type Signature = SignatureRecord & { url: string };

export interface AddSignatureProps {
  defaultName?: string;
  /** Only once the picture is stored. */
  onSigned: (signature: Signature) => void;
}
