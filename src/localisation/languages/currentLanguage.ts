export const DEFAULT_LOCALE = 'en-US';
/** Shows each text's key instead of the text: a tool for translators. */
export const MARKER_LOCALE = 'ach-UG';

let runningLocale: string | undefined;

/** The language of this page. A newly chosen one applies from the next page load. */
export const getCurrentLanguage = () => runningLocale ?? DEFAULT_LOCALE;
export const hasCurrentLanguage = () => runningLocale !== undefined;

/** Only for the start of the page. */
export const setCurrentLanguage = (locale: string) => {
  runningLocale = locale;
};

const FORMATTER_LOCALES: Record<string, string | undefined> = {
  // The formatters don't know the translators' marker language.
  [MARKER_LOCALE]: DEFAULT_LOCALE,
  // Salons write 9:00 here, but by default the formatters write ٩:٠٠.
  'ar-SA': 'ar-SA-u-nu-latn',
};

/** The locale for the platform's formatters. */
export function getCurrentLocale() {
  const language = getCurrentLanguage();
  return { locale: FORMATTER_LOCALES[language] ?? language };
}
