/*
 * Checks that public links keep the configured port but not its path, and that values from outside
 * are encoded.
 */
import { expect, test, vi } from 'vitest';

// Must run before `publicLinks.ts` is loaded, hence the dynamic import below.
vi.hoisted(() => {
  globalThis.BRAMTIC_VARS = { QUORVEL_SPA_URL: 'https://quorvel.example:8443/partners' };
});
const { buildSubdomainUrl, getMarketplaceProviderUrl, getProfilePreviewUrl } =
  await import('./publicLinks.ts');

test('profiles stand on the marketplace, whatever a slug holds', () => {
  expect(getMarketplaceProviderUrl('5')).toBe('https://www.quorvel.example:8443/providers/5');
  expect(getProfilePreviewUrl({ slug: 'fern/../fold', previewToken: 'a&b' }, { id: '5' })).toBe(
    'https://www.quorvel.example:8443/a/fern%2F..%2Ffold?preview=a%26b&pId=5',
  );
});

test('an address made of numbers keeps its host', () => {
  const url = buildSubdomainUrl({
    protocol: 'http:',
    subdomain: 'www',
    host: '127.0.0.1:80',
    pathname: '/a/b',
  });
  // Port 80 is the default for `http:`, so `URL` drops it.
  expect(url).toBe('http://127.0.0.1/a/b');
});
