import { randomUUID } from 'node:crypto';
import { type Answer, Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { StoredFile } from '#sandbox/model/files.ts';
import type { Tables } from '#sandbox/world/tables.ts';

const PERMIT_MS = 15 * 60_000;

export const fileAddress = (visit: Pick<Visit, 'addressOf'>, id: string) => visit.addressOf(`/storage/${id}`);

/** The business whose file it will be, also if a client uploads it. */
type Uploader = Pick<Visit, 'world' | 'tables' | 'workspace' | 'addressOf'>;

/**
 * Prepares one upload. With its id and attributes, the resource is what `uploadWithPresign` expects. Code that
 * publishes or removes the file names a `purpose` here and when reading it, so that nobody can use another record's
 * file.
 */
export function presign(visit: Uploader, largest = 25 * 2 ** 20, purpose?: string) {
  const { tables, world, workspace } = visit;
  const permit = { policy: randomUUID(), largest, expiresAt: world.clock.milliseconds + PERMIT_MS, purpose };
  const id = randomUUID();
  tables.files.add({ id, businessId: workspace.id, name: '', type: '', bytes: null, permit });
  return {
    id,
    url: visit.addressOf('/storage'),
    cdnUrl: fileAddress(visit, id),
    key: id,
    policy: permit.policy,
  };
}

/** The file behind a presign's id that somebody sent with a record. */
export function uploadedFile(
  { tables, workspace }: Pick<Visit, 'tables' | 'workspace'>,
  id: string | null | undefined,
  purpose?: string,
) {
  const file = tables.files.get(id);
  if (!file?.bytes || file.businessId !== workspace.id || file.permit?.purpose !== purpose)
    throw new Refusal(422, 'This file hasn’t been uploaded yet.');
  return { ...file, bytes: file.bytes };
}

/** A file that the sandbox made itself: a receipt, an export. */
export const storeFile = (tables: Tables, file: Omit<StoredFile, 'id' | 'permit'>) =>
  tables.files.add({ id: randomUUID(), permit: null, ...file });

export function fileAnswer({ bytes, type, name }: StoredFile): Answer {
  if (!bytes) throw new Refusal(404, 'This file hasn’t been uploaded yet.');
  const headers = {
    'Content-Type': type || 'application/octet-stream',
    'Content-Disposition': `inline; filename*=UTF-8''${encodeURIComponent(name)}`,
    // Whatever was uploaded, it never runs as a page of the sandbox.
    'Content-Security-Policy': "script-src 'none'",
    'X-Content-Type-Options': 'nosniff',
  };
  return { status: 200, headers, body: bytes };
}
