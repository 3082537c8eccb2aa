import { Table } from '#sandbox/world/Table.ts';

interface OfClient {
  id: string;
  businessId: string;
  clientId: string;
}

export interface ClientNote extends OfClient {
  /** Who wrote it. */
  employeeId: string;
  body: string;
  displayAt: string;
}

/** Its id is the stored file's. */
export interface ClientFile extends OfClient {
  /** Who uploaded it. */
  employeeId: string;
  noteId: string | null;
  folderId: string | null;
  /** Whether the client sees it on the page of a visit. */
  visible: boolean;
  /** Nothing while it is only an upload that nobody has saved. */
  savedAt: string | null;
}

export interface ClientFolder extends OfClient {
  name: string;
}

export function createTables() {
  const clientNotes = new Table<ClientNote>('clientNotes');
  const clientFiles = new Table<ClientFile>('clientFiles');
  const clientFolders = new Table<ClientFolder>('clientFolders');
  return {
    clientNotes,
    notesOfClient: clientNotes.by(({ clientId }) => clientId),
    clientFiles,
    filesOfClient: clientFiles.by(({ clientId, savedAt }) => (savedAt ? clientId : '')),
    filesOfNote: clientFiles.by(({ noteId }) => noteId ?? ''),
    clientFolders,
    foldersOfClient: clientFolders.by(({ clientId }) => clientId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
