const FIRST = /(?<!\d)1(?=(?:–\d+)? \p{Ll}{2})/gu;

/** Browsers write "1 avril", where people who read French expect "1er avril". */
export const writeFirstOfMonth = (text: string, locale: string) =>
  locale.startsWith('fr') ? text.replace(FIRST, '1er') : text;
