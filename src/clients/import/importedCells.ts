// The values that the optional columns of a client file may contain. The preview and the service read them in the same
// way.
import {
  type CustomerAttributes,
  type Gender,
  type ImportField,
  type ImportMistake,
  TAG_NAME_MAX_LENGTH,
  TAGS_PER_CLIENT_MAX,
} from '#src/clients/wire.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { isRoundedNumber, undefused } from '#src/core/files/csv.ts';
import { foldText } from '#src/core/values/foldText.ts';
import { dateFormatOf } from '#src/localisation/dates/dateFormatOf.ts';
import { isMonthFirst } from '#src/localisation/dates/isMonthFirst.ts';
import { readMonthName } from '#src/localisation/dates/readMonthName.ts';
import { toWesternDigits } from '#src/localisation/numbers/toWesternDigits.ts';
import { getPhonePrefix } from '#src/localisation/phones/phoneCountries.ts';
import { isPossiblePhoneNumber, normalizeMobile } from '#src/localisation/phones/phoneNumberHelper.ts';

/**
 * The forms of address in every language that the application supports, since an old file needn't be in the page's
 * language.
 */
const GENDER_WORDS: Record<Gender, string> = {
  female: `female, f, woman, lady, ms, mrs, miss, weiblich, w, frau, fr, žena, ž, paní, slečna, أنثى, امرأة, سيدة, السيدة, آنسة, الآنسة,
    femme, féminin, madame, mme, mademoiselle, mlle, femenino, mujer, señora, sra, señorita, srta,
    feminino, mulher, senhora, femmina, femminile, donna, signora, sig.ra, signorina, sig.na`,
  male: `male, m, man, mr, männlich, mann, herr, hr, muž, pan, ذكر, رجل, سيد, السيد,
    homme, h, masculin, monsieur, masculino, hombre, varón, señor, sr, homem, senhor, maschio, maschile, uomo, signore, sig`,
  other: `other, non-binary, nonbinary, divers, d, nebinární, jiné, غير ثنائي, آخر, أخرى, non binaire, autre,
    no binario, otro, non binario, altro, não binário, outro`,
  no_share: `no_share, prefer not to say, keine angabe, nechci uvést, أفضّل عدم الإفصاح, ne souhaite pas répondre,
    prefiere no decirlo, prefiero no decirlo, preferisce non dirlo, preferisco non dirlo, prefere não dizer,
    prefiro não dizer`,
};
const NO_GENDER = ['-', 'unknown', 'undisclosed'];

const genders = new Map(
  Object.entries(GENDER_WORDS).flatMap(([gender, words]) =>
    words.split(/,\s+/).map((word) => [foldText(word), gender as Gender] as const),
  ),
);

/** "M" is a man, but beside "H" for "hombre" or "homem" it stands for "mujer" or "mulher". */
export function spellOutWomen(column: readonly string[]): (cell: string) => string {
  const letters = new Set(column.map(foldText));
  const isWoman = letters.has('h') && !letters.has('f');
  return (cell) => (isWoman && foldText(cell) === 'm' ? 'female' : cell);
}

function readGender(text: string): Gender | null | undefined {
  const word = foldText(text).replace(/\.$/, '');
  return NO_GENDER.includes(word) ? null : genders.get(word);
}

/** Those of its locations, or that of whoever imports before one has been entered. */
export function numbersOfSalon(
  locations: readonly { contactNumber?: string | null; deletedAt?: string | null }[],
  ownNumber: string | null | undefined,
) {
  const numbers = locations.flatMap((one) => (one.deletedAt ? [] : one.contactNumber || []));
  return numbers.length ? numbers : [ownNumber];
}

/**
 * Dialled from within the country or from abroad. A spreadsheet may have removed the plus sign: "4915120000399" has its
 * calling code also in Germany, where numbers may be long enough for a second one. But a short number just lacks its
 * area code, which is that of the salon: "3945 6789" is in São Paulo, not in Italy.
 */
function readingsOf(text: string, countryCode: string, areaCode: string): string[] {
  if (/^(\+|00)/.test(text)) return [text];
  if (isRoundedNumber(text)) return [];
  const prefix = getPhonePrefix(countryCode);
  const national = `${prefix} ${text}`;
  const whole = `+${text.replaceAll(/\D/g, '')}`;
  if (whole.length <= 10) return areaCode ? [national, `${prefix} ${areaCode} ${text}`] : [national];
  return whole.length > 11 && whole.startsWith(prefix) ? [whole, national] : [national, whole];
}

const readNumber = (cell: string, countryCode: string, areaCode: string) =>
  readingsOf(undefused(cell), countryCode, areaCode).map(normalizeMobile).find(isPossiblePhoneNumber);

/** "68" is the last such year that has begun: nobody's birthday lies ahead. */
const wholeYear = (year: number, today: Temporal.PlainDate) =>
  year < 100 ? today.year - ((today.year - year) % 100) : year;

const MONTH_FIRST = 'AS FM GU MH MP PH PR PW US VI'.split(' ');

/** What may stand beside the month's name: "14 de março de 1978", "1er mars", "March 14th". */
const BESIDE_MONTHS = 'de del of the st nd rd th er o م'.split(' ');

/** "14. März 1978" gives "14.3.1978". */
function spelledInDigits(text: string): string | undefined {
  const words = (foldText(text).match(/\p{L}+/gu) ?? []).filter((word) => !BESIDE_MONTHS.includes(word));
  const month = words.length === 1 && readMonthName(words[0]!);
  const numbers = text.match(/\d+/g) ?? [];
  return month ? [numbers[0], month, ...numbers.slice(1)].join('.') : undefined;
}

/**
 * "1990-03-19", "1990/3/19" or "1990年3月19日", "03-19" without a year, or day and month in the country's order:
 * "26.01.68", "26/01". With the month's name, the order doesn't matter.
 */
function readBirthday(
  cell: string,
  countryCode: string,
  today = Temporal.Now.plainDateISO(),
): CustomerAttributes['birthday'] | undefined {
  const text = toWesternDigits(cell);
  const yearFirst =
    /^(\d{4})[./年-] ?(\d\d?)[./月-] ?(\d\d?)[.日]?$/.exec(text) ?? /^()(\d\d)-(\d\d)$/.exec(text);
  const spelled = spelledInDigits(text);
  const [, first = 0, second = 0, last = Number.NaN] = (
    /^(\d\d?)[./-] ?(\d\d?)(?:[./-] ?(\d{4}|\d\d))?\.?$/.exec(spelled ?? text) ?? []
  ).map(Number);
  const hasYear = last >= 0;
  const monthComesFirst =
    !spelled && (hasYear ? MONTH_FIRST.includes(countryCode) : isMonthFirst(countryCode));
  const [day, month] = monthComesFirst ? [second, first] : [first, second];
  const birthday = yearFirst
    ? { year: Number(yearFirst[1]) || null, month: Number(yearFirst[2]), day: Number(yearFirst[3]) }
    : { day, month, year: hasYear ? wholeYear(last, today) : null };
  try {
    const date = Temporal.PlainDate.from(
      { ...birthday, year: birthday.year ?? 2000 },
      { overflow: 'reject' },
    );
    return Temporal.PlainDate.compare(date, today) > 0 ? undefined : birthday;
  } catch {
    return undefined;
  }
}

/** As people in the country write it, unless that can't be read. */
export function exampleOfBirthday(countryCode: string): string {
  const local = dateFormatOf(countryCode || 'GB', {
    day: '2-digit',
    month: '2-digit',
    year: 'numeric',
    timeZone: 'UTC',
  })
    .format(Date.UTC(1990, 2, 19))
    .replaceAll('\u200F', '');
  return readBirthday(local, countryCode) ? local : '1990-03-19';
}

function readTags(text: string) {
  const names = text.split(/\s*[,;|]\s*/).filter(Boolean);
  const isTooMuch =
    names.length > TAGS_PER_CLIENT_MAX || names.some(({ length }) => length > TAG_NAME_MAX_LENGTH);
  return isTooMuch ? undefined : names;
}

/** Each function returns nothing for a value that it can't read. */
export const IMPORTED_CELLS = {
  email: (text: string) => (/^[^\s@,;]+@[^\s@,;]+\.[^\s@,;]+$/.test(text) ? text : undefined),
  mobile_number: readNumber,
  gender: readGender,
  birthday: (text: string, countryCode: string) => readBirthday(text, countryCode),
  tags: readTags,
} satisfies Partial<Record<ImportField, (text: string, countryCode: string, areaCode: string) => unknown>>;

export type OptionalField = keyof typeof IMPORTED_CELLS;

/** The message for a cell that can't be read. */
export const UNREADABLE: Record<OptionalField, ImportMistake> = {
  email: 'email',
  mobile_number: 'mobile-number',
  gender: 'gender',
  birthday: 'birthday',
  tags: 'tags',
};

export const isUnreadable = (field: string, text: string, countryCode: string, areaCode: string) =>
  text !== '' &&
  Object.hasOwn(IMPORTED_CELLS, field) &&
  IMPORTED_CELLS[field as OptionalField](text, countryCode, areaCode) === undefined;
