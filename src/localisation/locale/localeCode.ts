/** "en-GB" gives "en". */
export const getLanguageCode = (locale: string) => locale.split('-', 1)[0]!;

const RIGHT_TO_LEFT = ['ar', 'he'];

/** Takes only a language code: callers with a locale pass `getLanguageCode(locale)`. */
export const getTextDirection = (language: string): 'ltr' | 'rtl' =>
  RIGHT_TO_LEFT.includes(language) ? 'rtl' : 'ltr';
