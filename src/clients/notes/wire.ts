// Notes and files as they stand in the services' answers.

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
      /** Who wrote it. */
      employeeId: string;
      body: string;
      displayAt: string;
      noteAttachments: readonly (NoteAttachment & { id: string })[];
    };
    'customer-note-attachments': NoteAttachment & {
      /** Who uploaded it. */
      employeeId: string;
      noteId: string | null;
      folderId: string | null;
      /** To the client. */
      visible: boolean;
      createdAt: string;
    };
    /** A smaller picture. Its id is the attachment's. */
    'customer-note-attachment-previews': { url: string };
    'customer-folders': { name: string };
    /** What was written on one of the client's appointments, whose id it has. */
    'booking-notes': {
      body: string;
      /** Null for who may not open it. */
      bookingId: string | null;
      date: string;
    };
  }

  interface WireRelationships {
    'customer-notes': { customer: 'customers' };
  }
}
