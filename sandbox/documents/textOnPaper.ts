import type { MoneyPlace, Words } from '#sandbox/engines/messages/words.ts';
import { plainText, type SheetKind, type SheetValue } from '#src/core/files/sheet.ts';

const DAY = { day: 'numeric', month: 'short', year: 'numeric' } as const;
const MOMENT = { ...DAY, hour: '2-digit', minute: '2-digit', hourCycle: 'h23' } as const;

/** On paper, money and dates are written as the reader writes them. */
export const textOnPaper =
  (words: Words, business: MoneyPlace) =>
  (value: SheetValue, kind: SheetKind): string => {
    if (value === null) return '';
    if (kind === 'money') return words.money(Number(value), business);
    if (kind === 'percent') return `${value}%`;
    // The first cell of the totals is a word, whatever its column has.
    const isDate = (kind === 'day' || kind === 'moment') && /^\d{4}-\d\d-\d\d/.test(String(value));
    if (!isDate) return plainText(value, kind);
    return kind === 'day'
      ? words.day(String(value), DAY)
      : words.day(`${String(value).replace(' ', 'T')}Z`, MOMENT);
  };
