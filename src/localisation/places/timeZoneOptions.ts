import { Temporal } from '#src/core/dates/temporal.ts';
import { formatOffset } from '#src/core/dates/timeZone.ts';
import { getCurrentLanguage, getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';
import { CITY_ROWS } from './cityRows.ts';
import { getCountryName } from './countries.ts';
import { TIME_ZONE_ROWS } from './timeZoneRows.ts';

/** "Europe/London" with the label "(GMT +01:00) United Kingdom". */
interface TimeZoneOption {
  value: string;
  label: string;
}

const LABEL = /^\(GMT [+-]?\d\d:\d\d\) (.*)$/;

function findOffsetMinutes(timeZone: string): number | undefined {
  try {
    return Math.floor(Temporal.Now.zonedDateTimeISO(timeZone).offsetNanoseconds / 60e9);
  } catch {
    // An older browser doesn't know the newest zones.
    return undefined;
  }
}

/** Labels with today's offset, so that summer time is included; sorted from west to east. */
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

const countryByZone = new Map(
  TIME_ZONE_ROWS.trim()
    .split('\n')
    .map((row) => row.split(' ') as [timeZone: string, country: string]),
);
const zonesByCountry = Map.groupBy(countryByZone.keys(), (timeZone) => countryByZone.get(timeZone)!);

/** Finds the country's time zone that a browser runs on. Browsers may know it by an older name. */
export function findTimeZoneIn(countryCode: string, browserTimeZone: string) {
  const start = Temporal.Instant.fromEpochMilliseconds(0);
  const isSame = (timeZone: string) => {
    try {
      return start.toZonedDateTimeISO(timeZone).equals(start.toZonedDateTimeISO(browserTimeZone));
    } catch {
      return false;
    }
  };
  return zonesByCountry.get(countryCode)?.find(isSame);
}

/** Formatters name times after a place only for moments before 1970: later ones are "Pacific Time" or "PT". */
const BEFORE_SHARED_TIMES = -1e9;

/** "Moscow Time" */
function nameOfTime(timeZone: string) {
  try {
    return new Intl.DateTimeFormat(getCurrentLocale().locale, { timeZone, timeZoneName: 'shortGeneric' })
      .formatToParts(BEFORE_SHARED_TIMES)
      .find(({ type }) => type === 'timeZoneName')?.value;
  } catch {
    return undefined;
  }
}

/** The text before and after a place in the name of its time: for "Saudi Arabia Time", "" and " Time". */
const readFrame = () => nameOfTime('Asia/Riyadh')?.split(getCountryName('SA'));

const translatedCities = new Map(
  CITY_ROWS.trim()
    .split('\n')
    .map((row) => {
      const [timeZone = '', de, cs, ar, fr, es, it, pt] = row.split('|');
      return [timeZone, { de, cs, ar, fr, es, it, pt } as Record<string, string | undefined>];
    }),
);

/**
 * "Moskau" in German: Chrome itself only knows the names of countries. Where nobody has a name for the city,
 * "America/Indiana/Knox" gives "Knox, Indiana".
 */
function cityName(timeZone: string, [before, after] = readFrame() ?? []) {
  const translated = translatedCities.get(timeZone)?.[getCurrentLanguage().slice(0, 2)];
  if (translated) return translated;
  const name = nameOfTime(timeZone);
  if (name && after !== undefined && name.startsWith(before!) && name.endsWith(after))
    return name.slice(before!.length, name.length - after.length);
  return timeZone.split('/').slice(1).reverse().join(', ').replaceAll('_', ' ');
}

/** Named after its country, and after a city if the country has several time zones. */
function placeName(timeZone: string, frame?: string[]) {
  const country = countryByZone.get(timeZone)!;
  const names = [getCountryName(country)];
  // The city comes first, because a narrow field cuts off the end.
  if (zonesByCountry.get(country)!.length > 1) names.unshift(cityName(timeZone, frame));
  // The country's main time zone is also called "Chile".
  return [...new Set(names)].join(' · ');
}

const optionOf = (value: string, frame?: string[]): TimeZoneOption => ({
  value,
  label: `(GMT +00:00) ${placeName(value, frame)}`,
});

/** The label of a single time zone, without computing all the others. */
export const getTimeZoneLabel = (timeZone: string) =>
  countryByZone.has(timeZone) ? relabelTimeZoneOptions([optionOf(timeZone)])[0]!.label : timeZone;

let options: TimeZoneOption[] | undefined;
let optionsByValue: Record<string, TimeZoneOption | undefined> | undefined;

export function timeZoneOptions(): TimeZoneOption[] {
  if (!options) {
    const frame = readFrame();
    const { compare } = new Intl.Collator(getCurrentLocale().locale);
    options = relabelTimeZoneOptions(
      [...countryByZone.keys()]
        .map((timeZone) => optionOf(timeZone, frame))
        .sort((a, b) => compare(a.label, b.label)),
    );
  }
  return options;
}

export function timeZonesByValue(): Record<string, TimeZoneOption | undefined> {
  optionsByValue ??= Object.fromEntries(timeZoneOptions().map((option) => [option.value, option]));
  return optionsByValue;
}
