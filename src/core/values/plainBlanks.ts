const THIN_BLANKS = /[\u2009\u202f]/g;

/** Browsers write thin blanks in dates and numbers where others write plain ones. */
export const plainBlanks = (text: string) => text.replace(THIN_BLANKS, ' ');
