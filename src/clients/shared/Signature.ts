import type { SignatureRecord } from '#src/clients/wire.ts';

/** Includes an address that shows the picture. */
export type Signature = SignatureRecord & { url: string };

export interface AddSignatureProps {
  defaultName?: string;
  /** Uploads the picture; by default it is stored with the answered forms. */
  upload?: (file: File) => Promise<Pick<Signature, 'presignId' | 'url'>>;
  /** Only once the picture is stored. */
  onSigned: (signature: Signature) => void;
}
