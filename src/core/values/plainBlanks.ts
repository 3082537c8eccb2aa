const THIN_BLANKS = /[\u2009\u202f]/g;

/** Some browsers write thin spaces in dates and numbers, others plain ones. */
export const plainBlanks = (text: string) => text.replace(THIN_BLANKS, ' ');
