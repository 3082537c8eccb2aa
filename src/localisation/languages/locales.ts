import { getLanguageCode } from '#src/localisation/locale/localeCode.ts';
import { MARKER_LOCALE } from './currentLanguage.ts';

/** Every language with catalogs. Of several regions the first serves those who name none of them. */
export const LOCALES = [
  'en-US en-GB es-ES es-MX fr-FR fr-CA pt-PT pt-BR zh-CN zh-HK',
  'ar-SA bg-BG cs-CZ da-DK de-DE el-GR fi-FI hr-HR hu-HU id-ID',
  'it-IT ja-JP ko-KR lt-LT ms-MY nb-NO nl-NL pl-PL ro-RO ru-RU',
  'sl-SI sq-AL sr-Latn sv-SE th-TH tr-TR uk-UA vi-VN ach-UG',
].flatMap((line) => line.split(' '));

// Who names a region that we lack reads one of ours more easily than the first: Sydney spells as London does.
const NEAREST: [wish: RegExp, locale: string][] = [
  [/^en-(?!us)/, 'en-GB'],
  [/^es-(?!es)/, 'es-MX'],
  [/^zh-(hant|tw|mo)/, 'zh-HK'],
  [/^(no|nn)\b/, 'nb-NO'],
];

/** The best of our locales for a wish such as "de", "de-AT" or "en_GB"; nothing when we don't speak it. */
export function findLocale(wish: string | null | undefined): string | undefined {
  if (!wish) return undefined;
  const locale = wish.replace('_', '-').toLowerCase();
  return (
    LOCALES.find((own) => own.toLowerCase() === locale) ??
    NEAREST.find(([pattern]) => pattern.test(locale))?.[1] ??
    LOCALES.find((own) => getLanguageCode(own) === getLanguageCode(locale))
  );
}

/** The first of the browser's languages that we speak. Nobody but a translator wants the marker language. */
export const getSuggestedLocale = () =>
  navigator.languages.map(findLocale).find((locale) => locale && locale !== MARKER_LOCALE);
