// A table for a spreadsheet or for paper. Values are raw, so that a spreadsheet can calculate with them. The sandbox
// writes its files with this file, too.
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { type CsvStyle, writeCsv } from './csv.ts';

/** Money and per cent are rounded already. Hours may have fractions; a moment is "2026-03-19 14:30". */
export type SheetKind = 'text' | 'number' | 'money' | 'percent' | 'hours' | 'day' | 'moment';
export type SheetValue = string | number | null;

export interface Sheet {
  title: string;
  /** The currency of its amounts. A spreadsheet names it only in the column heads. */
  currencyCode: string;
  columns: readonly { title: string; kind: SheetKind }[];
  rows: readonly (readonly SheetValue[])[];
  /** The row of totals below the other rows. */
  totals: readonly SheetValue[];
}

/** The head of a spreadsheet, whose amounts are plain numbers. */
export const headOf = ({ columns, currencyCode }: Sheet) =>
  columns.map(({ title, kind }) => (kind === 'money' ? `${title} (${currencyCode})` : title));

/** Rounded to minutes first: 1.995 hours are 2:00. */
export function clockLength(hours: number) {
  const minutes = Math.round(Math.abs(hours) * 60);
  return `${hours < 0 ? '-' : ''}${Math.floor(minutes / 60)}:${String(minutes % 60).padStart(2, '0')}`;
}

const NUMBERS: readonly SheetKind[] = ['number', 'money', 'percent', 'hours'];
export const isNumberKind = (kind: SheetKind) => NUMBERS.includes(kind);

export const plainText = (value: SheetValue, kind: SheetKind) =>
  value === null ? '' : kind === 'hours' ? clockLength(Number(value)) : String(value);

/** Several tables are placed below each other, each under its title. */
export const sheetsAsCsv = (sheets: readonly Sheet[], style: CsvStyle) =>
  writeCsv(
    sheets.flatMap((sheet, index) => {
      const { title, columns, rows, totals } = sheet;
      const written = (value: SheetValue, place: number) => {
        const { kind } = columns[place]!;
        const text = plainText(value, kind);
        return isNumberKind(kind) ? text.replace('.', style.decimal) : text;
      };
      return [
        ...(sheets.length > 1 ? [...(index ? [['']] : []), [title]] : []),
        headOf(sheet),
        ...[...rows, totals].map((row) => row.map(written)),
      ];
    }),
    style,
  );

const FORMATS: Partial<Record<SheetKind, string>> = {
  number: '0',
  percent: '0.0%',
  hours: '[h]:mm',
  day: 'yyyy-mm-dd',
  moment: 'yyyy-mm-dd hh:mm',
};

const moneyFormat = (places: number) => (places ? `#,##0.${'0'.repeat(places)}` : '#,##0');

/** A cell with a real number or date. */
function cell(value: SheetValue, kind: SheetKind, format: string | undefined, isBold = false) {
  const look = isBold ? ({ fontWeight: 'bold' } as const) : {};
  if (value === null) return null;
  // The first column of a total is its title, whatever the column contains otherwise.
  if (!format || (isBold && typeof value === 'string' && Number.isNaN(Number(value))))
    return { value: String(value), type: String, ...look };
  if (kind === 'day' || kind === 'moment') {
    const moment = new Date(kind === 'day' ? String(value) : `${String(value).replace(' ', 'T')}Z`);
    return { value: moment, type: Date, format, ...look };
  }
  const part = { percent: 100, hours: 24 }[kind as string] ?? 1;
  return { value: Number(value) / part, type: Number, format, ...look };
}

/** Excel allows only short names for sheets, without certain characters and without duplicates. */
function sheetNames(sheets: readonly Sheet[]) {
  const names: string[] = [];
  for (const { title } of sheets) {
    const name = title.replaceAll(/[[\]:*?/\\]/g, ' ').slice(0, 28) || 'Sheet';
    names.push(names.includes(name) ? `${name} ${names.length + 1}` : name);
  }
  return names;
}

const MEASURED_ROWS = 500;
const WIDEST = 50;

/** The sheets of an Excel file, as `write-excel-file` takes them in the browser and in the sandbox. */
export function excelSheets(sheets: readonly Sheet[]) {
  const names = sheetNames(sheets);
  return sheets.map((sheet, index) => {
    const { columns, rows, totals, currencyCode } = sheet;
    const head = headOf(sheet);
    const formats = columns.map(({ kind }) =>
      kind === 'money' ? moneyFormat(placesOf(currencyCode)) : FORMATS[kind],
    );
    const line = (values: readonly SheetValue[], isBold?: boolean) =>
      values.map((value, place) => cell(value, columns[place]!.kind, formats[place], isBold));
    const widths = head.map((title, place) =>
      Math.max(title.length, ...rows.slice(0, MEASURED_ROWS).map((row) => String(row[place] ?? '').length)),
    );
    return {
      sheet: names[index]!,
      data: [
        head.map((title) => cell(title, 'text', undefined, true)),
        ...rows.map((row) => line(row)),
        line(totals, true),
      ],
      columns: widths.map((width) => ({ width: Math.min(width, WIDEST) + 3 })),
      stickyRowsCount: 1,
    };
  });
}
