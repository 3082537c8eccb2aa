/*
 * Draws one or more tables as a PDF: the title and description, then each sheet with its head,
 * rows and totals. The inner functions share y and the last of the pages, so turn has to run
 * before anything is written, and write and line lower y before they draw. Cells become text
 * through textOf, are shortened to the width of their column as letter measures it, and the
 * finished pages go to pdfFile.
 */
import { isNumberKind, type Sheet, type SheetKind, type SheetValue } from '#src/core/files/sheet.ts';
import { isReadFromRight } from './Document.ts';
import { letter } from './lettering.ts';
import { pdfFile } from './writePdf.ts';

const [LONG, SHORT, MARGIN] = [842, 595, 40];
const [LINE, GAP] = [16, 12];

interface PaperOptions {
  title: string;
  language: string;
  /** Lines under the title: of which days it is, and what it leaves out. */
  description: readonly string[];
  sheets: readonly Sheet[];
  textOf: (value: SheetValue, kind: SheetKind) => string;
}

/**
 * Drops one character at a time until the rest fits together with the "…". It stops at one
 * character, even if that is still too wide.
 */
function shorten(text: string, fits: (text: string) => boolean) {
  if (fits(text)) return text;
  let length = text.length - 1;
  while (length > 1 && !fits(`${text.slice(0, length)}…`)) length -= 1;
  return `${text.slice(0, length)}…`;
}

/** Tables on A4, in portrait format if they fit. Each page repeats the head. */
export function writeSheetPdf({ title, language, description, sheets, textOf }: PaperOptions): Buffer {
  const isFromRight = isReadFromRight({ language });
  // One sheet with more than five columns turns the paper for all of them, as the file has a
  // single page size.
  const isWide = sheets.some(({ columns }) => columns.length > 5);
  const [width, height] = isWide ? [LONG, SHORT] : [SHORT, LONG];
  const room = width - 2 * MARGIN;
  const pages: string[][] = [];
  let y = 0;
  const turn = () => {
    pages.push([]);
    y = height - MARGIN;
  };
  const write = (text: string, size: number, isBold = false, gray = 0) => {
    y -= size * 1.6;
    const drawn = letter(text, size, isBold);
    pages.at(-1)!.push(`${gray} g`, drawn.drawAt(isFromRight ? width - MARGIN - drawn.width : MARGIN, y));
  };
  turn();
  write(title, 18, true);
  for (const text of description)
    write(
      shorten(text, (part) => letter(part, 9, false).width <= room),
      9,
      false,
      0.4,
    );
  y -= 8;

  for (const { title: name, columns, rows, totals } of sheets) {
    const head = columns.map((column) => column.title);
    const texts = [...rows, totals].map((row) =>
      row.map((value, index) => textOf(value, columns[index]!.kind)),
    );
    // Columns are as wide as their contents, scaled so that together they fill the page.
    const wanted = columns.map((_, index) =>
      Math.min(Math.max(...[head, ...texts.slice(-300)].map((row) => row[index]!.length)), 34),
    );
    // The width for one character. On portrait paper, columns of 10, 20 and 30 characters share
    // 515 - 24 = 491, so a unit is about 8.2 and the first column 82 wide. Only the last 300 rows
    // are measured; longer texts above them are shortened.
    const unit = (room - GAP * (columns.length - 1)) / wanted.reduce((sum, length) => sum + length, 0);
    const widths = wanted.map((length) => length * unit);
    // A unit of 4 gives a size of 7.2. Under a unit of 3.3 the size stays at 6, and shorten does
    // the rest.
    const size = Math.min(9, Math.max(6, unit * 1.8));

    const line = (row: readonly string[], isBold: boolean) => {
      y -= LINE;
      let x = MARGIN;
      for (const [index, text] of row.entries()) {
        const fits = (part: string) => letter(part, size, isBold).width <= widths[index]!;
        const drawn = letter(shorten(text, fits), size, isBold);
        const isText = index === 0 || !isNumberKind(columns[index]!.kind);
        // Read from the right, the first column stands at the right edge, so x is measured from
        // there.
        const left = isFromRight ? width - x - widths[index]! : x;
        const isAtLeft = isText !== isFromRight;
        pages.at(-1)!.push('0 g', drawn.drawAt(isAtLeft ? left : left + widths[index]! - drawn.width, y));
        x += widths[index]! + GAP;
      }
      pages.at(-1)!.push(`0.85 G 0.5 w ${MARGIN} ${y - 5} m ${width - MARGIN} ${y - 5} l S`);
    };
    // Keeps a table from starting at the foot of a page with hardly a row below its head.
    if (y < MARGIN + 5 * LINE) turn();
    if (sheets.length > 1) {
      y -= 12;
      write(name, 12, true);
    }
    line(head, true);
    for (const [index, row] of texts.entries()) {
      if (y < MARGIN + LINE) {
        turn();
        line(head, true);
      }
      // The totals were added as the last row, which is the bold one.
      line(row, index === texts.length - 1);
    }
  }
  return pdfFile(title, pages, { width, height });
}
