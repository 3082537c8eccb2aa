/*
 * Tests the marketing integrations from the outside, through the same requests that a browser or
 * client would send. Each test opens a world of its own, so codes, grants and mails of one can't
 * reach another. They check the public page, the Meta connection and the mails that ask for a
 * Google rating.
 */
import { expect, test } from 'vitest';
import { APP, openWorld } from '#sandbox/openWorld.ts';

async function openSalon() {
  const { ask, control, query } = await openWorld();
  // Only the status is returned, since the effect is read from the public page.
  const put = async (path: string, attributes: object) =>
    (await ask(`/api/${path}`, { method: 'PUT', body: { data: { attributes } } })).status;
  const publicPage = async () => (await ask('/providers/5')).text();
  return { ask, control, query, put, publicPage };
}

test('only the exact form of a tracking id reaches the public page, and each provider stands alone', async () => {
  const { put, publicPage } = await openSalon();
  const google = (trackingId: string | null) => put('tracking-codes/google', { trackingId });
  expect(await google('G-"><script>')).toBe(422);
  expect(await google('G-ABC123DEF4')).toBe(200);
  expect(await put('tracking-codes/facebook', { trackingId: '123456789012345' })).toBe(200);
  expect(await publicPage()).toContain('G-ABC123DEF4');
  // Null takes the code away again. The Facebook code must survive this, which the last line
  // checks.
  expect(await google(null)).toBe(200);
  const page = await publicPage();
  expect(page).not.toContain('G-ABC123DEF4');
  expect(page).toContain('123456789012345');
});

test('what Meta gives out counts once, and for the address that it was given to', async () => {
  const { ask, query } = await openSalon();
  const back = `${APP}/add-ons/integrations/fb-and-ig-bookings/setup`;
  const asked = new URLSearchParams({ redirect_uri: back, state: 'abc', page: '0' });
  // The redirect isn't followed, because the code is in its `Location` header.
  const { headers } = await ask(`/meta/answer?${asked}`, { redirect: 'manual' });
  const code = new URL(headers.get('location')!).searchParams.get('code');
  const connect = async (redirectUri: string) => {
    const input = `{ code: "${code}", redirectUri: "${redirectUri}" }`;
    const { data } = await query(`mutation { Partners_connectMetaBookings(input: ${input}) { pageName } }`);
    return data?.Partners_connectMetaBookings.pageName;
  };
  expect(await connect(back)).toEqual(expect.any(String));
  // The same code and address a second time: the mutation is refused, so there is no page name to
  // read.
  expect(await connect(back)).toBeUndefined();
});

test('only who was happy is asked to tell Google', async () => {
  const { control, query } = await openSalon();
  await query('mutation { Partners_updateGoogleRatingBoost(input: { isEnabled: true }) { isEnabled } }');
  const asked = async (rating: number) => {
    await control('reviews', { rating });
    const sent = (await control('outbox')) as { subject?: string }[];
    // Counts all such mails in the outbox so far, not just those for this review. The 1 after the
    // second review therefore also proves that the first sent none.
    return sent.filter(({ subject }) => subject?.includes('Google')).length;
  };
  expect(await asked(3)).toBe(0);
  expect(await asked(5)).toBe(1);
});
