const HALF_A_CHARACTER = /[\uD800-\uDBFF]$/;

export const truncateText = (text: string, limit = 20) =>
  text.length > limit ? `${text.slice(0, limit).replace(HALF_A_CHARACTER, '')}…` : text;

/** Also reduces each run of white space to a single space. */
export function truncateWords(text: string, limit = 10): string {
  const words = text.split(/\s+/);
  return words.length > limit ? `${words.slice(0, limit).join(' ')}…` : words.join(' ');
}
