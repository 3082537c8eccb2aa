// Writes the tables of countries, time zones and calling codes from the installed data packages.
// Run it after an update of these packages: node scripts/run.mjs countries
import { writeFileSync } from 'node:fs';
import { countries, type TCountryCode } from 'countries-list';
import { getAllTimezones } from 'countries-and-timezones';
import {
  type CountryCode,
  getCountries,
  getCountryCallingCode,
  getExampleNumber,
  isSupportedCountry,
  Metadata,
  parsePhoneNumber,
} from 'libphonenumber-js/max';
import examples from 'libphonenumber-js/mobile/examples';

// The main business time zone where neither the capital's name nor a single zone determines it.
const MAIN_TIME_ZONES: Partial<Record<TCountryCode, string>> = {
  AC: 'Atlantic/St_Helena',
  AQ: 'Antarctica/Palmer',
  AU: 'Australia/Sydney',
  BR: 'America/Sao_Paulo',
  BV: 'Europe/Oslo',
  CA: 'America/Toronto',
  CN: 'Asia/Shanghai',
  EC: 'America/Guayaquil',
  FM: 'Pacific/Pohnpei',
  HM: 'Indian/Kerguelen',
  KI: 'Pacific/Tarawa',
  KZ: 'Asia/Almaty',
  MN: 'Asia/Ulaanbaatar',
  NZ: 'Pacific/Auckland',
  PF: 'Pacific/Tahiti',
  PS: 'Asia/Hebron',
  TA: 'Atlantic/St_Helena',
  UM: 'Pacific/Wake',
  US: 'America/New_York',
  XK: 'Europe/Belgrade',
};

// The platform lists some zones under a city's former name.
const RENAMED_TIME_ZONES: Record<string, string> = {
  'Africa/Asmera': 'Africa/Asmara',
  'America/Coral_Harbour': 'America/Atikokan',
  'Atlantic/Faeroe': 'Atlantic/Faroe',
  'Pacific/Enderbury': 'Pacific/Kanton',
  'Pacific/Ponape': 'Pacific/Pohnpei',
  'Pacific/Truk': 'Pacific/Chuuk',
};

// Where the package names another country first.
const OTHER_COUNTRIES: Record<string, TCountryCode> = { 'Europe/Simferopol': 'UA' };

/**
 * Deprecated zones are included because the platform may still list a zone under an old name, and
 * its countries are looked up here.
 */
const zones = getAllTimezones({ deprecated: true }) as Record<
  string,
  { aliasOf: string | null; countries: string[] }
>;
const listed = new Set(Intl.supportedValuesOf('timeZone'));

/**
 * The table above wins. Otherwise an alias gives way to its new name only if the platform doesn't
 * list that name itself; if it does, both stay as separate zones.
 */
function currentName(zone: string): string {
  const newName = zones[zone]?.aliasOf;
  return RENAMED_TIME_ZONES[zone] ?? (newName && !listed.has(newName) ? newName : zone);
}

/**
 * The set is needed a second time because two listed names can lead to the same current one.
 */
const timeZones = [...new Set([...listed].map(currentName))].sort();
/**
 * Takes the last part, so America/New_York becomes New York.
 */
const cityOf = (zone: string) => zone.split('/').at(-1)!.replaceAll('_', ' ');

/**
 * Tries the table, then the zone named after the capital, then the zone shared with the fewest
 * countries. Among equals the alphabetically first wins, because timeZones is sorted and sorting
 * is stable. A country without a zone stops the script before any file is written.
 */
function mainTimeZone(code: TCountryCode): string {
  const own = timeZones.filter((zone) => zones[zone]?.countries.includes(code));
  const capital = own.find((zone) => cityOf(zone) === countries[code].capital);
  // The zone that serves the fewest countries is the country's own.
  const [closest] = own.toSorted((a, b) => zones[a]!.countries.length - zones[b]!.countries.length);
  const zone = MAIN_TIME_ZONES[code] ?? capital ?? closest;
  if (!zone) throw new Error(`Name the main time zone of ${countries[code].name}.`);
  return zone;
}

const callingCode = (code: TCountryCode) =>
  isSupportedCountry(code) ? getCountryCallingCode(code) : String(countries[code].phone[0]);

/**
 * A row looks like "AU AUD Australia/Sydney 61". Spaces separate the fields, so none of them may
 * be empty: a country without a currency gets USD.
 */
const countryRows = (Object.keys(countries) as TCountryCode[])
  .sort()
  .map(
    (code) => `${code} ${countries[code].currency[0] ?? 'USD'} ${mainTimeZone(code)} ${callingCode(code)}`,
  );

/**
 * Describes just what is used of the library's numbering plan. The cast in phonePlan keeps the
 * compiler from comparing the two.
 */
interface PhonePlan {
  type(name: 'MOBILE' | 'FIXED_LINE'): { possibleLengths(): number[] } | undefined;
  nationalPrefix(): string | undefined;
}

/**
 * Selecting a country changes the Metadata object, so each call makes its own.
 */
function phonePlan(country: CountryCode): PhonePlan {
  const metadata = new Metadata();
  metadata.selectNumberingPlan(country);
  return metadata.numberingPlan as unknown as PhonePlan;
}

/** The digits that people dial in front of a number inside their country, when they are no part of it. */
function trunkPrefix(country: CountryCode): string {
  const number = getExampleNumber(country, examples)!;
  const prefix = phonePlan(country).nationalPrefix() ?? '';
  // Puts the prefix where it doesn't belong, behind the calling code. If the parser drops it and
  // arrives at the same number, it is only dialled inside the country; otherwise it counts as part
  // of the number and the result is empty.
  const typed = parsePhoneNumber(`+${number.countryCallingCode}${prefix}${number.nationalNumber}`);
  return typed.number === number.number ? prefix : '';
}

/**
 * Countries that share a calling code share a row, so the range spans all of them: lengths of 7 in
 * one and 10 in another give "7 10". The first country's prefix stands for the group. Without a
 * prefix, trim removes the space at the end.
 */
function phoneRow([callingCode, countries]: [string, CountryCode[]]): string {
  const lengths = countries.flatMap((country) =>
    (['MOBILE', 'FIXED_LINE'] as const).flatMap(
      (type) => phonePlan(country).type(type)?.possibleLengths() ?? [],
    ),
  );
  const prefix = trunkPrefix(countries[0]!);
  return `${callingCode} ${Math.min(...lengths)} ${Math.max(...lengths)} ${prefix}`.trim();
}

function write(file: string, name: string, comment: string, rows: string[]) {
  // The rows go into a template literal unescaped, so they must not contain a backtick, a
  // backslash or a dollar sign before a brace. The text begins and ends with a line break.
  const source = `// Written by scripts/countries.ts.\n\n/** ${comment} */\nexport const ${name} = \`\n${rows.join('\n')}\n\`;\n`;
  writeFileSync(file, source);
  console.log(`${file}: ${rows.length} rows`);
}

/**
 * Keys that are whole numbers are walked in ascending order, so the rows come out sorted by
 * calling code.
 */
const phoneCountries = Object.groupBy(getCountries(), (country) => getCountryCallingCode(country)) as Record<
  string,
  CountryCode[]
>;

const countryOf = (zone: string) => OTHER_COUNTRIES[zone] ?? zones[zone]!.countries[0]!;

/** The city that a language names the zone's time after. A country's main zone is named after the country. */
function cityIn(language: string, zone: string): string {
  // The fixed moment keeps the result independent of the day on which the script runs.
  const nameOf = (timeZone: string) =>
    new Intl.DateTimeFormat(language, { timeZone, timeZoneName: 'shortGeneric' })
      .formatToParts(-1e9)
      .find(({ type }) => type === 'timeZoneName')!.value;
  const countryNames = new Intl.DisplayNames(language, { type: 'region' });
  // Saudi Arabia's name is cut out of its zone's name to learn what the language puts around a
  // place. "Saudi Arabia Time" would leave nothing before and " Time" after.
  const [before = '', after = ''] = nameOf('Asia/Riyadh').split(countryNames.of('SA')!);
  const name = nameOf(zone);
  // A name without that frame contains no place that could be cut out.
  if (!name.startsWith(before) || !name.endsWith(after)) return '';
  const city = name.slice(before.length, name.length - after.length);
  // Empty means that nothing needs storing: the zone's own name or the country's name already says
  // it.
  return city === cityOf(zone) || city === countryNames.of(countryOf(zone)) ? '' : city;
}

/** English cities are those of the zones' names. */
const CITY_LANGUAGES = ['de', 'cs', 'ar', 'fr', 'es', 'it', 'pt'];

const sharedCountries = Map.groupBy(timeZones, countryOf);
/**
 * Only countries with several zones need cities. Empty names keep their place, since a column's
 * position tells its language: a zone with just a French name becomes "zone||||name|||".
 */
const cityRows = timeZones
  .filter((zone) => sharedCountries.get(countryOf(zone))!.length > 1)
  .map((zone) => [zone, ...CITY_LANGUAGES.map((language) => cityIn(language, zone))])
  .filter(([, ...cities]) => cities.some(Boolean))
  .map((row) => row.join('|'));

// The paths are relative, so the script has to run from the project's root.
write(
  'src/localisation/places/countryRows.ts',
  'COUNTRY_ROWS',
  'Country, currency, main time zone, calling code.',
  countryRows,
);
write(
  'src/localisation/places/timeZoneRows.ts',
  'TIME_ZONE_ROWS',
  'The time zones of places, each with its country.',
  timeZones.map((zone) => `${zone} ${countryOf(zone)}`),
);
write(
  'src/localisation/places/cityRows.ts',
  'CITY_ROWS',
  `The cities of time zones, where they differ from the name of the zone: ${CITY_LANGUAGES.join('|')}.`,
  cityRows,
);
write(
  'src/localisation/phones/callingCodeRows.ts',
  'CALLING_CODE_ROWS',
  'Calling code, fewest and most digits of a number behind it, prefix that is dialled only inside the country.',
  Object.entries(phoneCountries).map(phoneRow),
);
