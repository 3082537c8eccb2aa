import { reportError } from '#src/core/monitoring/reportError.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { addCatalog, type TranslationCatalog } from './catalogs.ts';

/** The translations of a language: `locales/<language>/catalogs.ts`. */
export interface LanguageTexts {
  /** The texts of the first page. */
  first: TranslationCatalog[];
  /** The texts that load with the views, by domain. */
  areas: Partial<Record<string, () => Promise<{ default: TranslationCatalog }>>>;
  /** The domains that a page is known to need, by a pattern for its path. */
  ahead: [path: string, domains: string][];
}

let areas: LanguageTexts['areas'] = {};
const arriving = new Map<string, Promise<void>>();

async function bringCatalog(domain: string) {
  try {
    const importCatalog = areas[domain];
    if (importCatalog) addCatalog((await importWithRetry(importCatalog)).default);
  } catch (error) {
    // The view opens anyway, with the source texts. The next view that needs them tries again.
    arriving.delete(domain);
    reportError(error, { domain }, { area: 'language' });
  }
}

/** Loads the texts of some domains, "customers_default checkout_default", in the page's language. */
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
  /** In a build, each `import()` also waits for the texts of its code: `scripts/texts/textsWithCode.ts`. */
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
