/** Cuts a text into pieces at every occurrence of the search text, whatever its case. The odd pieces are the matches. */
export function splitAtMatches(text: string, search: string): string[] {
  const literal = search.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  return text.split(new RegExp(`(${literal})`, 'giu'));
}
