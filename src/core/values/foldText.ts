/**
 * Removes accents, capitals, apostrophes and soft hyphens, to compare texts in a search: phones type ’ where keyboards
 * have ', the Turkish I has its own lower case, and long words say where they may break.
 */
export const foldText = (text: string) =>
  text
    .normalize('NFKD')
    .replaceAll(/[\p{M}\u00AD'’]/gu, '')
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
