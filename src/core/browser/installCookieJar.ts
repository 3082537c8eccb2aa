import { importWithRetry } from '#src/core/registry/importWithRetry.ts';

/** Gives the page the cookies of `url`: inside the phone app, its own address can't have any. */
export async function installCookieJar({ url }: { url: string }): Promise<void> {
  const { createCookieJar } = await importWithRetry(() => import('./cookieJar.ts'));
  const { read, write } = createCookieJar(url);
  Object.defineProperty(document, 'cookie', { configurable: true, get: read, set: write });
}
