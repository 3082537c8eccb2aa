/*
 * Describes the requests for a client's notes, files and folders, and wraps those that need more
 * than a plain call. The bound actions in `notesApi` can be called directly, without a dispatch.
 * Creating a note builds the same body as editing one and adds a key to it. Uploads go through a
 * presigned request, and a failed note request is either reported or, if the note is gone, also
 * recorded in the store.
 */
import { readByOffset } from '#src/clients/drawer/usePages.ts';
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { customersApi } from '#src/clients/shared/customersApi.ts';
import { makeUrlWithId } from '#src/clients/shared/replaceIdInPath.ts';
import { __ } from '#src/clients/texts.ts';
import { type UploadedFile, uploadWithPresign } from '#src/core/files/uploadWithPresign.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { markNoteAsDeleted } from './noteModels.ts';

/** Creating something for a client uses an address with the client's id. */
const forClient = { makeUrl: makeUrlWithId };

/**
 * The method names come from the keys and operations: `read` under `customerNote` becomes
 * `readCustomerNote`, and `list` under `noteAttachmentPreview` becomes
 * `readNoteAttachmentPreviewList`. Renaming a key therefore renames the methods that callers use,
 * unless `actionName` sets the name.
 */
export const notesApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          customerNotes: {
            url: 'customers/:id/notes',
            answers: 'customer-notes',
            operations: [
              ['read', { queryParams: ['offset', 'limit'], answers: ['customer-notes'], meta: 'page' }],
              ['create', { ...forClient, actionName: 'createCustomerNote' }],
            ],
          },
          customerNote: {
            url: 'customer-notes',
            answers: 'customer-notes',
            operations: ['read', 'patch', 'delete'],
          },
          noteAttachmentPreview: {
            url: 'note-attachment-previews',
            answers: 'customer-note-attachment-previews',
            operations: [['list', { queryParams: ['ids', 'scope'] }]],
          },
          customerFiles: {
            url: 'customers/:id/files',
            answers: ['customer-note-attachments'],
            operations: [
              ['read', { queryParams: ['offset', 'limit', 'folderId'], meta: 'page' }],
              ['create', forClient],
            ],
          },
          customerFile: {
            url: 'customer-files',
            answers: 'customer-note-attachments',
            operations: ['read', 'patch', 'delete'],
          },
          customerFolders: {
            url: 'customers/:id/folders',
            answers: 'customer-folders',
            operations: [
              ['read', { answers: ['customer-folders'] }],
              ['create', { ...forClient, actionName: 'createCustomerFolder' }],
            ],
          },
          customerFolder: { url: 'customer-folders', operations: ['delete'] },
        },
        { rootUrl: serviceAt('CUSTOMERS_API_URL'), adapter: 'jsonapi' },
      ],
    ],
    'customer-notes-api',
  ),
);

/**
 * Leaving out `after` asks for the first page, which the notes tab uses to look for a note that
 * may have been lost.
 */
export const readNotePage = (customerId: string, after?: string, limit?: number) =>
  readByOffset(after, (page) => notesApi.readCustomerNotes(customerId, page), limit);

/** `attachments` are ids. Without `displayAt` the note gets the time when it reaches the server. */
export const customerNoteV2Body = (
  body: string,
  attachments: readonly string[],
  displayAt: string | null = null,
) => ({
  data: { type: 'customerNoteV2', attributes: { body, attachments, displayAt } },
});

/**
 * What an editor hands over on saving. The attachments are ids of files that have already been
 * uploaded.
 */
export interface NoteContent {
  body: string;
  attachments: readonly string[];
}

/**
 * The key is added here and not in `customerNoteV2Body`, because that body is also used for
 * patches, which carry none. The client's id comes last and fills the `:id` in the address.
 */
export function createNote(customerId: string, { body, attachments }: NoteContent, idempotencyKey: string) {
  const { data } = customerNoteV2Body(body, attachments);
  return notesApi.createCustomerNote(
    {
      data: { ...data, attributes: { ...data.attributes, idempotencyKey } },
    },
    customerId,
  );
}

export function handleNoteRequestError(
  error: unknown,
  { noteId, notFoundMessage }: { noteId: string; notFoundMessage?: string },
) {
  // Everything except a missing note takes the general way of reporting and leaves the store
  // alone.
  if (refusalOf(error) !== 'gone') return reportCustomersError(error);
  // The server no longer has the note, so marking it here is enough to take it off the list; no
  // request is sent.
  markNoteAsDeleted(noteId);
  toastService.addErrorToast(notFoundMessage ?? __('This note was not found'));
}

/**
 * Asks for an upload address for each file and then uploads it. `onUploaded` is where a caller
 * learns the id that a note needs to refer to the file. `visible` and `folderId` are sent as null
 * unless given, as when the note editor uploads.
 */
export const presignNoteAttachments = (
  files: Iterable<File>,
  customerId: string,
  onUploaded?: (uploaded: UploadedFile) => void,
  onProgress?: (file: File, share: number) => void,
  visible: boolean | null = null,
  folderId: string | null = null,
) =>
  uploadWithPresign(
    files,
    ({ name: filename, size: filesize }) => ({
      payload: { type: 'note-attachment', attributes: { filename, filesize, customerId, visible, folderId } },
      action: (data) => customersApi.presignCustomerNoteAttachment({ data }),
    }),
    { onUploaded, onProgress },
  );
