import writeExcelFile, { type Cell } from 'write-excel-file/node';
import { headOf, type Sheet, type SheetKind, type SheetValue } from './Sheet.ts';

const FORMATS: Partial<Record<SheetKind, string>> = {
  number: '0',
  money: '#,##0.00',
  percent: '0.0%',
  hours: '[h]:mm',
  day: 'yyyy-mm-dd',
  moment: 'yyyy-mm-dd hh:mm',
};

function cell(value: SheetValue, kind: SheetKind, isBold?: boolean): Cell {
  const look = isBold ? ({ fontWeight: 'bold' } as const) : {};
  const format = FORMATS[kind];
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

/** A workbook with real numbers and dates. */
export function writeExcel(sheets: readonly Sheet[]): Promise<Buffer> {
  const names = sheetNames(sheets);
  const pages = sheets.map((sheet, index) => {
    const { columns, rows, totals } = sheet;
    const head = headOf(sheet);
    const line = (values: readonly SheetValue[], isBold?: boolean) =>
      values.map((value, place) => cell(value, columns[place]!.kind, isBold));
    const widths = head.map((title, place) =>
      Math.max(title.length, ...rows.slice(0, MEASURED_ROWS).map((row) => String(row[place] ?? '').length)),
    );
    return {
      sheet: names[index]!,
      data: [
        head.map((title) => cell(title, 'text', true)),
        ...rows.map((row) => line(row)),
        line(totals, true),
      ],
      columns: widths.map((width) => ({ width: Math.min(width, WIDEST) + 3 })),
      stickyRowsCount: 1,
    };
  });
  return writeExcelFile(pages).toBuffer();
}
