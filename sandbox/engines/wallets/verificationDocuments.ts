import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { readPicture } from '#sandbox/storage/pictures.ts';
import { uploadedFile } from '#sandbox/storage/storage.ts';

/** The purpose of these uploads, so that no other file, such as a client's photo, can be used as a passport. */
export const VERIFICATION_DOCUMENT = 'verification-document';

const typeOf = (bytes: Buffer) =>
  bytes.subarray(0, 4).toString('latin1') === '%PDF' ? 'application/pdf' : readPicture(bytes)?.type;

/** Refuses what the provider can't look at, whatever its name says. */
export function demandDocument(visit: Visit, id: string) {
  const { type, bytes } = uploadedFile(visit, id, VERIFICATION_DOCUMENT);
  if (!type || typeOf(bytes) !== type)
    throw new Refusal(422, 'Upload the document as a PNG, JPEG or PDF file.');
}
