// @vitest-environment jsdom
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { FileUploader } from './FileUploader.ts';
import { uploadWithPresign } from './uploadWithPresign.ts';

// A storage on another host that refuses any file called "refused".
const received: string[] = [];
/**
 * Both get their values in `beforeAll`, so read them only inside tests, not while the file loads.
 */
let storage: Server;
let url: string;

beforeAll(async () => {
  // The word "refused" is sought in the whole form, where the file's name also appears. Without
  // the header for other origins, the page couldn't read the status, and the error would say "no
  // answer" instead of 403. Only posts are recorded, so a preflight request adds nothing.
  storage = createServer(async (request, response) => {
    const body = await text(request);
    if (request.method === 'POST') received.push(body);
    response.writeHead(body.includes('refused') ? 403 : 204, { 'Access-Control-Allow-Origin': '*' }).end();
  });
  // Port 0 lets the system pick a free port, which is known only once the server listens.
  await new Promise<void>((resolve) => storage.listen(0, '127.0.0.1', resolve));
  url = `http://127.0.0.1:${(storage.address() as AddressInfo).port}/`;
  // jsdom lacks this function, and `uploadToPresignedUrl` calls it after each successful upload.
  URL.createObjectURL = () => 'blob:picture';
});
afterAll(() => storage.close());
// Empties the array in place, since the server keeps adding to this same one.
beforeEach(() => void received.splice(0));

const file = (name: string) => new File(['12345'], name, { type: 'image/png' });
/**
 * The leading "; " keeps `filename="…"` from matching as a field.
 */
const fieldsOf = (form = '') => [...form.matchAll(/; name="([^"]+)"/g)].map(([, name]) => name);

test('each file goes where its service prepared a place, the form first', async () => {
  const onUploaded = vi.fn();
  // `amzPolicy` must arrive as "amz-policy" and the empty field not at all; `url` and `cdnUrl` are
  // taken out before the form is built.
  const action = vi.fn(async ({ filename }: { filename: string }) => ({
    body: { data: { id: `id-${filename}`, attributes: { url, cdnUrl: 'x', amzPolicy: 'p', empty: '' } } },
  }));
  const files = [file('a.png'), file('b.png')];
  const uploaded = await uploadWithPresign(files, ({ name }) => ({ payload: { filename: name }, action }), {
    onUploaded,
  });
  expect(uploaded.map(({ id, url: shown }) => [id, shown])).toEqual([
    ['id-a.png', 'blob:picture'],
    ['id-b.png', 'blob:picture'],
  ]);
  expect(onUploaded).toHaveBeenCalledTimes(2);
  // Uploads run in parallel, so the forms may arrive in either order; the two expected entries are
  // equal for that reason.
  expect(received.map(fieldsOf)).toEqual([
    ['amz-policy', 'file'],
    ['amz-policy', 'file'],
  ]);
});

test('a storage that refuses makes the upload fail', async () => {
  const action = async () => ({ body: { data: { id: '1', attributes: { url } } } });
  const upload = uploadWithPresign([file('refused.png')], () => ({ payload: {}, action }));
  await expect(upload).rejects.toThrow("refused.png couldn't be uploaded (403)");
});

// `startUpload` has to resolve despite the refusal: one error, one completion with the key
// "3/front.png", and a total progress that still ends at 100.
test('one refused picture leaves the others on their way', async () => {
  const uploader = new FileUploader(
    [file('refused.png'), file('front.png')],
    '3',
    async ({ name }, location) => ({
      url,
      key: `${location}/${name}`,
    }),
  );
  const [onCompletion, onError, onProgress] = [vi.fn(), vi.fn(), vi.fn()];
  uploader.registerCompletionCallback(onCompletion);
  uploader.registerErrorCallback(onError);
  uploader.registerProgressCallback(onProgress);
  await uploader.startUpload();
  expect(onCompletion.mock.calls.map(([, result]) => result)).toEqual([{ key: '3/front.png' }]);
  expect(onError).toHaveBeenCalledTimes(1);
  expect(onProgress).toHaveBeenLastCalledWith({ totalProgress: 100 });
});
