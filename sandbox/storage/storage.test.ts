/*
 * Takes an upload through its whole course: `presign` stores a permit, the POST route checks the
 * form against it, and `uploadedFile` finds the bytes afterwards. The visits share one address, so
 * the route meets the permit that was prepared.
 */
import { expect, test } from 'vitest';
import type { RestRequest } from '#sandbox/http/routes.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import storage from './rest.ts';
import { presign, uploadedFile } from './storage.ts';

const ADDRESS = '/storage?sandbox-world=uploads';
const visit = new Visit(ADDRESS, { host: '127.0.0.1' });

async function upload({ key, policy }: { key: string; policy: string }, text: string) {
  const form = new FormData();
  form.set('key', key);
  form.set('policy', policy);
  form.set('file', new File([text], 'note.txt', { type: 'text/plain' }));
  // Response encodes the form and chooses the boundary between its parts. That boundary is named
  // only in its content type, so the header has to travel with the body or `readForm` can't take
  // it apart.
  const sent = new Response(form);
  const request = new Visit(ADDRESS, { 'content-type': sent.headers.get('content-type')! });
  const body = Buffer.from(await sent.arrayBuffer());
  return storage.routes['POST /']!(Object.assign(request, { params: {}, body }) as RestRequest);
}

test('only a prepared upload within its size is stored, and nothing replaces it', async () => {
  const form = presign(visit, 5);
  await expect(upload({ ...form, policy: 'guessed' }, 'hello')).rejects.toThrow('wasn’t requested first');
  // Six bytes against a limit of five. The refusal comes before anything is stored, so the permit
  // stays usable for 'hello', which is exactly five.
  await expect(upload(form, 'hello!')).rejects.toThrow('too large');
  expect(() => uploadedFile(visit, form.id)).toThrow('hasn’t been uploaded');
  await upload(form, 'hello');
  await upload(form, 'hello');
  // Also five bytes, so the size check lets it through and the comparison with the stored bytes
  // refuses it.
  await expect(upload(form, 'other')).rejects.toThrow('Another file');
  expect(uploadedFile(visit, form.id).bytes.toString()).toBe('hello');
});
