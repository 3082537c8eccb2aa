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

/** The locale for the platform's formatters, which don't know the marker language. */
export const getCurrentLocale = () => ({
  locale: runningLocale === MARKER_LOCALE ? DEFAULT_LOCALE : getCurrentLanguage(),
});
