import type { SignatureRecord } from '#src/clients/wire.ts';

/** With an address at which its picture can be shown. */
export type Signature = SignatureRecord & { url: string };

export interface AddSignatureProps {
  defaultName?: string;
  /** Where the picture goes; by default to the answered forms. */
  upload?: (file: File) => Promise<Pick<Signature, 'presignId' | 'url'>>;
  /** Only once the picture is stored. */
  onSigned: (signature: Signature) => void;
}
