// A table for paper or a spreadsheet. Values are raw, so that a spreadsheet can calculate with them.
import type { Words } from '#sandbox/engines/words.ts';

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

const DAY = { day: 'numeric', month: 'short', year: 'numeric' } as const;
const MOMENT = { ...DAY, hour: '2-digit', minute: '2-digit', hourCycle: 'h23' } as const;

/** On paper, money and dates are written as the reader writes them. */
export const textOnPaper =
  (words: Words, currencyCode: string) =>
  (value: SheetValue, kind: SheetKind): string => {
    if (value === null) return '';
    if (kind === 'money') return words.money(Number(value), currencyCode);
    if (kind === 'percent') return `${value}%`;
    // The first cell of the totals is a word, whatever its column has.
    const isDate = (kind === 'day' || kind === 'moment') && /^\d{4}-\d\d-\d\d/.test(String(value));
    if (!isDate) return plainText(value, kind);
    return kind === 'day'
      ? words.day(String(value), DAY)
      : words.day(`${String(value).replace(' ', 'T')}Z`, MOMENT);
  };
