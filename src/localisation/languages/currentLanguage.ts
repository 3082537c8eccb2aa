export const DEFAULT_LOCALE = 'en-US';
/** Shows the name of each text in its place: a tool for translators. */
export const MARKER_LOCALE = 'ach-UG';

let runningLocale: string | undefined;

/** The language in which this page runs. A newly chosen one takes effect with the next page load. */
export const getCurrentLanguage = () => runningLocale ?? DEFAULT_LOCALE;
export const hasCurrentLanguage = () => runningLocale !== undefined;

/** For the start of the page alone. */
export const setCurrentLanguage = (locale: string) => {
  runningLocale = locale;
};

const FORMATTER_LOCALES: Record<string, string | undefined> = {
  // The formatters don't know the marker language.
  [MARKER_LOCALE]: DEFAULT_LOCALE,
  // Salons write 9:00 here; left alone, the formatters write ٩:٠٠.
  'ar-SA': 'ar-SA-u-nu-latn',
};

/** The locale for the platform's formatters. */
export function getCurrentLocale() {
  const language = getCurrentLanguage();
  return { locale: FORMATTER_LOCALES[language] ?? language };
}
