import { mistakesIn, spaced } from '#sandbox/domains/clients/saving/readClient.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { fold } from '#sandbox/world/List.ts';
import {
  TAG_NAME_MAX_LENGTH,
  TAGS_PER_CLIENT_MAX,
  type Gender,
  type ImportField,
  type ImportRefusal,
} from '#src/clients/wire.ts';
import { getPhonePrefix } from '#src/localisation/phones/phoneCountries.ts';
import { isPossiblePhoneNumber, normalizeMobile } from '#src/localisation/phones/phoneNumberHelper.ts';

const GENDER_WORDS: Record<Gender, readonly string[]> = {
  female: ['female', 'f', 'woman', 'w', 'weiblich', 'zena', 'انثى'],
  male: ['male', 'm', 'man', 'mannlich', 'muz', 'ذكر'],
  other: ['other', 'non-binary', 'nonbinary', 'divers'],
  no_share: ['no_share', 'prefer not to say'],
};
const NO_GENDER = ['', '-', 'unknown', 'undisclosed'];

const REASONS: Partial<Record<string, ImportRefusal>> = {
  blank: 'no-first-name',
  'too-long': 'long-name',
  email: 'email',
  contactNumber: 'mobile-number',
  birthday: 'birthday',
};

/** As dialled at home or from abroad; a spreadsheet may have taken the plus off. */
function readNumber(text: string, countryCode: string) {
  const readings = /^(\+|00)/.test(text) ? [text] : [`${getPhonePrefix(countryCode)} ${text}`, `+${text}`];
  return readings.map(normalizeMobile).find(isPossiblePhoneNumber) ?? text;
}

/** "1990-03-19", "03-19" without a year, or day and month in the country's order. What fits none is no date. */
function readBirthday(text: string, countryCode: string): NonNullable<Client['birthday']> {
  const iso = /^(?:(\d{4})-)?(\d\d)-(\d\d)$/.exec(text);
  if (iso) return { year: iso[1] ? Number(iso[1]) : null, month: Number(iso[2]), day: Number(iso[3]) };
  const [, first, second, year] = (/^(\d\d?)[./-] ?(\d\d?)[./-] ?(\d{4})$/.exec(text) ?? []).map(Number);
  const [day = 0, month = 0] = countryCode === 'US' ? [second, first] : [first, second];
  return { day, month, year: year ?? null };
}

export interface ReadRow {
  details: Pick<Client, 'firstName' | 'lastName' | 'email' | 'mobileNumber' | 'gender' | 'birthday'>;
  tagNames: string[];
  note: string;
}

/** A client by the rules of the form, or the first reason why the row is none. */
export function readRow(cell: (field: ImportField) => string, countryCode: string): ReadRow | ImportRefusal {
  const contactNumber = cell('mobile_number') ? readNumber(cell('mobile_number'), countryCode) : null;
  const known = {
    firstName: cell('first_name'),
    lastName: cell('last_name'),
    email: cell('email') || null,
    birthday: cell('birthday') ? readBirthday(cell('birthday'), countryCode) : null,
  };
  const [mistake] = mistakesIn({ ...known, contactNumber }, true);
  if (mistake) return REASONS[mistake.code] ?? REASONS[mistake.field!]!;

  const word = fold(cell('gender'));
  const gender =
    (Object.keys(GENDER_WORDS) as Gender[]).find((key) => GENDER_WORDS[key].includes(word)) ?? null;
  if (!gender && !NO_GENDER.includes(word)) return 'gender';

  const tagNames = cell('tags')
    .split(/\s*[,;|]\s*/)
    .filter(Boolean);
  if (tagNames.length > TAGS_PER_CLIENT_MAX || tagNames.some(({ length }) => length > TAG_NAME_MAX_LENGTH))
    return 'tags';
  const details = { ...known, gender, mobileNumber: spaced(contactNumber) ?? null };
  return { details, tagNames, note: cell('client_notes') };
}
