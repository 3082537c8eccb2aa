/*
 * Holds the checks and lookups that the endpoints for client notes and files share. An upload has
 * two rows with the same id: one in `tables.clientFiles`, saying whose it is and where it belongs,
 * and one in `tables.files`, with its name and type. The functions here keep the two together.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { ClientFile } from '#sandbox/model/clientNotes.ts';
import { fileAddress, uploadedFile } from '#sandbox/storage/storage.ts';
import { isAcceptedAttachment, NOTE_ATTACHMENT_RULES } from '#src/clients/wire.ts';
import type { Table } from '#sandbox/world/Table.ts';

/**
 * Unlike writing, reading is still possible once the client has been deleted.
 */
export function clientToRead({ tables, demand, own }: Visit, id: string | undefined) {
  demand('VIEW_NOTES');
  return own(tables.clients, id);
}

export function clientToWriteOn({ tables, demand, own }: Visit, id: string | undefined) {
  demand('MANAGE_OWN_NOTES', 'MANAGE_ALL_NOTES');
  const client = own(tables.clients, id);
  if (client.deletedAt) throw new Refusal(404, 'This client has been deleted.');
  return client;
}

/** Somebody who may only manage their own notes and files can't change a colleague's. */
export function changeable<Row extends { id: string; businessId: string; employeeId: string }>(
  { demand, employee, own }: Visit,
  table: Table<Row>,
  id: string | undefined,
) {
  demand('MANAGE_OWN_NOTES', 'MANAGE_ALL_NOTES');
  const row = own(table, id);
  if (row.employeeId !== employee.id) demand('MANAGE_ALL_NOTES');
  return row;
}

export function folderIdOf({ tables, own }: Visit, clientId: string, folderId: string | null | undefined) {
  // A folder may be in reach of the visitor and still belong to another client, so both are
  // checked. A missing or empty id becomes null, which means no folder.
  if (folderId && own(tables.clientFolders, folderId).clientId !== clientId)
    throw new Refusal(404, 'This folder belongs to another client.');
  return folderId || null;
}

/** Uploads that have arrived, were meant for this client, and are of a kind that may be kept. */
export function arrivedFiles(visit: Visit, clientId: string, ids: unknown): ClientFile[] {
  if (!Array.isArray(ids)) throw new Refusal(422, 'Send the files as a list.');
  // An id sent twice counts once, and the order is kept.
  return [...new Set<string>(ids)].map((id) => {
    const file = visit.tables.clientFiles.get(id);
    // An unknown id gives undefined and is refused just like a file of another client.
    if (file?.clientId !== clientId) throw new Refusal(422, 'This file wasn’t uploaded for this client.');
    if (!isAcceptedAttachment(uploadedFile(visit, id)))
      throw new Refusal(422, 'This type of file isn’t supported.');
    return file;
  });
}

/**
 * Both rows have to go, or one would be left without its counterpart.
 */
export function removeFile({ tables }: Visit, id: string) {
  tables.clientFiles.remove(id);
  tables.files.remove(id);
}

export function attachmentOf(visit: Visit, { id }: ClientFile) {
  const { name, type } = visit.tables.files.need(id);
  const isImage = NOTE_ATTACHMENT_RULES.imageTypes.includes(type);
  return { id, fileName: name, contentType: type, isImage, url: fileAddress(visit, id) };
}
