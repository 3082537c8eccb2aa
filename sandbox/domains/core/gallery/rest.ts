/*
 * Lets a workspace list and add gallery entries with files. An upload is presigned first, and the
 * entry then names the files by their ids.
 */
import { randomUUID } from 'node:crypto';
import { attributesOf, jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { type RestRequest, restDomain } from '#sandbox/http/routes.ts';
import { fileAddress, presign, uploadedFile } from '#sandbox/storage/storage.ts';
import type { GalleryEntry } from './model.ts';

/**
 * An entry stores only file ids; names and addresses are looked up for each answer.
 */
const entryResource = (visit: RestRequest, { id, text, fileIds }: GalleryEntry) =>
  resource('gallery-entries', {
    id,
    text,
    files: fileIds.map((fileId) => ({
      id: fileId,
      name: uploadedFile(visit, fileId).name,
      url: fileAddress(visit, fileId),
    })),
  });

export default restDomain({
  'POST /gallery-uploads': (visit) => jsonApi(resource('gallery-uploads', presign(visit))),

  'GET /gallery-entries': (visit) =>
    jsonApi(visit.tables.galleryEntriesOf(visit.workspace.id).map((entry) => entryResource(visit, entry))),

  'POST /gallery-entries': (visit) => {
    const { text = '', fileIds = [] } = attributesOf<GalleryEntry>(visit.body);
    // The files are looked up before the entry is added, so a lookup that throws leaves no entry
    // behind.
    const arrived = fileIds.map((id) => uploadedFile(visit, id).id);
    const entry = { id: randomUUID(), businessId: visit.workspace.id, text, fileIds: arrived };
    visit.tables.galleryEntries.add(entry);
    return jsonApi(entryResource(visit, entry));
  },
});
