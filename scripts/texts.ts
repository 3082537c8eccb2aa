// Brings the catalogs in locales/ up to date with the texts in src/.
//   node scripts/run.mjs texts                    extract; the translations of living texts stay
//   node scripts/run.mjs texts --check            only tell what that would change
//   node scripts/run.mjs texts --missing de_DE    what is untranslated, as JSON to fill in
//   node scripts/run.mjs texts --add de_DE FILE   take such a filled JSON into the catalogs
import { existsSync, globSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import {
  addTranslations,
  catalogPath,
  findBroken,
  findLeftInEnglish,
  findMissing,
  planCatalogs,
  type Translated,
  writeCatalog,
} from './texts/catalogFiles.ts';
import { MARKER_LOCALE } from '#src/localisation/languages/currentLanguage.ts';
import { LOCALES } from '#src/localisation/languages/locales.ts';
import { extractTexts, readSources, type SourceTexts } from './texts/extractTexts.ts';
import { findStraightMarks } from './texts/findStraightMarks.ts';
import { PLURAL_FORMS } from './texts/pluralForms.ts';
import { addWords, missingWords, SERVICES } from './texts/serviceWords.ts';

const read = (file: string) => (existsSync(file) ? readFileSync(file, 'utf8') : undefined);

function write(file: string, content: string | undefined) {
  if (content === undefined) return rmSync(file);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, content);
}

/** Reports only on the areas in the file, and on the services: a language is translated area by area. */
function addFile(lang: string, file: string, texts: SourceTexts): string[] {
  const { [SERVICES]: words = {}, ...translated } = JSON.parse(readFileSync(file, 'utf8')) as Translated;
  const { faults, catalogs } = addTranslations(lang, texts, translated);
  if (faults.length) return faults;
  const wordFaults = addWords(lang, words);
  for (const [domain, all] of catalogs) write(catalogPath(lang, domain), writeCatalog(lang, domain, all));
  const areas = new Map([...texts].filter(([domain]) => domain in translated));
  updateCatalogs(texts, false);
  return [...wordFaults, ...tellBroken(areas), ...tellMissing(areas, [lang])];
}

const tellBroken = (texts: SourceTexts) =>
  findBroken(texts).map((place) => `${place}: keep the placeholders and tags of the source text.`);

function updateCatalogs(texts: SourceTexts, isCheck: boolean): string[] {
  const outdated = [...planCatalogs(texts)].filter(([file, content]) => content !== read(file));
  if (!isCheck) for (const [file, content] of outdated) write(file, content);
  const broken = tellBroken(texts);
  const isOutdated = isCheck && outdated.length > 0;
  return isOutdated
    ? [...broken, `${outdated[0]![0]} is out of date. Run: node scripts/run.mjs texts`]
    : broken;
}

/** The languages in which every text has to be there: English is in the code. */
const TRANSLATED = LOCALES.filter((locale) => !locale.startsWith('en-') && locale !== MARKER_LOCALE).map(
  (locale) => locale.replace('-', '_'),
);

function tellMissing(texts: SourceTexts, languages: readonly string[]): string[] {
  const missing = languages.flatMap((lang) =>
    Object.entries({ ...findMissing(lang, texts), ...missingWords(lang) }).flatMap(([domain, entries]) =>
      Object.keys(entries).map((key) => `${lang} lacks ${JSON.stringify(key)} (${domain}).`),
    ),
  );
  const advice = 'locales/README.md says how to add translations: node scripts/run.mjs texts --missing de_DE';
  return missing.length ? [...missing, advice] : [];
}

const tellLeftInEnglish = (texts: SourceTexts) =>
  findLeftInEnglish(texts).map((place) => `${place} is still in English. Translate it with --add.`);

const checkSandbox = () =>
  globSync('sandbox/**/*.ts', { exclude: ['**/*.test.ts', '**/*.graphql.ts'] })
    .toSorted()
    .flatMap((path) => findStraightMarks(path, readFileSync(path, 'utf8')));

const [command, lang, file] = process.argv.slice(2);
if (lang && !(lang in PLURAL_FORMS))
  throw new Error(`${lang} is none of ${Object.keys(PLURAL_FORMS).join(', ')}.`);

const { texts, faults } = extractTexts(readSources());
if (command === '--missing' && lang)
  console.log(JSON.stringify({ ...findMissing(lang, texts), ...missingWords(lang) }, null, 2));
else {
  if (command === '--add' && lang && file) faults.push(...addFile(lang, file, texts));
  else {
    faults.push(...updateCatalogs(texts, command === '--check'));
    faults.push(...tellMissing(texts, lang ? [lang] : TRANSLATED));
    faults.push(...tellLeftInEnglish(texts), ...checkSandbox());
  }
  for (const fault of faults) console.error(fault);
  process.exitCode = faults.length ? 1 : 0;
}
