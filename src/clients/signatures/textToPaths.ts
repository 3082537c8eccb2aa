/*
 * Draws text as a single SVG path. `runsOf` fetches font files until each character has one that
 * can draw it and groups neighbours that share a file; `textToPaths` then lays the groups out
 * along one line and shrinks the result to the given width.
 */
import { create, type Font } from 'fontkit';
import { MissingLetterError } from './MissingLetterError.ts';
import { fontsFor, signatureFontFor } from './signatureFonts.ts';

const LETTER_SIZE = 84;
const MARGIN = 12;

async function loadFont(url: string) {
  const response = await fetch(url);
  if (!response.ok) throw new Error(`The font answered ${response.status}.`);
  return create(new Uint8Array(await response.arrayBuffer())) as Font;
}

/** Splits the text into parts that one font file can draw. Letters are joined only within a part. */
async function runsOf(text: string) {
  const urls = fontsFor(text).flatMap(({ url, moreUrls }) => [url, ...moreUrls]);
  const loaded = new Map<string, Font>();
  async function fontWith(letter: string) {
    // The files are tried in order, the chosen font's first, and fetched one at a time, so those
    // after the first match aren't requested for this letter.
    for (const url of urls) {
      if (!loaded.has(url)) loaded.set(url, await loadFont(url));
      if (loaded.get(url)!.hasGlyphForCodePoint(letter.codePointAt(0)!)) return loaded.get(url)!;
    }
    throw new MissingLetterError(letter);
  }

  const runs: { font: Font; text: string }[] = [];
  // NFC merges a letter and its accent into one code point where one exists, so that a single
  // glyph lookup covers both.
  for (const letter of text.normalize('NFC')) {
    const font = await fontWith(letter);
    const last = runs.at(-1);
    if (last?.font === font) last.text += letter;
    else runs.push({ font, text: letter });
  }
  // The pen moves from left to right, so for Arabic the first part has to be drawn last.
  return signatureFontFor(text) === 'Amiri' ? runs.toReversed() : runs;
}

/** Converts the text to outlines, scaled down if it wouldn't fit. */
export async function textToPaths(text: string, width: number, height: number): Promise<string> {
  let pen = 0;
  const outlines = (await runsOf(text)).flatMap(({ font, text: stretch }) => {
    const { glyphs, positions } = font.layout(stretch);
    const scale = LETTER_SIZE / font.unitsPerEm;
    return glyphs.map((glyph, index) => {
      const { xOffset, yOffset, xAdvance } = positions[index]!;
      // Font outlines have y pointing up and SVG has it pointing down, hence the negative scale.
      const outline = glyph.path.transform(scale, 0, 0, -scale, pen + xOffset * scale, -yOffset * scale);
      pen += xAdvance * scale;
      return outline.toSVG();
    });
  });
  const fit = Math.min(1, (width - 2 * MARGIN) / (pen || 1));
  return `<path transform="translate(${MARGIN} ${height * 0.68}) scale(${fit})" d="${outlines.join('')}"/>`;
}
