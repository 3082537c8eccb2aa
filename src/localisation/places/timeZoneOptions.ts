import { Temporal } from '#src/core/dates/temporal.ts';
import { formatOffset } from '#src/core/dates/timeZone.ts';
import { TIME_ZONE_ROWS } from './timeZoneRows.ts';

/** "Europe/London" with the label "(GMT +01:00) London". */
interface TimeZoneOption {
  value: string;
  label: string;
}

const LABEL = /^\(GMT [+-]?\d\d:\d\d\) (.*)$/;

function findOffsetMinutes(timeZone: string): number | undefined {
  try {
    return Math.floor(Temporal.Now.zonedDateTimeISO(timeZone).offsetNanoseconds / 60e9);
  } catch {
    // An older browser doesn't know the youngest zones.
    return undefined;
  }
}

/** Labels with the offset of today, so that summer time shows; sorted from west to east. */
export function relabelTimeZoneOptions(options: readonly TimeZoneOption[]): TimeZoneOption[] {
  return options
    .map((option) => {
      const name = LABEL.exec(option.label)?.[1];
      const offset = name === undefined ? undefined : findOffsetMinutes(option.value);
      return offset === undefined
        ? { option, offset }
        : { option: { ...option, label: `(GMT ${formatOffset(offset)}) ${name}` }, offset };
    })
    .sort((a, b) => (a.offset === undefined || b.offset === undefined ? 0 : a.offset - b.offset))
    .map(({ option }) => option);
}

/** "America/Indiana/Knox" gives "Knox, Indiana". */
const placeName = (timeZone: string) =>
  timeZone.split('/').slice(1).reverse().join(', ').replaceAll('_', ' ');

let options: TimeZoneOption[] | undefined;
let optionsByValue: Record<string, TimeZoneOption | undefined> | undefined;

export function timeZoneOptions(): TimeZoneOption[] {
  options ??= relabelTimeZoneOptions(
    TIME_ZONE_ROWS.trim()
      .split('\n')
      .map((value) => ({ value, label: `(GMT +00:00) ${placeName(value)}` })),
  );
  return options;
}

export function timeZonesByValue(): Record<string, TimeZoneOption | undefined> {
  optionsByValue ??= Object.fromEntries(timeZoneOptions().map((option) => [option.value, option]));
  return optionsByValue;
}
