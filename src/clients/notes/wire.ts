// Notes and files as the services return them.

export interface NoteAttachment {
  fileName: string;
  contentType: string;
  isImage: boolean;
  /** Nothing while a picture is still being prepared. */
  url: string | null;
}

declare module '#src/core/wire.ts' {
  interface WireRecords {
    'customer-notes': {
      /** The author. */
      employeeId: string;
      body: string;
      displayAt: string;
      noteAttachments: readonly (NoteAttachment & { id: string })[];
    };
    'customer-note-attachments': NoteAttachment & {
      /** The person who uploaded it. */
      employeeId: string;
      noteId: string | null;
      folderId: string | null;
      /** Whether the client can see it. */
      visible: boolean;
      createdAt: string;
    };
    /** A smaller version of a picture. It has the attachment's id. */
    'customer-note-attachment-previews': { url: string };
    'customer-folders': { name: string };
    /** A note on one of the client's appointments. It has the appointment's id. */
    'booking-notes': {
      body: string;
      /** Null if the person may not open the appointment. */
      bookingId: string | null;
      date: string;
    };
  }

  interface WireRelationships {
    'customer-notes': { customer: 'customers' };
  }
}
