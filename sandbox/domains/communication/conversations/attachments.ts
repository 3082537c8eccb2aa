/*
 * Checks the files of messages and hands them to storage, in two ways. An upload is announced
 * first: prepareUpload judges the claimed type and size, and confirmUpload judges the bytes that
 * arrived. A form brings its files along: readForm parses it and takeFiles stores them. Both ways
 * meet in inspectFile, which holds the claimed type against what the bytes show.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { readPicture } from '#sandbox/storage/pictures.ts';
import { presign, storeFile, uploadedFile } from '#sandbox/storage/storage.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { CONNECT_LIMITS, UPLOAD_REFUSAL } from '#src/communication/wire.ts';

const PURPOSE = 'message';
const { IMAGE_TYPES, DOCUMENT_TYPES, IMAGE_SIZE, DOCUMENT_SIZE } = CONNECT_LIMITS;
/**
 * Picked by position, so the order of the lists in CONNECT_LIMITS matters.
 */
const [, , GIF, WEBP] = IMAGE_TYPES;
const [PDF, DOC, DOCX] = DOCUMENT_TYPES;

interface Inside {
  type: string;
  width?: number;
  height?: number;
}

/**
 * Reads as far as byte 30, which the caller has made sure of. Two of the three forms store each
 * side less one, so 99 means 100 pixels.
 */
function sizeOfWebp(bytes: Buffer) {
  const form = bytes.toString('latin1', 12, 16);
  if (form === 'VP8X') return { width: 1 + bytes.readUIntLE(24, 3), height: 1 + bytes.readUIntLE(27, 3) };
  if (form !== 'VP8L')
    return { width: bytes.readUInt16LE(26) & 0x3fff, height: bytes.readUInt16LE(28) & 0x3fff };
  // Both sides share one number, 14 bits each, with the width in the lowest ones.
  const bits = bytes.readUInt32LE(21);
  return { width: 1 + (bits & 0x3fff), height: 1 + ((bits >> 14) & 0x3fff) };
}

/**
 * The type that a file's first bytes show, whatever its name and its declared type are. Nothing if we don't know it.
 */
function lookInside(bytes: Buffer): Inside | null {
  // latin1 makes one character of each byte, so signatures beyond ASCII compare, too.
  const begins = (text: string) => bytes.toString('latin1', 0, text.length) === text;
  const picture = readPicture(bytes);
  if (picture) return picture;
  if (begins('GIF8') && bytes.length > 10)
    return { type: GIF, width: bytes.readUInt16LE(6), height: bytes.readUInt16LE(8) };
  if (begins('RIFF') && bytes.toString('latin1', 8, 12) === 'WEBP' && bytes.length >= 30)
    return { type: WEBP, ...sizeOfWebp(bytes) };
  if (begins('%PDF-')) return { type: PDF };
  if (begins('\xd0\xcf\x11\xe0')) return { type: DOC };
  return begins('PK\x03\x04') ? { type: DOCX } : null;
}

/**
 * Bytes that aren't UTF-8 become replacement characters, so the copy differs: a single 255 comes
 * back as three bytes.
 */
const isText = (bytes: Buffer) => !bytes.includes(0) && Buffer.from(bytes.toString()).equals(bytes);

const refusal = (error: string, code: string) => new Refusal(422, error, { error, code });

function demandWelcome(type: string, size: number) {
  const isImage = (IMAGE_TYPES as readonly string[]).includes(type);
  if (!isImage && !(DOCUMENT_TYPES as readonly string[]).includes(type))
    throw refusal('This type of file isn’t supported.', UPLOAD_REFUSAL.TYPE);
  if (size > (isImage ? IMAGE_SIZE : DOCUMENT_SIZE))
    throw refusal('This file is too large.', UPLOAD_REFUSAL.SIZE);
}

/** The checked file, if its type is what it claims and it is small enough. */
export function inspectFile({ type, bytes }: { type: string; bytes: Buffer }) {
  // Text has no signature, so the claim stands if the bytes read as text: "a,b" passes as
  // text/csv.
  const inside = lookInside(bytes) ?? (type.startsWith('text/') && isText(bytes) ? { type } : { type: '' });
  // A mismatch is refused for its type; with a size of 0, the size can't be the reason.
  if (inside.type !== type) demandWelcome('', 0);
  demandWelcome(type, bytes.length);
  return { type, size: bytes.length, width: inside.width ?? null, height: inside.height ?? null };
}

export function prepareUpload(visit: Visit, { type, size }: { type: string; size: number }) {
  demandWelcome(type, size);
  // The form gets the larger limit for pictures, too; confirmUpload later holds the real size
  // against the limit for the type.
  const { id, ...form } = presign(visit, DOCUMENT_SIZE, PURPOSE);
  return { id, form };
}

export function confirmUpload(visit: Visit, uploadId: string) {
  // The file is inspected before the row is added, so a refused upload leaves no attachment.
  const { id, name, ...file } = uploadedFile(visit, uploadId, PURPOSE);
  return visit.tables.messageAttachments.add({
    id,
    businessId: visit.workspace.id,
    name,
    ...inspectFile(file),
  });
}

export async function readForm({ body, headers }: RestRequest) {
  // Response does the parsing and needs the boundary in the Content-Type; without it, formData
  // rejects and the sender gets the 400.
  const sent = new Response(new Uint8Array(body as Buffer), {
    headers: { 'Content-Type': headers['content-type'] ?? '' },
  });
  return await sent.formData().catch(() => {
    throw new Refusal(400, 'Send the message as form data.');
  });
}

/** The files of a form, looked into and stored. */
export async function takeFiles(tables: Tables, businessId: string, form: FormData) {
  const files = form.getAll('file').filter((file) => file instanceof File && file.size > 0) as File[];
  // All files are inspected before the first is stored, so if one is refused, none is kept.
  const inspected = await Promise.all(
    files.map(async (file) => {
      const bytes = Buffer.from(await file.arrayBuffer());
      return { name: file.name, bytes, ...inspectFile({ type: file.type, bytes }) };
    }),
  );
  return inspected.map(({ bytes, ...file }) => ({
    id: storeFile(tables, { businessId, name: file.name, type: file.type, bytes }).id,
    ...file,
  }));
}
