// What the services write themselves, in languages that have a file for it.
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { wordsToTranslate } from '#sandbox/engines/messages/words.ts';
import type { Translated } from './catalogFiles.ts';

/** The name under which translators get and send these texts, beside the areas of the application. */
export const SERVICES = 'services';

const COLUMNS = ['en_US', 'en_GB', 'de_DE', 'cs_CZ', 'ar_SA'];
const fileOf = (lang: string) => `sandbox/languages/${lang}.json`;
const readWords = (lang: string): Record<string, string> =>
  existsSync(fileOf(lang)) ? (JSON.parse(readFileSync(fileOf(lang), 'utf8')) as Record<string, string>) : {};

export function missingWords(lang: string) {
  const known = readWords(lang);
  const open = COLUMNS.includes(lang)
    ? []
    : Object.entries(wordsToTranslate()).filter(([english]) => !known[english]);
  const drafts = open.map(
    ([english, german]) => [english, { forms: [english], place: 'sandbox', german: [german] }] as const,
  );
  return drafts.length ? { [SERVICES]: Object.fromEntries(drafts) } : {};
}

const valuesIn = (text: string) => (text.match(/\$\d/g) ?? []).toSorted().join('');

/** Adds translations, unless one belongs to no text or loses a value. */
export function addWords(lang: string, drafts: Translated[string]): string[] {
  // A file would take the place of the words there.
  if (COLUMNS.includes(lang))
    return Object.keys(drafts).map(
      (english) => `${SERVICES}: ${JSON.stringify(english)} belongs into a words.ts.`,
    );
  const living = wordsToTranslate();
  const added = Object.entries(drafts).map(
    ([english, draft]) => [english, (Array.isArray(draft) ? draft : draft.forms)[0]!] as const,
  );
  const faults = added.flatMap(([english, text]) => {
    if (!(english in living)) return [`${SERVICES} have no text ${JSON.stringify(english)}.`];
    return valuesIn(english) === valuesIn(text)
      ? []
      : [`${SERVICES}: keep the values of ${JSON.stringify(english)}.`];
  });
  if (faults.length) return faults;
  const all = Object.entries({ ...readWords(lang), ...Object.fromEntries(added) });
  const kept = all.filter(([english]) => english in living).toSorted(([a], [b]) => (a < b ? -1 : 1));
  mkdirSync('sandbox/languages', { recursive: true });
  writeFileSync(fileOf(lang), `${JSON.stringify(Object.fromEntries(kept), null, 2)}\n`);
  return [];
}
