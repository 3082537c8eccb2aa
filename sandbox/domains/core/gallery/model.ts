import { Table } from '#sandbox/world/Table.ts';

/** What was written in the gallery's example of a feed. */
export interface GalleryEntry {
  id: string;
  businessId: string;
  text: string;
  fileIds: string[];
}

export function createTables() {
  const galleryEntries = new Table<GalleryEntry>('galleryEntries');
  return { galleryEntries, galleryEntriesOf: galleryEntries.by((entry) => entry.businessId) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
