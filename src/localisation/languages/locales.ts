import { getLanguageCode } from '#src/localisation/locale/localeCode.ts';
import { MARKER_LOCALE } from './currentLanguage.ts';

/** Every language whose translation is complete, so no list offers one without words. */
export const LOCALES = [
  'en-US',
  'en-GB',
  'ar-SA',
  'cs-CZ',
  'de-DE',
  'es-ES',
  'fr-FR',
  'it-IT',
  'pt-BR',
  MARKER_LOCALE,
];

/** The best of our locales for a requested "de", "de-AT" or "en_GB"; undefined if we don't have the language. */
export function findLocale(wish: string | null | undefined): string | undefined {
  if (!wish) return undefined;
  const locale = wish.replace('_', '-').toLowerCase();
  return (
    LOCALES.find((own) => own.toLowerCase() === locale) ??
    // Sydney and Dublin use London's spelling.
    (locale.startsWith('en-') ? 'en-GB' : undefined) ??
    LOCALES.find((own) => getLanguageCode(own) === getLanguageCode(locale))
  );
}

/** The first of the browser's languages that we have. The marker language is only for translators. */
export const getSuggestedLocale = () =>
  navigator.languages.map(findLocale).find((locale) => locale && locale !== MARKER_LOCALE);
