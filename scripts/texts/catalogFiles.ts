import { createHash } from 'node:crypto';
import { existsSync, globSync, readFileSync } from 'node:fs';
import type { TranslationCatalog } from '#src/localisation/texts/catalogs.ts';
import type { SourceText, SourceTexts } from './extractTexts.ts';
import { spellTexts } from './englishSpellings.ts';
import { countForms, PLURAL_FORMS } from './pluralForms.ts';

const MARKER_LANGUAGE = 'ach_UG';

/** Key to translated forms. */
export type Translations = Record<string, string[]>;

const PLACEHOLDER = /%\{\w+\}/g;
const TAG = /<[\w-]+/g;

export const catalogPath = (lang: string, domain: string) => `locales/${lang}/${domain}.json`;

const formsNeeded = (lang: string, { texts }: SourceText) => (texts.length === 1 ? 1 : countForms(lang));

export function readTranslations(lang: string, domain: string): Translations {
  const path = catalogPath(lang, domain);
  if (!existsSync(path)) return {};
  const { locale_data } = JSON.parse(readFileSync(path, 'utf8')) as TranslationCatalog;
  const { '': _header, ...translations } = locale_data[domain] ?? {};
  return translations as Translations;
}

/** "crwdns", an id, the form's number, the placeholders, "crwdne" and the same again. */
function markText(domain: string, { key, texts }: SourceText): string[] {
  const id = createHash('sha1').update(`${domain}\n${key}`).digest().readUInt32BE();
  return texts.map((text, index) => {
    const form = texts.length === 1 ? 0 : [1, 5][index];
    return `crwdns${id}:${form}${(text.match(PLACEHOLDER) ?? []).join('')}crwdne${id}:${form}`;
  });
}

/** The translations that are still valid: those of texts that still exist, with the right number of plural forms. */
function keepTranslations(lang: string, domain: string, entries: Map<string, SourceText>): Translations {
  const kept = Object.entries(readTranslations(lang, domain)).filter(([key, forms]) => {
    const text = entries.get(key);
    return text && forms.length === formsNeeded(lang, text) && forms.some(Boolean);
  });
  return Object.fromEntries(kept);
}

export function writeCatalog(lang: string, domain: string, translations: Translations): string {
  const header = { domain, plural_forms: PLURAL_FORMS[lang], lang };
  const keys = Object.keys(translations).toSorted();
  const messages = { '': header, ...Object.fromEntries(keys.map((key) => [key, translations[key]])) };
  return `${JSON.stringify({ domain, locale_data: { [domain]: messages } }, null, 2)}\n`;
}

const BUNDLE = `// Written by scripts/texts.ts: everything this language says. In a build it comes with the code of each area.
export const first = Object.values(import.meta.glob('./*.json', { eager: true, import: 'default' }));
export const areas = {};
export const ahead = [];
`;

/** Every file below locales/ with the content it should have; undefined for those that should go. */
export function planCatalogs(texts: SourceTexts): Map<string, string | undefined> {
  const files = new Map<string, string | undefined>(globSync('locales/*/*').map((file) => [file, undefined]));
  for (const lang of Object.keys(PLURAL_FORMS)) {
    for (const [domain, entries] of texts) {
      const translations =
        lang === MARKER_LANGUAGE
          ? Object.fromEntries([...entries].map(([key, text]) => [key, markText(domain, text)]))
          : (spellTexts(lang, entries.values()) ?? keepTranslations(lang, domain, entries));
      files.set(catalogPath(lang, domain), writeCatalog(lang, domain, translations));
      if (Object.keys(translations).length) files.set(`locales/${lang}/catalogs.ts`, BUNDLE);
    }
  }
  return files;
}

/** An untranslated text with what helps to translate it. */
interface Draft {
  /** To be translated. */
  forms: string[];
  place: string;
  german?: string[];
  /** What the same English text is called in another area. */
  elsewhere?: string[];
}

/** The untranslated texts of a language, by domain and key. The drafts are in English, or as they are elsewhere. */
export function findMissing(lang: string, texts: SourceTexts): Record<string, Record<string, Draft>> {
  const known = new Map(
    [...texts].map(([domain, entries]) => [domain, keepTranslations(lang, domain, entries)]),
  );
  const elsewhere: Translations = Object.assign({}, ...known.values());
  const drafts = [...texts].map(([domain, entries]) => {
    const german = readTranslations('de_DE', domain);
    const open = [...entries.values()].filter(({ key }) => !known.get(domain)![key]?.every(Boolean));
    const draftOf = (text: SourceText): Draft => ({
      forms: Array.from(
        { length: formsNeeded(lang, text) },
        (_, form) => text.texts[form] ?? text.texts.at(-1)!,
      ),
      place: text.place,
      german: german[text.key],
      elsewhere: elsewhere[text.key],
    });
    return [domain, Object.fromEntries(open.map((text) => [text.key, draftOf(text)]))] as const;
  });
  return Object.fromEntries(drafts.filter(([, found]) => Object.keys(found).length));
}

/** What a translator sends back: the drafts as they were, or only their forms. */
export type Translated = Record<string, Record<string, string[] | Pick<Draft, 'forms'>>>;

/** Adds translations to the catalogs' own. None is taken if one belongs to no text or lacks a plural form. */
export function addTranslations(lang: string, texts: SourceTexts, translated: Translated) {
  const faults: string[] = [];
  const added = Object.entries(translated).map(([domain, drafts]) => {
    const forms = Object.entries(drafts).map(([key, draft]) => {
      const given = Array.isArray(draft) ? draft : draft.forms;
      const text = texts.get(domain)?.get(key);
      if (!text) faults.push(`${domain} has no text ${JSON.stringify(key)}.`);
      else if (given.length !== formsNeeded(lang, text))
        faults.push(`${domain}: ${JSON.stringify(key)} needs ${formsNeeded(lang, text)} forms.`);
      return [key, given] as const;
    });
    return [domain, { ...readTranslations(lang, domain), ...Object.fromEntries(forms) }] as const;
  });
  return { faults, catalogs: added };
}

const namesIn = (text: string, pattern: RegExp) => [...new Set(text.match(pattern))].toSorted().join(' ');

/** Translations that would lose a value or a link, or show a "%{name}" that nobody fills. */
export function findBroken(texts: SourceTexts): string[] {
  const languages = Object.keys(PLURAL_FORMS).filter((lang) => lang !== MARKER_LANGUAGE);
  return languages.flatMap((lang) =>
    [...texts].flatMap(([domain, entries]) =>
      Object.entries(keepTranslations(lang, domain, entries))
        .filter(([key, forms]) => !forms.every((form) => !form || fits(form, entries.get(key)!)))
        .map(([key]) => `${catalogPath(lang, domain)}: ${JSON.stringify(key)}`),
    ),
  );
}

function fits(form: string, { texts }: SourceText): boolean {
  const source = texts.join(' ');
  const isComplete = namesIn(form, PLACEHOLDER) === namesIn(source, PLACEHOLDER);
  // A form for one thing may say "one" in place of its number.
  const sparesNumber =
    texts.length > 1 && (form.match(PLACEHOLDER) ?? []).every((name) => source.includes(name));
  return (isComplete || sparesNumber) && namesIn(form, TAG) === namesIn(source, TAG);
}

/** The English at the end of a sentence, where names have capital letters: "Tap to Pay", but "No longer sold". */
const SENTENCE = /\s\p{Ll}+\P{L}*$/u;

/**
 * Texts for which somebody has handed in the English draft. A name is the same in every language; a text is left in
 * English if German and Arabic repeat it, but another language has its own words, or if it reads like a sentence.
 */
export function findLeftInEnglish(texts: SourceTexts, read = readTranslations): string[] {
  const languages = Object.keys(PLURAL_FORMS).filter((lang) => !/^(en_|ach_)/.test(lang));
  return [...texts].flatMap(([domain, entries]) => {
    const known = new Map(languages.map((lang) => [lang, read(lang, domain)]));
    return [...entries.values()]
      .filter(({ key, texts: [english = ''] }) => {
        const repeats = (lang: string) => known.get(lang)?.[key]?.[0] === english;
        const isTranslated = languages.some((lang) => known.get(lang)?.[key]?.[0] && !repeats(lang));
        const words = english.replace(PLACEHOLDER, '');
        const hasMeaning = isTranslated ? /\p{L}/u.test(words) : SENTENCE.test(words);
        return hasMeaning && repeats('de_DE') && repeats('ar_SA');
      })
      .map(({ key }) => `${domain}: ${JSON.stringify(key)}`);
  });
}
