import { parseSync, Visitor } from 'vite';

const TAG = /<[^>]*>/g;
/** "can't", or a pair of marks around words. */
const STRAIGHT = /\p{L}'\p{L}|(?<!\S)"[^"\n]+"(?![^\s.,:;)])/u;
/** A style, a script or a picture, not words. */
const CODE = /[{};]\n|"data:/;

/**
 * What the sandbox says to clients and staff isn't in the catalogs, so its marks are checked in the code. For each text
 * with straight ones, this returns a line that names its place.
 */
export function findStraightMarks(file: string, source: string): string[] {
  const faults: string[] = [];
  function check(start: number, text: string) {
    const words = text.replaceAll(TAG, (tag) => tag.replaceAll(/[^\n]/g, ''));
    const found = CODE.test(words) ? null : STRAIGHT.exec(words);
    if (!found) return;
    const line = (source.slice(0, start) + words.slice(0, found.index)).split('\n').length;
    faults.push(`${file}:${line}: Texts have curly marks: ’ “ ”.`);
  }
  new Visitor({
    Literal: ({ start, value }) => typeof value === 'string' && check(start, value),
    TemplateLiteral: ({ start, quasis }) =>
      check(start, quasis.map(({ value }) => value.cooked ?? '').join('…')),
  }).visit(parseSync(file, source).program);
  return faults;
}
