/** "Anna von der Heide" gives "Anna" and "von der Heide"; "Heide, Anna" is turned round. */
export function splitFullName(name: string): [first: string, last: string] {
  const [family = '', given] = name.split(/\s*,\s*/);
  if (given) return [given, family];
  const words = name.trim().split(/\s+/);
  let lastFrom = Math.max(1, words.length - 1);
  while (lastFrom > 1 && /^\p{Ll}/u.test(words[lastFrom - 1]!)) lastFrom -= 1;
  return [words.slice(0, lastFrom).join(' '), words.slice(lastFrom).join(' ')];
}
