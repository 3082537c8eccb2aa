import { whenIdle } from '#src/core/browser/timers.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { camelizeKeysDeep } from '#src/core/startup/keys.ts';
import { getLanguageCode, getTextDirection } from '#src/localisation/locale/localeCode.ts';
import { type LanguageTexts, startTexts } from '#src/localisation/texts/textsOfAreas.ts';
import { DEFAULT_LOCALE, getCurrentLanguage, setCurrentLanguage } from './currentLanguage.ts';
import { findLocale, getSuggestedLocale } from './locales.ts';
import { loadLocalizationLanguages } from './localizationLanguages.ts';
import { getSelectedLocale } from './selectedLocale.ts';

declare global {
  var QUORVEL_INITIAL_SESSION_FETCH: Promise<Response> | undefined;
  /** The parsed answer; undefined when nobody is signed in. */
  var QUORVEL_INITIAL_SESSION: Promise<unknown> | undefined;
}

interface SessionAnswer {
  included?: { type: string; attributes?: { localeCode?: string } }[];
}

// Those in LOCALES. The others would only make the first page larger.
const languages = import.meta.glob<LanguageTexts>(
  '/locales/{ach_UG,ar_SA,cs_CZ,de_DE,en_GB,en_US,es_ES,fr_FR,it_IT,pt_BR}/catalogs.ts',
);

/** Determines the page's language. */
export async function chooseLanguage(): Promise<void> {
  const locale = await chooseLocale();
  setCurrentLanguage(locale);
  document.documentElement.lang = locale;
  document.documentElement.dir = getTextDirection(getLanguageCode(locale));
}

/** The main code is imported afterwards, because much of it translates texts while it is evaluated. */
export async function loadTexts(): Promise<void> {
  const locale = getCurrentLanguage();
  // The list is only needed for changing the language.
  void whenIdle().then(loadLocalizationLanguages);
  try {
    const importTexts = languages[`/locales/${locale.replace('-', '_')}/catalogs.ts`];
    if (importTexts) startTexts(await importWithRetry(importTexts));
  } catch (error) {
    reportError(error, { locale }, { area: 'language' });
  }
}

async function chooseLocale(): Promise<string> {
  const asked = new URLSearchParams(location.search).get('lang');
  return (
    findLocale(asked) ??
    findLocale(getSelectedLocale()) ??
    findLocale(await readProfileLocale()) ??
    getSuggestedLocale() ??
    DEFAULT_LOCALE
  );
}

async function readProfileLocale(): Promise<string | undefined> {
  try {
    const session = camelizeKeysDeep<SessionAnswer | undefined>(await globalThis.QUORVEL_INITIAL_SESSION);
    return session?.included?.find(({ type }) => type === 'user-accounts')?.attributes?.localeCode;
  } catch {
    return undefined;
  }
}
