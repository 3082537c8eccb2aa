import { getLanguageCode, getTextDirection } from '#src/localisation/locale/localeCode.ts';

const PHONE_NUMBER = /^\+\d[\d ]{5,}$/;

/**
 * For a value in a sentence. Read from right to left, the groups of "+44 20 7946 0018" would change places, and somebody
 * would call another number; the mark keeps them.
 */
export const phoneInSentence = (value: string, locale: string) =>
  PHONE_NUMBER.test(value) && getTextDirection(getLanguageCode(locale)) === 'rtl' ? `\u200e${value}` : value;
