/**
 * Without accents, capitals and apostrophes, as a search compares texts: phones type ’ where a keyboard has ', and the
 * Turkish I has a small letter of its own.
 */
export const foldText = (text: string) =>
  text
    .normalize('NFKD')
    .replaceAll(/[\p{M}'’]/gu, '')
    .toLowerCase()
    .replaceAll('ı', 'i');

/** Whether a text holds every word of the search, whatever their case and accents. */
export function matcherOf(search: string) {
  const words = foldText(search).split(/\s+/);
  return (text: string) => {
    const folded = foldText(text);
    return words.every((word) => folded.includes(word));
  };
}
