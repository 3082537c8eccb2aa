// The days that a client's line names.
import { distinct } from '#sandbox/world/distinct.ts';
import { WEEKDAYS } from './understanding.ts';

const MONTHS = 'january february march april may june july august september october november december'.split(
  ' ',
);
const MONTH = `(${MONTHS.map((name) => `${name.slice(0, 3)}(?:${name.slice(3)})?`).join('|')})`;
export const isMonth = (word: string) => MONTHS.includes(word);

const DAY = '(0?[1-9]|[12]\\d|3[01])';
const DATE = new RegExp(
  String.raw`\b(?:${DAY}(?:st|nd|rd|th)?(?: of)? ${MONTH}|${MONTH} ${DAY}(?:st|nd|rd|th)?|(?:on|for|^) ?(?:the )?${DAY}(?:st|nd|rd|th)(?! (?:time|one)))\b(?!,? 20\d\d)`,
  'i',
);

/** "12 June", "June 12th" or "on the 12th": the next one. */
function dateIn(text: string, today: Temporal.PlainDate) {
  const [found, first, monthAfter, monthBefore, second, alone] = DATE.exec(text) ?? [];
  if (!found) return undefined;
  const name = (monthAfter ?? monthBefore)?.toLowerCase().slice(0, 3);
  const month = name ? MONTHS.findIndex((one) => one.startsWith(name)) + 1 : today.month;
  const day = Number(first ?? second ?? alone);
  const date = today.with({ month, day });
  // The 31st of a shorter month.
  if (date.day !== day) return undefined;
  if (Temporal.PlainDate.compare(date, today) >= 0) return date;
  return date.add(name ? { years: 1 } : { months: 1 });
}

/** The next days that the text names. */
export function daysIn(text: string, today: Temporal.PlainDate): Temporal.PlainDate[] {
  const date = dateIn(text, today);
  if (date) return [date];
  const names = WEEKDAYS.filter((day) => new RegExp(`\\b${day}s?\\b`, 'i').test(text));
  const days = [
    ...(/\b(today|tonight|this (morning|afternoon|evening))\b/i.test(text) ? [today] : []),
    ...(/\btomorrow\b/i.test(text) ? [today.add({ days: 1 })] : []),
    ...names.map((day) => today.add({ days: (WEEKDAYS.indexOf(day) + 8 - today.dayOfWeek) % 7 })),
  ];
  return distinct(days, String);
}

/** Days that `daysIn` doesn’t know, or might take for another. */
const OTHER_DAY = /\b((before|after|by|until|except) (today|tomorrow|\w+day)|weekend|next (week|\w+day))\b/i;

/** None of the next days, which the receptionist offers. */
const FAR_DAY =
  /\b(holidays?|christmas|easter|new year|next month|january|february|march|april|june|july|august|september|october|november|december|\d+(st|nd|rd|th))\b/i;

const withoutDate = (text: string) => text.replace(DATE, 'thatday');
export const isFarDay = (text: string) => FAR_DAY.test(withoutDate(text));
export const isOtherDay = (text: string) => OTHER_DAY.test(withoutDate(text)) || isFarDay(text);

/** The day that the text names. Nothing if it may be another, or one of several. */
export function dayIn(text: string, today: Temporal.PlainDate): string | undefined {
  const [day, ...others] = isOtherDay(text) ? [] : daysIn(text, today);
  return others.length ? undefined : day?.toString();
}
