import { foldText } from './foldText.ts';

const isInCapitals = (word: string) => /\p{Lu}{2}/u.test(word) && word === word.toUpperCase();

/** "von" in "Anna von Heide", and "De" in "Anna De Luca". */
const beginsFamilyName = (word: string) =>
  /^\p{Ll}/u.test(word) || /^(D[aeiu]|D[ao]s|Do|Del|Della|Des|L[ae]|L[ao]s|V[ao]n|Der)$/i.test(word);

const ENDINGS = 'filho filha junior jr neto neta sobrinho'.split(' ');
const isEnding = (word: string) => ENDINGS.includes(foldText(word).replace(/\.$/, ''));

/** "Maria do Carmo" and "María del Pilar" are first names. */
const DEVOTIONS =
  'carmo fatima gracas conceicao lourdes gloria socorro penha luz anjos rosario carmen pilar angeles rocio'.split(
    ' ',
  );
const areOfFirstName = (words: readonly string[]) =>
  DEVOTIONS.includes(foldText(words.find((word) => !beginsFamilyName(word)) ?? ''));

/** "Filho" in "João Silva Filho", and "e" in "Ana Costa e Silva". */
const needsNameBefore = (word: string) => isEnding(word) || /^[ey]$/.test(word);

/**
 * "Anna von der Heide" gives "Anna" and "von der Heide"; "Heide, Anna" is turned round. So is "HEIDE Anna": beside
 * other words, those in capitals are the family name.
 */
export function splitFullName(name: string): [first: string, last: string] {
  const [family = '', given] = name.split(/\s*,\s*/);
  if (given && !isEnding(given)) return [given, family];
  const words = name.trim().split(/[\s,]+/);
  const capitals = words.filter(isInCapitals);
  // "TJ Smith" has initials.
  const isMarked = capitals.some((word) => /\p{Lu}{3}/u.test(word)) && capitals.length < words.length;
  if (isMarked && isInCapitals(words[0]!))
    return [words.filter((word) => !isInCapitals(word)).join(' '), capitals.join(' ')];
  let lastFrom = Math.max(1, words.length - 1);
  const isOfFamily = (word: string) => beginsFamilyName(word) || (isMarked && isInCapitals(word));
  while (lastFrom > 1 && (needsNameBefore(words[lastFrom]!) || isOfFamily(words[lastFrom - 1]!)))
    lastFrom -= 1;
  // "Camila de Souza Lima" has two family names.
  const joins = words.findIndex(
    (word, index) => index > 0 && beginsFamilyName(word) && !areOfFirstName(words.slice(index)),
  );
  if (joins > 0) lastFrom = Math.min(lastFrom, joins);
  return [words.slice(0, lastFrom).join(' '), words.slice(lastFrom).join(' ')];
}
