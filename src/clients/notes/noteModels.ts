// The tables of a client's notes and files, with their selectors and actions.
import { CustomerNotesV2 } from '#src/clients/data/clientModels.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { byId } from '#src/core/store/byId.ts';
import { orm } from '#src/core/store/orm.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import type { WireRow } from '#src/core/wire.ts';

export type CustomerNoteAttachments = WireRow<'customer-note-attachments'>;
/**
 * The type and the model share one name, so a single import serves both as a type and as the table
 * to query.
 */
export const CustomerNoteAttachments = new ApiModel<CustomerNoteAttachments>({
  modelName: 'CustomerNoteAttachments',
  jsonApiType: 'customer-note-attachments',
});

export type CustomerNoteAttachmentPreview = WireRow<'customer-note-attachment-previews'>;
/**
 * A separate table from the attachments. Its rows are matched to them by id, so a missing preview
 * leaves the attachment itself usable.
 */
export const CustomerNoteAttachmentPreview = new ApiModel<CustomerNoteAttachmentPreview>({
  modelName: 'CustomerNoteAttachmentPreview',
  jsonApiType: 'customer-note-attachment-previews',
});

export type BookingNote = WireRow<'booking-notes'>;
export const BookingNote = new ApiModel<BookingNote>({
  modelName: 'BookingNote',
  jsonApiType: 'booking-notes',
});

// The models declared here are registered as the module loads, before the selectors below can be
// used. `CustomerNotesV2` is imported and isn't part of this call.
orm.register(CustomerNoteAttachments, CustomerNoteAttachmentPreview, BookingNote);

export const noteSelectors = wrapSelectors({
  getCustomerNoteByID: (session, id: string | undefined) => session.get(CustomerNotesV2, id) ?? null,
  // The only selector here that leaves out notes marked as deleted. Looking a note up by its id
  // still finds it.
  getNotesForCustomerID: (session, customerId: string) =>
    session.all(CustomerNotesV2).filter(({ customer, isDeleted }) => customer === customerId && !isDeleted),
  // Falls back to an empty list, so an editor for a new note, which has no id, starts without
  // files.
  getCustomerNotesAttachments: (session, noteId: string | undefined) =>
    session.get(CustomerNotesV2, noteId)?.noteAttachments ?? [],
  getCustomerFilesDict: (session) => byId(session.all(CustomerNoteAttachments)),
  getCustomerNoteAttachmentPreviews: (session) => session.all(CustomerNoteAttachmentPreview),
  getBookingNoteDict: (session) => byId(session.all(BookingNote)),
});

export const { markNoteAsDeleted, deleteBookingNote } = bindDispatchers(
  store,
  createOrmActions({
    // Sets a flag and keeps the row, unlike `deleteBookingNote`, which removes it. Neither sends a
    // request, so deleting on the server is up to the caller.
    markNoteAsDeleted: (session, id: string) => session.update(CustomerNotesV2, id, { isDeleted: true }),
    deleteBookingNote: (session, id: string) => session.delete(BookingNote, id),
  }),
);
