/*
 * Lays out the blocks of a document on A4 pages and builds the PDF as one string. layOut turns
 * blocks into drawing commands, with letter to measure and draw and wrap to break the text;
 * pdfFile puts these commands into numbered objects and adds the table of their offsets. pdfFile
 * knows nothing of blocks, so another layout can hand it pages of its own. Heights count from the
 * bottom edge, so y falls as a page fills.
 */
import { type Block, type Document, isReadFromRight } from './Document.ts';
import { letter } from './lettering.ts';

const PAGE = { width: 595, height: 842, margin: 64 };
const END = PAGE.width - PAGE.margin;

const STYLES = {
  plain: { size: 11, isBold: false, gray: 0 },
  title: { size: 20, isBold: true, gray: 0 },
  strong: { size: 11, isBold: true, gray: 0 },
  faded: { size: 9, isBold: false, gray: 0.4 },
};

/**
 * Fills each line with as many words as fit. A single piece that is too wide still gets a line,
 * since an empty line takes whatever comes. Empty text gives one empty line, so a block with only
 * an end is still drawn.
 */
function wrap(text: string, fits: (line: string) => boolean): string[] {
  const lines: string[] = [];
  for (const paragraph of text.split('\n')) {
    let line = '';
    // Cuts long words: 100 letters without a space become pieces of 40, 40 and 20.
    for (const word of paragraph.match(/\S{1,40}\s*/g) ?? []) {
      if (line && !fits(line + word)) {
        lines.push(line.trimEnd());
        line = '';
      }
      line += word;
    }
    lines.push(line.trimEnd());
  }
  return lines;
}

/** The drawing commands of each page. */
function layOut(blocks: readonly Block[], isFromRight: boolean): string[][] {
  const pages: string[][] = [[]];
  let y = PAGE.height - PAGE.margin;
  // Call it before drawing: it may start a new page, and it moves y to where the line stands.
  const advance = (height: number) => {
    if (y - height < PAGE.margin) {
      pages.push([]);
      y = PAGE.height - PAGE.margin;
    }
    y -= height;
    return pages.at(-1)!;
  };
  for (const block of blocks) {
    if (typeof block === 'string') {
      const page = advance(12);
      if (block === 'rule') page.push(`0.8 G 0.5 w ${PAGE.margin} ${y} m ${END} ${y} l S`);
      continue;
    }
    const { size, isBold, gray } = STYLES[block.style ?? 'plain'];
    const end = letter(block.end ?? '', size, isBold);
    // The end narrows every line of its block, though only the first shows it. With an end 51
    // wide, 467 - 51 - 16 leaves 400.
    const room = END - PAGE.margin - end.width - 16;
    for (const [index, line] of wrap(
      block.text,
      (text) => letter(text, size, isBold).width <= room,
    ).entries()) {
      const page = advance(size * 1.6);
      const start = letter(line, size, isBold);
      const [left, right] = isFromRight ? [end, start] : [start, end];
      const isDrawn = (part: typeof end) => part === start || !index;
      page.push(`${gray} g`);
      if (isDrawn(left)) page.push(left.drawAt(PAGE.margin, y));
      if (isDrawn(right)) page.push(right.drawAt(END - right.width, y));
    }
  }
  return pages;
}

const font = (name: string) =>
  `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;

/** A4 pages, uncompressed. */
export const writePdf = (document: Document) =>
  pdfFile(document.title, layOut(document.blocks, isReadFromRight(document)), PAGE);

/** A file of pages, each a list of drawing commands. */
export function pdfFile(
  title: string,
  drawings: readonly (readonly string[])[],
  { width, height }: { width: number; height: number },
): Buffer {
  const pages = drawings.map((commands) => commands.join('\n'));
  // Objects 1 to 5 are the catalog, the page list, two fonts and the title. Page 0 is therefore
  // object 6 with its content in 7, and page 1 is object 8.
  const numberOf = (page: number) => 6 + 2 * page;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, page) => `${numberOf(page)} 0 R`).join(' ')}] >>`,
    font('Helvetica'),
    font('Helvetica-Bold'),
    `<< /Title <FEFF${Buffer.from(title, 'utf16le').swap16().toString('hex')}> >>`,
    ...pages.flatMap((content, page) => [
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${width} ${height}] /Contents ${numberOf(page) + 1} 0 R /Resources << /Font << /Plain 3 0 R /Bold 4 0 R >> >> >>`,
      `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    ]),
  ];
  // Every character here is one byte, so lengths are offsets.
  let file = '%PDF-1.4\n%\xE2\xE3\xCF\xD3\n';
  const entries = objects.map((object, index) => {
    // Taken before the object is appended, when the length of the file is still the object's
    // offset. An entry must be exactly 20 bytes long.
    const entry = `${String(file.length).padStart(10, '0')} 00000 n \n`;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return entry;
  });
  const size = objects.length + 1;
  file += `xref\n0 ${size}\n0000000000 65535 f \n${entries.join('')}trailer\n<< /Size ${size} /Root 1 0 R /Info 5 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
  return Buffer.from(file, 'latin1');
}
