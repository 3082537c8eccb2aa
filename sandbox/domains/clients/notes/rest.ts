/*
 * Serves the notes, files and folders of clients. A file starts as a presigned upload, with a row
 * whose `savedAt` is null; it is kept once a note is saved with it or its id is sent to `POST
 * /customers/:id/files`. Creating and changing a note both run through `saveNote`. Permission
 * checks and the handling of file rows come from `files.ts`, and `changeable` guards changes to
 * existing notes and files.
 */
import { newestFirst, pageOf } from '#sandbox/domains/clients/listing.ts';
import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { attributesOf, jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { ClientFile, ClientFolder, ClientNote } from '#sandbox/model/clientNotes.ts';
import { fileAddress, presign } from '#sandbox/storage/storage.ts';
import { isAcceptedAttachment, NOTE_ATTACHMENT_RULES } from '#src/clients/wire.ts';
import {
  arrivedFiles,
  attachmentOf,
  changeable,
  clientToRead,
  clientToWriteOn,
  folderIdOf,
  removeFile,
} from './files.ts';

type Placing = Pick<ClientFile, 'visible' | 'folderId'>;

const noteResource = (visit: Visit, { id, clientId, employeeId, body, displayAt }: ClientNote) =>
  resource(
    'customer-notes',
    {
      id,
      employeeId,
      body,
      displayAt,
      noteAttachments: visit.tables.filesOfNote(id).map((file) => attachmentOf(visit, file)),
    },
    { customer: link('customers', clientId) },
  );

/**
 * Expects a file that has been kept: `savedAt` is null before that, and here it is shown as the
 * time of creation.
 */
function fileResource(visit: Visit, file: ClientFile) {
  const { employeeId, noteId, folderId, visible, savedAt } = file;
  return resource('customer-note-attachments', {
    ...attachmentOf(visit, file),
    employeeId,
    noteId,
    folderId,
    visible,
    createdAt: savedAt!,
  });
}

const folderResource = ({ id, name }: ClientFolder) => resource('customer-folders', { id, name });

/** Checks everything first, so that a refused note changes nothing. */
function saveNote(visit: Visit, sent: unknown, note: Omit<ClientNote, 'body'>) {
  const { tables, world } = visit;
  const {
    body = '',
    attachments = [],
    displayAt,
  } = attributesOf<{ body: string; attachments: string[]; displayAt: string | null }>(sent);
  // Refuses unknown or foreign uploads and drops repeated ids, so the limit below counts each file
  // once.
  const files = arrivedFiles(visit, note.clientId, attachments);
  // A file alone is enough for a note. A body of nothing but spaces counts as empty.
  if (typeof body !== 'string' || (!body.trim() && !files.length))
    throw new Refusal(422, 'Write something or add a file.');
  if (files.length > NOTE_ATTACHMENT_RULES.maxFiles) throw new Refusal(422, 'You’ve added too many files.');
  // A fresh upload has no `savedAt` and passes, and so does a file that is already on this note.
  // One kept elsewhere, on another note or on none, is refused.
  if (files.some(({ savedAt, noteId }) => savedAt && noteId !== note.id))
    throw new Refusal(422, 'This file doesn’t belong to this note.');
  if (displayAt && Number.isNaN(Date.parse(displayAt)))
    throw new Refusal(422, 'This isn’t a valid date and time.');

  // The list sent is the complete one. If a note has files a and b, and b and c are sent, then a
  // is removed, b keeps its `savedAt`, and c is kept from now on. A new note has no files yet, so
  // nothing is removed.
  for (const { id } of tables.filesOfNote(note.id)) if (!attachments.includes(id)) removeFile(visit, id);
  for (const { id, savedAt } of files)
    tables.clientFiles.change(id, { noteId: note.id, savedAt: savedAt ?? world.clock.now().toString() });
  // A changed note comes with its existing id and keeps its author, whoever edits it. Without a
  // date, a new note shows the current time and a changed one keeps the date it had.
  const saved = tables.clientNotes.add({
    ...note,
    body: body.trim(),
    displayAt: displayAt || note.displayAt,
  });
  // `noteResource` looks up the files by the id of the note, so they have to be linked before
  // this.
  return jsonApi(noteResource(visit, saved));
}

export default restDomain(
  {
    'GET /customers/:id/notes': (visit) => {
      const notes = visit.tables.notesOfClient(clientToRead(visit, visit.params.id).id);
      // Sorted by the date shown, which the writer may choose, and not by when a note was written.
      const { rows, meta } = pageOf(
        newestFirst(notes, ({ displayAt }) => displayAt),
        visit.query,
      );
      return jsonApi(
        rows.map((note) => noteResource(visit, note)),
        { meta },
      );
    },

    'POST /customers/:id/notes': (visit) => {
      const { id: clientId, businessId } = clientToWriteOn(visit, visit.params.id);
      // The current time is only the fallback for `displayAt`; a date in the body wins.
      return saveNote(visit, visit.body, {
        id: visit.tables.clientNotes.newId(businessId),
        businessId,
        clientId,
        employeeId: visit.employee.id,
        displayAt: visit.world.clock.now().toString(),
      });
    },

    'GET /customer-notes/:id': (visit) => {
      visit.demand('VIEW_NOTES');
      return jsonApi(noteResource(visit, visit.own(visit.tables.clientNotes, visit.params.id)));
    },

    'PATCH /customer-notes/:id': (visit) =>
      saveNote(visit, visit.body, changeable(visit, visit.tables.clientNotes, visit.params.id)),

    'DELETE /customer-notes/:id': (visit) => {
      const { tables, params } = visit;
      const note = changeable(visit, tables.clientNotes, params.id);
      // The files go with their note, both rows of each.
      for (const { id } of tables.filesOfNote(note.id)) removeFile(visit, id);
      tables.clientNotes.remove(note.id);
      return noContent();
    },

    'POST /note-attachments/presign': (visit) => {
      const {
        customerId,
        filesize = 0,
        visible,
        folderId,
      } = attributesOf<Placing & { customerId: string; filesize: number }>(visit.body);
      const { id: clientId, businessId } = clientToWriteOn(visit, customerId);
      // Checks the size that the caller states, which counts as 0 if left out. The same limit also
      // goes to `presign` with the form.
      if (filesize > NOTE_ATTACHMENT_RULES.maxBytes) throw new Refusal(422, 'This file is too large.');
      // Only a real true makes a file visible; the text "true" or a 1 doesn't. The folder is
      // checked here, before a form is made.
      const placing = { visible: visible === true, folderId: folderIdOf(visit, clientId, folderId) };
      const form = presign(visit, NOTE_ATTACHMENT_RULES.maxBytes);
      const employeeId = visit.employee.id;
      // Added before any content has arrived. Sharing the id of the form is what later ties the
      // upload to this client, and a null `savedAt` marks it as not yet kept.
      visit.tables.clientFiles.add({
        id: form.id,
        businessId,
        clientId,
        employeeId,
        noteId: null,
        savedAt: null,
        ...placing,
      });
      return jsonApi(resource('presigns', form));
    },

    /** The sandbox scales nothing: a picture is its own preview in every scope. */
    'GET /note-attachment-previews': (visit) => {
      const { tables, query, workspace, demand } = visit;
      demand('VIEW_NOTES');
      const ids = query.get('ids')?.split(',') ?? [];
      // Ids that are unknown or belong to another workspace are left out without a refusal.
      return jsonApi(
        ids
          .filter((id) => tables.clientFiles.get(id)?.businessId === workspace.id)
          .map((id) => resource('customer-note-attachment-previews', { id, url: fileAddress(visit, id) })),
      );
    },

    'GET /customers/:id/files': (visit) => {
      const { tables, params, query } = visit;
      const wanted = query.get('folderId');
      // Without a folder in the query, files from all folders are listed along with those in none.
      const files = tables
        .filesOfClient(clientToRead(visit, params.id).id)
        .filter(({ folderId }) => !wanted || folderId === wanted);
      const { rows, meta } = pageOf(
        newestFirst(files, ({ savedAt }) => savedAt!),
        query,
      );
      return jsonApi(
        rows.map((file) => fileResource(visit, file)),
        { meta },
      );
    },

    /** Keeps uploads without a note. */
    'POST /customers/:id/files': (visit) => {
      const { tables, world, params, body } = visit;
      // The client is checked before the files are, as the arguments are worked out in order.
      const files = arrivedFiles(
        visit,
        clientToWriteOn(visit, params.id).id,
        attributesOf<{ ids: string[] }>(body).ids,
      );
      const now = world.clock.now().toString();
      // A file that was kept before doesn't get a new time, so sending its id again leaves its
      // place in the list alone.
      return jsonApi(
        files.map(({ id, savedAt }) =>
          fileResource(visit, tables.clientFiles.change(id, { savedAt: savedAt ?? now })),
        ),
      );
    },

    'GET /customer-files/:id': (visit) => {
      visit.demand('VIEW_NOTES');
      return jsonApi(fileResource(visit, visit.own(visit.tables.clientFiles, visit.params.id)));
    },

    'PATCH /customer-files/:id': (visit) => {
      const { tables, params, body } = visit;
      const file = changeable(visit, tables.clientFiles, params.id);
      // A field left out keeps its present value. A `folderId` of null isn't left out: it takes
      // the file out of its folder.
      const {
        visible = file.visible,
        folderId = file.folderId,
        fileName,
      } = attributesOf<Placing & { fileName: string }>(body);
      // A wrong folder is refused here, before the name below is changed, so the request doesn't
      // go through by half.
      const placing = { visible: visible === true, folderId: folderIdOf(visit, file.clientId, folderId) };
      if (fileName !== undefined) {
        const name = String(fileName).trim();
        // The new name is checked together with the stored details of the file, as the two must be
        // acceptable in combination.
        if (!name || !isAcceptedAttachment({ ...tables.files.need(file.id), name }))
          throw new Refusal(422, 'This file name isn’t valid.');
        tables.files.change(file.id, { name });
      }
      const placed = tables.clientFiles.change(file.id, placing);
      // Announced even if just the name has changed, which is stored in `tables.files` and not in
      // this table.
      visit.world.publish({ table: 'clientFiles', businessId: placed.businessId, ids: [file.id] });
      return jsonApi(fileResource(visit, placed));
    },

    'DELETE /customer-files/:id': (visit) => {
      const { tables, params } = visit;
      const { id, noteId } = changeable(visit, tables.clientFiles, params.id);
      removeFile(visit, id);
      const note = tables.clientNotes.get(noteId);
      // `saveNote` accepts no note without text and files, so one left like that goes as well.
      // With no text and two files, deleting the first file keeps the note and deleting the second
      // removes it. The file must be gone before this is checked.
      if (note && !note.body && !tables.filesOfNote(note.id).length) tables.clientNotes.remove(note.id);
      return noContent();
    },

    'GET /customers/:id/folders': (visit) =>
      jsonApi(visit.tables.foldersOfClient(clientToRead(visit, visit.params.id).id).map(folderResource)),

    /** If the name is taken, returns the existing folder. */
    'POST /customers/:id/folders': (visit) => {
      const { tables, params, body } = visit;
      const { id: clientId, businessId } = clientToWriteOn(visit, params.id);
      const name = String(attributesOf<ClientFolder>(body).name ?? '').trim();
      if (!name) throw new Refusal(422, 'Enter a name for the folder.');
      // Names are compared without regard to case, and only among the folders of this client. A
      // request for "scans" finds "Scans", which keeps its spelling.
      const folder =
        tables.foldersOfClient(clientId).find((known) => known.name.toLowerCase() === name.toLowerCase()) ??
        tables.clientFolders.add({ id: tables.clientFolders.newId(businessId), businessId, clientId, name });
      return jsonApi(folderResource(folder));
    },

    /** Deletes the folder, but keeps its files. */
    'DELETE /customer-folders/:id': ({ tables, params, demand, own }) => {
      demand('MANAGE_ALL_NOTES');
      const { id, clientId } = own(tables.clientFolders, params.id);
      // Files are taken out first, so that none points to a folder that is gone. This changes the
      // files of every employee, not just the visitor's own.
      for (const file of tables.filesOfClient(clientId))
        if (file.folderId === id) tables.clientFiles.change(file.id, { folderId: null });
      tables.clientFolders.remove(id);
      return noContent();
    },
  },
  '/services/customers',
);
