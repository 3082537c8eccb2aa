/*
 * Keeps the loaded translations in one map by domain and answers lookups from it. Until a domain
 * is added, and for a missing or empty form, a lookup gives undefined, so that the caller can fall
 * back to the source text.
 */
import { parsePluralRule } from './pluralRule.ts';

interface CatalogHeader {
  domain: string;
  plural_forms: string;
  lang: string;
}

/** One domain in one language. In the message table, the empty key has the header, all others have plural forms. */
export interface TranslationCatalog {
  domain: string;
  locale_data: Record<string, Record<string, CatalogHeader | string[]>>;
}

interface LoadedCatalog {
  messages: Record<string, CatalogHeader | string[]>;
  getFormIndex: (count: number) => number;
}

const catalogs = new Map<string, LoadedCatalog>();

export function addCatalog({ domain, locale_data }: TranslationCatalog) {
  const messages = locale_data[domain];
  if (!messages) throw new Error(`The catalog of ${domain} holds another domain.`);
  const header = messages[''] as CatalogHeader;
  // A second catalog of a domain replaces the first as a whole; their messages aren't merged.
  catalogs.set(domain, { messages, getFormIndex: parsePluralRule(header.plural_forms) });
}

export const clearCatalogs = () => catalogs.clear();

/**
 * The empty key is refused because it holds the header, not forms. The check for own keys stops a
 * text such as "toString" from finding an inherited member.
 */
function formsOf(catalog: LoadedCatalog | undefined, key: string): string[] {
  return key && catalog && Object.hasOwn(catalog.messages, key) ? (catalog.messages[key] as string[]) : [];
}

export const contextKey = (context: string, text: string) => `${context}\u0004${text}`;

export const lookUp = (domain: string, key: string): string | undefined =>
  formsOf(catalogs.get(domain), key)[0] || undefined;

export function lookUpPlural(domain: string, key: string, count: number): string | undefined {
  const catalog = catalogs.get(domain);
  const forms = formsOf(catalog, key);
  // An index past the end of the forms gives undefined, like an empty form.
  return (catalog && forms[catalog.getFormIndex(count)]) || undefined;
}
