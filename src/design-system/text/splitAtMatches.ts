import { foldText } from '#src/core/values/foldText.ts';

/** Cuts a text at every word of the search, as searches compare them: "s" finds "ş". The odd pieces are the matches. */
export function splitAtMatches(text: string, search: string): string[] {
  const words = foldText(search).split(/\s+/).filter(Boolean);
  // Folding drops some letters and splits others, so each one that stays remembers its place.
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

  // The longest first, so that "anna" isn't found as "an".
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
