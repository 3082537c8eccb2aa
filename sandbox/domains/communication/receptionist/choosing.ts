// Clients type an answer instead of pressing its button.
import { toSeconds } from '#sandbox/world/wallClock.ts';
import { dayIn, isMonth } from './namedDays.ts';
import { isAllKnown, isNegated, isYes, wordsIn, WEEKDAYS } from './understanding.ts';

interface Offered {
  type: string;
  options?: readonly { id: string; label: string }[];
}

const NOON = /\b(noon|midday)\b/i;

/** "3pm", "half-past" excepted, as on the buttons: "15:00". Nobody comes at three in the morning. */
function timeIn(text: string): string | undefined {
  const [, hour, minutes = '00', half] =
    /\b(\d{1,2})(?:[:.](\d\d))?\s*(am|pm)?\b/i.exec(text.replace(NOON, '12pm')) ?? [];
  if (!hour) return undefined;
  const isLater = half ? half.toLowerCase() === 'pm' : Number(hour) < 8;
  return `${String((Number(hour) % (half ? 12 : 24)) + (isLater ? 12 : 0)).padStart(2, '0')}:${minutes}`;
}

const TIME =
  /\b((at|from|after|before|around|about|by) \d{1,2}([:.]\d\d)?|\d{1,2}[:.]\d\d|\d{1,2}(?=\s*(am|pm)\b))(\s*(am|pm))?\b/i;

/** The time of day that somebody names in a longer line, as on the buttons. */
export function timeNamedIn(text: string): string | undefined {
  const [said] = TIME.exec(text.replace(NOON, '12pm')) ?? [];
  return said && timeIn(said);
}

function isDay(label: string, text: string): boolean {
  const words = wordsIn(label);
  const said = wordsIn(text.replace(/\bat \S+|\b\d+([:.]\d\d)?\s*(am|pm)\b|\b\d+[:.]\d\d\b/gi, ''));
  const weekday = said.find((word) => WEEKDAYS.includes(word));
  const day = said.find((word) => /^\d+(st|nd|rd|th)?$/.test(word));
  if (!weekday && !day) return false;
  return (!weekday || words.includes(weekday)) && (!day || words.includes(String(Number.parseInt(day, 10))));
}

/** The option that the client means, if there is no doubt. */
export function optionIn({ type, options = [] }: Offered, text: string) {
  const same = options.find(({ label }) => label.toLowerCase() === text.trim().toLowerCase());
  if (same) return same;
  if (type === 'confirmation' || type === 'price_quote')
    return options.length === 1 && isYes(text) ? options[0] : undefined;
  if (isNegated(text) || /\b(or|but)\b/i.test(text)) return undefined;
  if (/^\W*(the )?first( one)?\W*(please)?\W*$/i.test(text)) return options[0];
  const fitting = options.filter(({ label }) =>
    /^\d\d:\d\d$/.test(label) ? timeIn(text) === label : type !== 'service_selection' && isDay(label, text),
  );
  return fitting.length === 1 ? fitting[0] : undefined;
}

/** The choice of a day or time that isn’t among the options: only a few of those that are free are offered. */
export function choiceInstead(
  { type, options: [first] = [] }: Offered,
  text: string,
  today: Temporal.PlainDate,
): string | undefined {
  if (!first || isNegated(text) || !isAllKnown(text, (word) => /^\d/.test(word) || isMonth(word)))
    return undefined;
  const date = type === 'date_selection' && dayIn(text, today);
  if (date) return first.id.replace(/[\d-]+$/, date);
  const time = type === 'slot_selection' && first.id.includes('time|') && timeNamedIn(text);
  return time ? first.id.replace(/(time\|\w+\|[\d-]+)\|.*/, `$1|${toSeconds(time)}`) : undefined;
}
