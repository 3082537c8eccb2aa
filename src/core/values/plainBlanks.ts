const THIN_BLANKS = /[\u2009\u202f]/g;
const LONG_SHORT_MONTH = / de (\p{L}{3}\.)(?: de)?/gu;

/**
 * For dates and times: some browsers write thin spaces in them, others plain ones. "19 de mar. de 2026" becomes
 * "19 mar. 2026", as short as in other languages.
 */
export const plainBlanks = (text: string) => text.replace(THIN_BLANKS, ' ').replace(LONG_SHORT_MONTH, ' $1');

/** For numbers, which don't break at their blanks. */
export const tightBlanks = (text: string) => text.replace(THIN_BLANKS, '\u00a0');
