import { noContent, Refusal } from '#sandbox/http/answers.ts';
import { clientPage } from '#sandbox/http/clientPage.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import { everyWorld } from '#sandbox/world/World.ts';
import { fileAnswer } from './storage.ts';

async function readForm({ body, headers }: RestRequest) {
  try {
    const type = headers['content-type'] ?? '';
    return await new Response(new Uint8Array(body as Buffer), {
      headers: { 'Content-Type': type },
    }).formData();
  } catch {
    throw new Refusal(400, 'Send the upload as form data.');
  }
}

export default restDomain(
  {
    'POST /': async (request) => {
      const { tables, world } = request;
      const form = await readForm(request);
      const [key, file] = [form.get('key'), form.get('file')];
      const place = typeof key === 'string' ? tables.files.get(key) : undefined;
      if (!place?.permit || place.permit.policy !== form.get('policy'))
        throw new Refusal(403, 'This upload wasn’t requested first.');
      if (place.permit.expiresAt < world.clock.milliseconds)
        throw new Refusal(403, 'This upload has expired.');
      if (!(file instanceof File)) throw new Refusal(400, 'There’s no file in the form data.');
      if (file.size > place.permit.largest) throw new Refusal(413, 'This file is too large.');
      const bytes = Buffer.from(await file.arrayBuffer());
      // An uploaded file can't be replaced, because it may have been checked since. The same content again is a
      // repeat after a lost answer.
      if (!place.bytes) tables.files.change(place.id, { name: file.name, type: file.type, bytes });
      else if (!place.bytes.equals(bytes))
        throw new Refusal(409, 'Another file has already been uploaded here.');
      return noContent();
    },

    'GET /:id': ({ world, params }) => {
      // Pages that read a picture's pixels request it without a cookie, so all worlds are searched. Ids can't be
      // guessed.
      const worlds = [world, ...everyWorld()];
      const { tables, clock } = worlds.find((place) => place.tables.files.get(params.id)) ?? world;
      const file = tables.files.need(params.id);
      if (file.isGuarded) throw new Refusal(404, 'This file doesn’t exist.');
      // Whoever was sent the address opens it from a mail.
      if (clock.milliseconds >= (file.addressEndsAt ?? Infinity))
        return {
          ...clientPage('This link has expired', '<p>Please ask the salon for a new one.</p>'),
          status: 404,
        };
      return fileAnswer(file);
    },
  },
  '/storage',
);
