// A table for paper or a spreadsheet. Values are raw, so that a spreadsheet can calculate with them.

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

export const plainText = (value: SheetValue, kind: SheetKind) =>
  value === null ? '' : kind === 'hours' ? clockLength(Number(value)) : String(value);
