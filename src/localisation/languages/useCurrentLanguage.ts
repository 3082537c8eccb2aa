/*
 * Describes the page's language for components, from the server's list or, until that has the
 * locale, from `Intl.DisplayNames`.
 */
import { useStore } from 'zustand';
import { getCurrentLanguage } from './currentLanguage.ts';
import { type Language, languageStore } from './languageStore.ts';
import { getSuggestedLocale } from './locales.ts';

/** Used until the server's list has loaded. */
export function describeLocale(localeCode: string): Language {
  // Asks for the name in the language itself, so 'de-DE' gives a German name.
  const name = new Intl.DisplayNames([localeCode], { type: 'language' }).of(localeCode) ?? localeCode;
  return { localeCode, name, localName: name, flag: '' };
}

export function useCurrentLanguage(): Language {
  const locale = getCurrentLanguage();
  // Returns the stored entry itself, not a copy, so components only render again when it changes.
  const known = useStore(languageStore, ({ languages }) =>
    languages.find(({ localeCode }) => localeCode === locale),
  );
  return known ?? describeLocale(locale);
}

/** People look for their language by its own name. */
export const shouldShowLocalName = ({ localName }: Language) => Boolean(localName);

export const useSuggestedLocale = () => ({ suggestedLocale: getSuggestedLocale() ?? getCurrentLanguage() });
