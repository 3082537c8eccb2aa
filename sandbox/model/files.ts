import { Table } from '#sandbox/world/Table.ts';

/** A place in the storage. Its id can't be guessed: who has the address may read it. */
export interface StoredFile {
  id: string;
  businessId: string | null;
  name: string;
  type: string;
  /** Nothing until the upload has arrived. */
  bytes: Buffer | null;
  /** Not served by the storage, but by the service it belongs to, which checks who may see it. */
  isGuarded?: boolean;
  /** In milliseconds of the world's clock. Without it, the address works as long as the file is there. */
  addressEndsAt?: number;
  /** The conditions for the upload: its policy, its largest size and its deadline. */
  permit: { policy: string; largest: number; expiresAt: number; purpose?: string } | null;
}

export const createTables = () => ({ files: new Table<StoredFile>('files') });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
