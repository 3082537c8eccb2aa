// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest';
import {
  blobToBase64,
  buildAwardAssetList,
  downloadAwardAsset,
  getAwardAssetLanguage,
} from './awardAssets.ts';
import { getAwardDeliveryOptions } from './deliveryOptions.ts';

// The stubbed fetch is global and would otherwise carry over into the next test.
afterEach(() => vi.unstubAllGlobals());

/**
 * The address defaults to the type, so that the expected lines below show which entry was kept.
 */
const asset = (type: string, url = type) => ({ type, url });

test('assets stand in their order, unknown ones and further QR codes are left out', () => {
  // Deliberately out of order: the story is sent first but has to come last, and of the two QR
  // codes the one sent first is kept.
  const sent = [
    asset('SOCIAL_STORY'),
    asset('QR_CODE', 'first'),
    asset('CERTIFICATE'),
    asset('QR_CODE', 'second'),
    asset('HOLOGRAM'),
  ];
  expect(buildAwardAssetList(sent).map(({ id, url }) => `${id} ${url}`)).toEqual([
    'certificate CERTIFICATE',
    'qr-code first',
    'social-story SOCIAL_STORY',
  ]);
  // An award without assets gives an empty list, not an error.
  expect(buildAwardAssetList(null)).toEqual([]);
});

test.each([
  ['https://x.invalid/a', 'https://x.invalid/a?dl=1'],
  ['https://x.invalid/a?b=1', 'https://x.invalid/a?b=1&dl=1'],
])('%s is asked for as %s', async (url, asked) => {
  // Created anew for each case, so the check sees only that case's call.
  const fetch = vi.fn(async () => new Response('x'));
  vi.stubGlobal('fetch', fetch);
  await downloadAwardAsset(url);
  expect(fetch).toHaveBeenCalledWith(asked);
});

// Two different failures: first an answer with an error status, for which fetch still resolves,
// then a request that gets no answer and rejects.
test('a failed download says why', async () => {
  vi.stubGlobal('fetch', async () => new Response('', { status: 404, statusText: 'Not Found' }));
  await expect(downloadAwardAsset('/a')).rejects.toThrow('Failed to fetch asset: 404 Not Found');
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('down')));
  await expect(downloadAwardAsset('/a')).rejects.toThrow('Network error while fetching asset');
});

test('a picture becomes text', async () => {
  // The result is compared with plain base64, which proves that the data URL's prefix is gone.
  expect(await blobToBase64(new Blob(['salon'], { type: 'text/plain' }))).toBe(btoa('salon'));
});

// Locales come with a hyphen or an underscore, and a language without pictures of its own gets the
// English ones.
test.each([
  ['ar-SA', 'ar'],
  ['ar_SA', 'ar'],
  ['de-DE', 'en'],
])('the assets for %s are in %s', (locale, language) => expect(getAwardAssetLanguage(locale)).toBe(language));

// A name of nothing but spaces counts as no name, so the sentence has no gap in it.
test.each([
  ['Fern & Fold', 'Each Fern & Fold location will receive an award pack'],
  ['  ', 'Each location will receive an award pack'],
])('the first choice for "%s"', (name, description) =>
  expect(getAwardDeliveryOptions(name)[0]).toMatchObject({ value: 'each-location', description }),
);
