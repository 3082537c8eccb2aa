import { Table } from '#sandbox/world/Table.ts';

/** A place in the storage. Its id can't be guessed: who has the address may read it. */
export interface StoredFile {
  id: string;
  businessId: string | null;
  name: string;
  type: string;
  /** Nothing until the upload has arrived. */
  bytes: Buffer | null;
  /** The service that it belongs to hands it out itself, to whom it may. */
  isGuarded?: boolean;
  /** What the upload must show, keep to and come before. */
  permit: { policy: string; largest: number; expiresAt: number; purpose?: string } | null;
}

export const createTables = () => ({ files: new Table<StoredFile>('files') });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
