import type { Page } from '@playwright/test';

/** Gives the code that the page asks for from now on. It is fetched apart: the browser may never hand out its own copy. */
export function followLoadedCode(page: Page) {
  const scripts = new Map<string, string>();
  page.on('request', (request) => {
    const address = request.url();
    if (address.endsWith('.js') && !scripts.has(address)) scripts.set(address, '');
  });
  return async () => {
    for (const [address, code] of scripts)
      if (!code) scripts.set(address, await (await page.request.get(address)).text());
    return [...scripts.values()].join('\n');
  };
}
