/*
 * Tests the professional profile through the GraphQL interface and the pages and files around it.
 * Pictures go the way a browser sends them: a prepared upload gives an id, an address and a
 * policy, the file is posted there, and only then does the portfolio take the id. A refused
 * mutation shows as null data. Switching the session to another person, in the same world, shows
 * what that person may not touch.
 */
import { expect, test } from 'vitest';
import { APP, openWorld, origin } from '#sandbox/openWorld.ts';

/**
 * The alias gives the result the same name whichever mutation is called, so tests can read
 * data.answer.
 */
const mutation = (call: string, fields = 'id') =>
  `mutation { answer: ProfessionalProfiles_professionalProfile${call} { ${fields} } }`;

/**
 * Posts only the header of a picture, enough to carry the size that the crop test relies on.
 */
async function uploadPicture({ id, url, policy }: Record<'id' | 'url' | 'policy', string>) {
  const form = new FormData();
  form.set('key', id);
  form.set('policy', policy);
  // The beginning of a PNG of 768 by 512 px.
  form.set('file', new Blob([Buffer.from('89504e470d0a1a0a0000000d494844520000030000000200', 'hex')]));
  await fetch(url, { method: 'POST', body: form, headers: { 'X-Requested-With': 'test' } });
}

// The inputs break one rule at a time: seven interests where six are allowed, a language that
// isn't offered, a handle that would lead to another path, and an upload that was never prepared.
test.each([
  'interestIds: ["music", "films", "books", "art", "yoga", "dogs", "cats"]',
  'languageCodes: ["xx"]',
  'socialNetworks: [{ type: X, handle: "../elsewhere" }]',
  'avatarUploadId: "unknown"',
])('a profile refuses %s', async (input) => {
  const { query } = await openWorld();
  expect((await query(mutation(`Update(input: { ${input} })`))).data).toBeNull();
});

test('a picture is cropped only inside its edges, and only its owner changes it', async () => {
  const { ask, control, query } = await openWorld();
  const { id, url, policy } = (await query(mutation('UploadPrepare', 'id url policy'))).data.answer;
  await uploadPicture({ id, url, policy });
  await query(mutation(`PortfolioImagesAdd(uploadIds: ["${id}"])`, 'rejectedUploadIds'));
  // The crop is 512 wide in a picture of 768, so cropX can be 256 at most: 256 + 512 = 768 just
  // fits, while 257 + 512 = 769 reaches over the edge.
  const crop = (cropX: number) =>
    mutation(
      `PortfolioImageCrop(id: "${id}", crop: { cropX: ${cropX}, cropY: 0, cropWidth: 512, cropHeight: 512 })`,
    );

  expect((await query(crop(256))).errors).toBeUndefined();
  expect((await query(crop(257))).data).toBeNull();
  await control('session', { person: 'stylist' });
  expect((await query(crop(0))).data).toBeNull();
  expect((await query(mutation(`PortfolioImageDelete(id: "${id}")`))).data).toBeNull();
  // Still the owner's crop at 256, which proves that neither the stylist's crop at 0 nor the
  // deletion had an effect.
  expect(await (await ask(`/profile-images/${id}`)).text()).toContain('viewBox="256 0 512 512"');
});

test("another record's file is neither published nor destroyed through a portfolio", async () => {
  const { ask, control, query } = await openWorld();
  const { id, attributes } = (await (await ask('/api/inventory/photo-presigns', { method: 'POST' })).json())
    .data;
  // The file belongs to an inventory photo, whose attributes supply the address and policy of the
  // upload.
  await uploadPicture({ id, ...attributes });
  await control('session', { person: 'stylist' });
  expect(
    (await query(mutation(`PortfolioImagesAdd(uploadIds: ["${id}"])`, 'rejectedUploadIds'))).data,
  ).toBeNull();
  await query(mutation(`PortfolioImageDelete(id: "${id}")`));
  // The answer to the deletion isn't looked at; what counts is that the file can still be fetched.
  expect((await ask(`/storage/${id}`)).status).toBe(200);
});

test('who takes no bookings has no public page', async () => {
  const { ask, control, query } = await openWorld();
  await control('session', { person: 'trainee' });
  const { profile } = (await query('{ profile: ProfessionalProfiles_professionalProfile { slug } }')).data;
  expect((await ask(`/p/${profile.slug}`)).status).toBe(404);
});

test("Instagram's code goes only to the application, and serves once", async () => {
  const { ask, query } = await openWorld();
  // The redirect isn't followed, because the code has to be read from its location header.
  const allow = (back: string) =>
    ask(`/instagram/answer?allowed=yes&redirect_uri=${back}`, { redirect: 'manual' });
  expect((await allow('https://elsewhere.example/')).status).toBe(400);

  const code = new URL((await allow(`${APP}/back`)).headers.get('location')!, origin).searchParams.get(
    'code',
  );
  const connect = mutation(`ConnectWithInstagram(input: { code: "${code}", redirectUri: "${APP}/back" })`);
  expect((await query(connect)).errors).toBeUndefined();
  // The same mutation again, now with a code that has been used.
  expect((await query(connect)).data).toBeNull();
});
