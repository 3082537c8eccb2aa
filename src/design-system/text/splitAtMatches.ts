import { foldText } from '#src/core/values/foldText.ts';

/** Splits a text at every word of the search, compared as in searches: "s" finds "ş". Odd pieces are the matches. */
export function splitAtMatches(text: string, search: string): string[] {
  const words = foldText(search).split(/\s+/).filter(Boolean);
  // Folding removes some letters and splits others, so each remaining one keeps its original position.
  const places: number[] = [];
  let folded = '';
  let place = 0;
  for (const letter of text) {
    const plain = foldText(letter);
    places.push(...Array.from({ length: plain.length }, () => place));
    folded += plain;
    place += letter.length;
  }
  if (!words.length || !folded) return [text];

  // Longest first, so that "anna" isn't matched as "an".
  const literals = words
    .toSorted((one, other) => other.length - one.length)
    .map((word) => word.replaceAll(/[$()*+.?[\\\]^{|}]/g, String.raw`\$&`));
  let end = 0;
  let from = 0;
  return folded.split(new RegExp(`(${literals.join('|')})`, 'u')).map((piece) => {
    end += piece.length;
    const to = end ? (places[end] ?? text.length) : 0;
    const original = text.slice(from, to);
    from = to;
    return original;
  });
}
