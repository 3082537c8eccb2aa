import { useMemo } from 'react';
import { useStore } from 'zustand';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { getCurrentLocale, MARKER_LOCALE } from '#src/localisation/languages/currentLanguage.ts';
import { type Language, languageStore } from '#src/localisation/languages/languageStore.ts';
import { LOCALES } from '#src/localisation/languages/locales.ts';
import { describeLocale, shouldShowLocalName } from '#src/localisation/languages/useCurrentLanguage.ts';

/** Many languages write their own name in lower case, which would look like a mistake at the start of a row. */
export function nameOf(language: Language) {
  const name = shouldShowLocalName(language) ? language.localName : language.name;
  return name.charAt(0).toLocaleUpperCase(language.localeCode) + name.slice(1);
}

/** The languages to choose from, in alphabetical order. Without the server's list, those that have translations. */
export function useLanguages(): Language[] {
  const offered = useStore(languageStore, ({ languages }) => languages);
  const showsMarkers = useFlag('B2B_TEST_LANGUAGES_ENABLED');
  return useMemo(
    () =>
      (offered.length ? offered : LOCALES.map(describeLocale))
        .filter(({ localeCode }) => showsMarkers || localeCode !== MARKER_LOCALE)
        .toSorted((a, b) => nameOf(a).localeCompare(nameOf(b), getCurrentLocale().locale)),
    [offered, showsMarkers],
  );
}
