const THIN_BLANKS = /[\u2009\u202f]/g;

/** Some browsers write thin spaces in dates and numbers, others plain ones. */
export const plainBlanks = (text: string) => text.replace(THIN_BLANKS, ' ');

/** The same for numbers, which don't break at their blanks. */
export const tightBlanks = (text: string) => text.replace(THIN_BLANKS, '\u00a0');
