// Comma-separated values as spreadsheets really write them. The sandbox reads and writes with this file, too.
import Papa from 'papaparse';
import { getOlderEncoding } from './olderEncodings.ts';

export interface CsvRow {
  /** The row's number in a spreadsheet, where the header is row 1. */
  number: number;
  cells: readonly string[];
}

export interface CsvTable {
  columns: readonly string[];
  /** Empty rows are left out. */
  rows: readonly CsvRow[];
}

/** A quotation mark is never closed, so the rest of the file would be a single cell. */
export class BrokenCsvError extends Error {
  override name = 'BrokenCsvError';
}

const SEPARATORS = [',', ';', '\t'];
const CSV_TYPES = ['text/csv', 'application/csv', 'text/comma-separated-values', 'text/x-csv'];

/** Windows calls such a file a spreadsheet, or gives it no type at all, so its name counts as well. */
export const isCsvFile = ({ name, type }: Pick<File, 'name' | 'type'>) =>
  CSV_TYPES.includes(type) || /\.csv$/i.test(name);

function decode(bytes: Uint8Array, countryCode: string): string {
  if (bytes[0] === 0xff && bytes[1] === 0xfe) return new TextDecoder('utf-16le').decode(bytes);
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return new TextDecoder(getOlderEncoding(countryCode)).decode(bytes);
  }
}

/** Only the head decides: the cells below it may be full of commas. */
function separatorOf(text: string): string {
  const head = /[^\r\n]+/.exec(text.slice(0, 10_000).replaceAll(/"[^"]*"/g, 'x'))?.[0] ?? '';
  const count = (separator: string) => head.split(separator).length;
  return SEPARATORS.reduce((best, next) => (count(next) > count(best) ? next : best));
}

/** Some programs name it in a first line, which spreadsheets don't show: "sep=;". */
const NAMED_SEPARATOR = /^"?sep=(.)"?\n/i;

/** The first row that isn't empty is the head. Every cell is trimmed. The country is that of the business. */
export function readCsv(bytes: Uint8Array, countryCode = ''): CsvTable {
  const text = decode(bytes, countryCode).replaceAll(/\r\n?/g, '\n');
  const named = NAMED_SEPARATOR.exec(text);
  const table = text.replace(NAMED_SEPARATOR, '');
  const delimiter = named?.[1] ?? separatorOf(table);
  const { data, errors } = Papa.parse<string[]>(table, { delimiter, newline: '\n' });
  if (errors.some(({ code }) => code === 'MissingQuotes')) throw new BrokenCsvError('A quote is not closed.');
  const [head, ...rows] = data
    .map((cells, index) => ({ number: index + 1, cells: cells.map((cell) => cell.trim()) }))
    .filter(({ cells }) => cells.some(Boolean));
  return { columns: head?.cells ?? [], rows };
}

export const readCsvFile = async (file: Blob, countryCode?: string) =>
  readCsv(new Uint8Array(await file.arrayBuffer()), countryCode);

/** The row's cell in the column with that name; empty for an empty name. */
export const cellOf = ({ columns }: Pick<CsvTable, 'columns'>, { cells }: CsvRow, column = '') =>
  (column && cells[columns.indexOf(column)]) || '';

export function hasRepeatedColumns(columns: readonly string[]) {
  const named = columns.filter(Boolean);
  return new Set(named).size < named.length;
}

/** A spreadsheet would run a cell that begins like a formula. Phone numbers and amounts are safe. */
const defused = (cell: string) =>
  /^[=+\-@\t\r]/.test(cell) && !/^[+-][\d .,()-]+$/.test(cell) ? `'${cell}` : cell;

/** "4,91512E+12" was a long number, such as a phone number or a barcode. Its last digits are lost. */
export const isRoundedNumber = (cell: string) => /^\d([.,]\d+)?E\+\d+$/i.test(cell);

/** A text as it was before `writeCsv` protected it: a note may well begin with a dash. */
export const undefused = (cell: string) => cell.replace(/^'(?=[=+\-@])/, '');

export interface CsvStyle {
  /** Between cells. */
  delimiter: string;
  /** In numbers. */
  decimal: string;
}

/** What other programs read: tax offices, malls, imports. */
const FOR_PROGRAMS: CsvStyle = { delimiter: ',', decimal: '.' };

const decimalIn = (locale: string) =>
  new Intl.NumberFormat(`${locale}-u-nu-latn`).formatToParts(0.5).find(({ type }) => type === 'decimal')!
    .value;

/**
 * What spreadsheets expect in that language. With another separator, a German one puts each row into one cell.
 * Arabic ones divide cells by semicolons, too, although their numbers have a point.
 */
export function csvStyleOf(language: string): CsvStyle {
  const decimal = decimalIn(language.slice(0, 2));
  return { delimiter: decimal === ',' || language.startsWith('ar') ? ';' : ',', decimal };
}

/** Begins with the byte order mark, without which spreadsheets misread accents. */
export const writeCsv = (rows: readonly (readonly string[])[], { delimiter } = FOR_PROGRAMS) =>
  `\uFEFF${Papa.unparse(
    rows.map((cells) => cells.map(defused)),
    { delimiter },
  )}\r\n`;
