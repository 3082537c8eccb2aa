import { reportError } from '#src/core/monitoring/reportError.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { addCatalog, type TranslationCatalog } from './catalogs.ts';

/** What a language says: `locales/<language>/catalogs.ts`. */
export interface LanguageTexts {
  /** What the first page says. */
  first: TranslationCatalog[];
  /** The catalogs that come with the views, by domain. */
  areas: Partial<Record<string, () => Promise<{ default: TranslationCatalog }>>>;
  /** The domains that an address is known to need, by a pattern for its path. */
  ahead: [path: string, domains: string][];
}

let areas: LanguageTexts['areas'] = {};
const arriving = new Map<string, Promise<void>>();

async function bringCatalog(domain: string) {
  try {
    const importCatalog = areas[domain];
    if (importCatalog) addCatalog((await importWithRetry(importCatalog)).default);
  } catch (error) {
    // The view opens all the same, with the source texts. The next one that needs them asks again.
    arriving.delete(domain);
    reportError(error, { domain }, { area: 'language' });
  }
}

/** Brings the texts of some domains, "customers_default checkout_default", in the page's language. */
async function bringTexts(domains: string) {
  await Promise.all(
    domains.split(' ').map((domain) => {
      const catalog = arriving.get(domain) ?? bringCatalog(domain);
      arriving.set(domain, catalog);
      return catalog;
    }),
  );
}

declare global {
  /** In a build each `import()` waits for the texts of the code behind it: `scripts/texts/textsWithCode.ts`. */
  var bringTexts: (domains: string) => Promise<void>;
}
globalThis.bringTexts = bringTexts;

export function startTexts(texts: LanguageTexts) {
  areas = texts.areas;
  arriving.clear();
  texts.first.forEach(addCatalog);
  for (const [path, domains] of texts.ahead)
    if (new RegExp(path).test(location.pathname)) void bringTexts(domains);
}
