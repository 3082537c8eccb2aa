import { getLanguageCode } from '#src/localisation/locale/localeCode.ts';
import { MARKER_LOCALE } from './currentLanguage.ts';

/** Every language with translations. If there are several regions, the first is used when none is named. */
export const LOCALES = [
  'en-US en-GB es-ES es-MX fr-FR fr-CA pt-PT pt-BR zh-CN zh-HK',
  'ar-SA bg-BG cs-CZ da-DK de-DE el-GR fi-FI hr-HR hu-HU id-ID',
  'it-IT ja-JP ko-KR lt-LT ms-MY nb-NO nl-NL pl-PL ro-RO ru-RU',
  'sl-SI sq-AL sr-Latn sv-SE th-TH tr-TR uk-UA vi-VN ach-UG',
].flatMap((line) => line.split(' '));

// For regions that we don't have, the closest one we do have: Sydney uses London's spelling.
const NEAREST: [wish: RegExp, locale: string][] = [
  [/^en-(?!us)/, 'en-GB'],
  [/^es-(?!es)/, 'es-MX'],
  [/^zh-(hant|tw|mo)/, 'zh-HK'],
  [/^(no|nn)\b/, 'nb-NO'],
];

/** The best of our locales for a requested "de", "de-AT" or "en_GB"; undefined if we don't have the language. */
export function findLocale(wish: string | null | undefined): string | undefined {
  if (!wish) return undefined;
  const locale = wish.replace('_', '-').toLowerCase();
  return (
    LOCALES.find((own) => own.toLowerCase() === locale) ??
    NEAREST.find(([pattern]) => pattern.test(locale))?.[1] ??
    LOCALES.find((own) => getLanguageCode(own) === getLanguageCode(locale))
  );
}

/** The first of the browser's languages that we have. The marker language is only for translators. */
export const getSuggestedLocale = () =>
  navigator.languages.map(findLocale).find((locale) => locale && locale !== MARKER_LOCALE);
