import { importWithRetry } from '#src/core/registry/importWithRetry.ts';

/** From then on the page's cookies are those of `url`: inside the phone app the page has an address without any. */
export async function installCookieJar({ url }: { url: string }): Promise<void> {
  const { createCookieJar } = await importWithRetry(() => import('./cookieJar.ts'));
  const { read, write } = createCookieJar(url);
  Object.defineProperty(document, 'cookie', { configurable: true, get: read, set: write });
}
