// Text for a PDF. Western letters use the reader's own Helvetica; the others are drawn as outlines.
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Font } from 'fontkit';

const require = createRequire(import.meta.url);

const decoder = new TextDecoder('windows-1252');
const CODES = new Map(
  Array.from({ length: 224 }, (_, index) => [decoder.decode(Uint8Array.of(index + 32)), index + 32]),
);

/** In thousandths of the type size. Figures are exact, so that amounts line up; letters are near enough to wrap by. */
function widthOf(letter: string, isBold: boolean) {
  if (/[\d£€$¥#]/.test(letter)) return 556;
  if (/[ .,:/]/.test(letter)) return 278;
  if (letter === '-') return 333;
  const plain = /[ijlI'’]/.test(letter)
    ? 230
    : /[ftr()]/.test(letter)
      ? 300
      : /[mwMW@%]/.test(letter)
        ? 830
        : /\p{Lu}/u.test(letter)
          ? 690
          : 545;
  return isBold ? plain * 1.08 : plain;
}

const fonts = new Map<string, Font>();

/** Only a variable font can be bold. */
function outlineFont(file: string, isBold = false): Font {
  const key = `${file} ${isBold}`;
  if (!fonts.has(key)) {
    const { create } = require('fontkit') as typeof import('fontkit');
    const font = create(readFileSync(require.resolve(`${file}.woff2`))) as Font;
    fonts.set(key, isBold ? font.getVariation({ wght: 700 }) : font);
  }
  return fonts.get(key)!;
}

const AMIRI = '@fontsource/amiri/files/amiri-arabic-400-normal';
const INTER = ['latin-ext', 'cyrillic', 'greek', 'vietnamese'].map(
  (letters) => `@fontsource-variable/inter/files/inter-${letters}-wght-normal`,
);

interface Run {
  /** In multiples of the type size. */
  width: number;
  /** Draws at the origin, one unit high. */
  drawing: string;
}

function typed(text: string, isBold: boolean): Run {
  // For a minus, Helvetica has a dash as wide.
  const letters = [...text.replaceAll('−', '–')]
    .map((letter) => (CODES.has(letter) ? letter : letter.normalize('NFKD')[0]!))
    .map((letter) => (CODES.has(letter) ? letter : '?'));
  const bytes = letters.map((letter) => String.fromCharCode(CODES.get(letter)!)).join('');
  return {
    width: letters.reduce((sum, letter) => sum + widthOf(letter, isBold), 0) / 1000,
    drawing: `BT /${isBold ? 'Bold' : 'Plain'} 1 Tf (${bytes.replaceAll(/[\\()]/g, '\\$&')}) Tj ET`,
  };
}

const OPERATORS: Record<string, string> = { moveTo: 'm', lineTo: 'l', bezierCurveTo: 'c', closePath: 'h' };

function outlined(text: string, font: Font, size: number): Run {
  const { glyphs, positions } = font.layout(text);
  const steps: string[] = [];
  let pen = 0;
  for (const [index, glyph] of glyphs.entries()) {
    const { xOffset, yOffset, xAdvance } = positions[index]!;
    for (const { command, args } of glyph.path.translate(pen + xOffset, yOffset).commands) {
      // PDF has no quadratic curve; at the size of text this one looks the same.
      steps.push(`${args.map(Math.round).join(' ')} ${OPERATORS[command] ?? 'v'}`);
    }
    pen += xAdvance;
  }
  const scale = (size / font.unitsPerEm).toFixed(6);
  return { width: pen * Number(scale), drawing: `${scale} 0 0 ${scale} 0 0 cm ${steps.join(' ')} f` };
}

/** What Helvetica lacks, such as the "č" of a Czech word or the sign of the rupee. */
const UNTYPED = /([^\x20-\x7e\xa0-\xff€‚ƒ„…†‡ˆ‰Š‹ŒŽ‘’“”•–—˜™š›œžŸ−]+)/u;

function untyped(letter: string, isBold: boolean): Run {
  const has = (file: string) => outlineFont(file).hasGlyphForCodePoint(letter.codePointAt(0)!);
  const file = INTER.find(has);
  if (file) return outlined(letter, outlineFont(file, isBold), 0.97);
  return has(AMIRI) ? outlined(letter, outlineFont(AMIRI), 1.15) : typed(letter, isBold);
}

function western(text: string, isBold: boolean): Run {
  if (!UNTYPED.test(text)) return typed(text, isBold);
  let width = 0;
  const drawings = text
    .split(UNTYPED)
    .flatMap((part, index) =>
      index % 2 ? [...part].map((letter) => untyped(letter, isBold)) : part ? typed(part, isBold) : [],
    )
    .map((run) => {
      const placed = `q 1 0 0 1 ${width.toFixed(4)} 0 cm ${run.drawing} Q`;
      width += run.width;
      return placed;
    });
  return { width, drawing: drawings.join(' ') };
}

/** Without figures: numbers are read from the left in Arabic, too. */
const ARABIC =
  /([\p{Script=Arabic}--\p{Nd}](?:[[\p{Script=Arabic}\p{M} ]--\p{Nd}]*[\p{Script=Arabic}--\p{Nd}])?)/v;

/** They only tell a browser the direction. Helvetica would draw a "?" for each. */
const DIRECTION_MARKS = /[\u200e\u200f\u061c\u2066-\u2069]/g;

/** No letter of a PDF has a picture in it. Signs such as © are letters, too. */
const PICTURES =
  /\p{Extended_Pictographic}(?:\ufe0f|\p{Emoji_Modifier}|\u200d\p{Extended_Pictographic})*|\p{Regional_Indicator}+|\ufe0f|\u20e3/gu;

function withoutPictures(text: string) {
  const left = text.replaceAll(PICTURES, (picture) => (CODES.has(picture[0]!) ? picture[0]! : ''));
  return left === text ? text : left.replaceAll(/ {2,}/g, ' ').trim();
}

const startsArabic = (text: string) => /\p{Script=Arabic}/u.test(/\p{L}/u.exec(text)?.[0] ?? '');

/**
 * In Arabic text, the spaces and punctuation around a number or a name change sides, and a range starts on the right.
 */
const mirrored = (text: string) =>
  text.replace(/^([ ,،؛؟:·]*)(.*?)([ ,،؛؟:·]*)$/, (_, before: string, middle: string, after: string) =>
    [
      [...after].toReversed().join(''),
      middle.split(/( – )/).toReversed().join(''),
      [...before].toReversed().join(''),
    ].join(''),
  );

/** How wide a text is, and the commands that draw it from a point. Its first letter decides where it begins. */
export function letter(text: string, size: number, isBold: boolean) {
  const isFromRight = startsArabic(text);
  const inOrder = withoutPictures(text)
    .replaceAll(DIRECTION_MARKS, '')
    .replaceAll(/\s/g, ' ')
    .split(ARABIC)
    .flatMap((part, index) =>
      !part
        ? []
        : index % 2
          ? outlined(part, outlineFont(AMIRI), 1.15)
          : western(isFromRight ? mirrored(part) : part, isBold),
    );
  const runs = isFromRight ? inOrder.toReversed() : inOrder;
  return {
    width: runs.reduce((sum, run) => sum + run.width * size, 0),
    drawAt(x: number, y: number) {
      let pen = x;
      return runs
        .map(({ width, drawing }) => {
          const placed = `q ${size} 0 0 ${size} ${pen.toFixed(2)} ${y.toFixed(2)} cm ${drawing} Q`;
          pen += width * size;
          return placed;
        })
        .join('\n');
    },
  };
}
