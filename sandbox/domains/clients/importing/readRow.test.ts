/*
 * Tests how a row of an imported client list becomes a client’s details. They cover phone numbers,
 * birthdays and genders as written in different countries, area codes taken from other numbers,
 * and what happens to cells that can’t be read. Most cases go through one helper, which turns a
 * few cells into a full row, and they compare only the details that matter to them. A failing row
 * gives a reason as plain text, while a failing cell is only listed among the losses.
 */
import { expect, test } from 'vitest';
import { exampleOfBirthday, spellOutWomen } from '#src/clients/import/importedCells.ts';
import type { ImportField } from '#src/clients/wire.ts';
import { LOCALES } from '#src/localisation/languages/locales.ts';
import { areaCodeOf } from '#src/localisation/phones/areaCodeOf.ts';
import { getMappedCountries } from '#src/localisation/places/countries.ts';
import { readRow } from './readRow.ts';

type Cells = Partial<Record<ImportField, string>>;
/**
 * Ann is filled in because a row without a first name is refused, which would hide what a case is
 * about. The cells are spread after her, so a case can still blank the name. Fields that a case
 * leaves out are read as blank.
 */
const read = (cells: Cells, country = 'GB', areaCode = '') =>
  readRow((field) => ({ first_name: 'Ann', ...cells })[field] ?? '', country, areaCode);

// The country settles what a cell leaves open. 03/04/1990 is 3 April in GB but 4 March in the US,
// and 447700900123 is recognised in GB as having its country code but no plus. A year of two
// digits is completed, so 68 becomes 1968, and a missing year is null, which lets 29 February
// stand without one.
test.each<[Cells, string, object]>([
  [{ mobile_number: '07700 900123' }, 'GB', { mobileNumber: '+44 7700 900123' }],
  [{ mobile_number: '447700900123' }, 'GB', { mobileNumber: '+44 7700 900123' }],
  [{ mobile_number: '00420 601 123 456' }, 'GB', { mobileNumber: '+420 601 123 456' }],
  [{ mobile_number: '4915120000399' }, 'DE', { mobileNumber: '+49 1512 0000399' }],
  [{ mobile_number: '393123456789' }, 'IT', { mobileNumber: '+39 312 345 6789' }],
  [{ mobile_number: "'+43 664 1234567" }, 'DE', { mobileNumber: '+43 664 1234567' }],
  [{ birthday: '03/04/1990' }, 'GB', { birthday: { day: 3, month: 4, year: 1990 } }],
  [{ birthday: '03/04/1990' }, 'US', { birthday: { day: 4, month: 3, year: 1990 } }],
  [{ birthday: '26.01.68' }, 'DE', { birthday: { day: 26, month: 1, year: 1968 } }],
  [{ birthday: '03/04/1990' }, 'PH', { birthday: { day: 4, month: 3, year: 1990 } }],
  [{ birthday: '1990/3/19' }, 'JP', { birthday: { day: 19, month: 3, year: 1990 } }],
  [{ birthday: '1990. 03. 19.' }, 'HU', { birthday: { day: 19, month: 3, year: 1990 } }],
  [{ birthday: '14/03' }, 'BR', { birthday: { day: 14, month: 3, year: null } }],
  [{ birthday: '14.3.' }, 'DE', { birthday: { day: 14, month: 3, year: null } }],
  [{ birthday: '3/14' }, 'US', { birthday: { day: 14, month: 3, year: null } }],
  [{ birthday: '14 mars 1978' }, 'FR', { birthday: { day: 14, month: 3, year: 1978 } }],
  [{ birthday: '1er août' }, 'FR', { birthday: { day: 1, month: 8, year: null } }],
  [{ birthday: '14 de MARÇO de 1978' }, 'BR', { birthday: { day: 14, month: 3, year: 1978 } }],
  [{ birthday: '14. Mrz 78' }, 'DE', { birthday: { day: 14, month: 3, year: 1978 } }],
  [{ birthday: '5. června 1978' }, 'CZ', { birthday: { day: 5, month: 6, year: 1978 } }],
  [{ birthday: '١٤ مارس ١٩٧٨' }, 'SA', { birthday: { day: 14, month: 3, year: 1978 } }],
  [{ birthday: 'March 4th, 1978' }, 'US', { birthday: { day: 4, month: 3, year: 1978 } }],
  [{ birthday: '4-Mar-78' }, 'US', { birthday: { day: 4, month: 3, year: 1978 } }],
  [{ birthday: '02-29' }, 'GB', { birthday: { day: 29, month: 2, year: null } }],
  [{ gender: 'Männlich' }, 'DE', { gender: 'male' }],
  [{ gender: 'Frau' }, 'DE', { gender: 'female' }],
  [{ gender: 'Hr.' }, 'DE', { gender: 'male' }],
  [{ gender: 'paní' }, 'CZ', { gender: 'female' }],
  [{ gender: 'Féminin' }, 'FR', { gender: 'female' }],
  [{ gender: 'السيد' }, 'SA', { gender: 'male' }],
])('%o in %s is read', (cells, country, details) => expect(read(cells, country)).toMatchObject({ details }));

// The third column holds the known numbers from which the area code is taken. A short Brazilian
// number gets 31 from +55 31 3222 1234, while a number with its own code keeps that. Known numbers
// with +55 31 and +55 11 disagree, so there is no code and the number is not read, but an 11
// number without a country code doesn’t upset the 31.
test.each([
  ['99899-0011', 'BR', ['+55 31 3222 1234'], '+55 31 99899 0011'],
  ['3281 5566', 'BR', ['+55 31 3222 1234', '(11) 98765-4321'], '+55 31 3281 5566'],
  ['(11) 98765-4321', 'BR', ['+55 31 3222 1234'], '+55 11 98765 4321'],
  ['555-0123', 'US', ['+1 212 555 0100'], '+1 212 555 0123'],
  ['99899-0011', 'BR', ['+55 31 3222 1234', '+55 11 98765 4321'], null],
  ['99899-0011', 'BR', [''], null],
  ['900123', 'GB', ['+44 20 7946 0000'], null],
])('%s in %s is a number in the area of %j', (mobile_number, country, numbers, mobileNumber) =>
  expect(read({ mobile_number }, country, areaCodeOf(numbers, country))).toMatchObject({
    details: { mobileNumber },
  }),
);

// The dates are written by the runtime’s own locale data, so a newly added language is covered
// without new cases. The country stays GB throughout, so month names must be understood whatever
// the country.
test.each(LOCALES)('a birthday with any month of %s is read', (locale) => {
  for (let month = 1; month <= 12; month += 1) {
    // Made and written in UTC, as a time zone behind it would turn the 14th into the 13th. The
    // calendar is fixed because some locales would otherwise count years differently.
    const birthday = new Date(Date.UTC(1978, month - 1, 14)).toLocaleDateString(locale, {
      dateStyle: 'long',
      calendar: 'gregory',
      timeZone: 'UTC',
    });
    expect(read({ birthday })).toMatchObject({ details: { birthday: { day: 14, month, year: 1978 } } });
  }
});

// With 19 as its day, the example can’t be mistaken for a month, so a swapped order would show up.
// The second argument of expect names the country whose example fails.
test('the example of a birthday is written as in the country, and is read everywhere', () => {
  expect(['BR', 'DE', 'US'].map(exampleOfBirthday)).toEqual(['19/03/1990', '19.03.1990', '03/19/1990']);
  for (const { alpha2 } of getMappedCountries())
    expect(read({ birthday: exampleOfBirthday(alpha2) }, alpha2), alpha2).toMatchObject({
      details: { birthday: { day: 19, month: 3, year: 1990 } },
    });
});

// An M alone doesn’t tell the gender, so the whole column is needed. Beside H and without F it
// means female. As soon as F occurs, or if M stands alone, it means male.
test.each([
  [['H', 'M', ''], 'female'],
  [['F', 'M', ''], 'male'],
  [['H', 'F', 'M'], 'male'],
  [['M'], 'male'],
])('in a column of %j, M is %s', (column, gender) =>
  expect(read({ gender: spellOutWomen(column)('M') })).toMatchObject({ details: { gender } }),
);

// These faults cost the whole row, and the result is the reason itself instead of an object. The
// long name has 51 characters.
test.each<[Cells, string]>([
  [{ first_name: '' }, 'no-first-name'],
  [{ last_name: 'x'.repeat(51) }, 'long-name'],
])('%o is refused', (cells, reason) => expect(read(cells)).toBe(reason));

// Here the client is kept, the faulty cell is left empty and the reason is listed exactly once.
// 4.477E+11 is a number in scientific notation, whose last digits are gone. "14 jui" could be June
// or July in French, and 31 February doesn’t exist. One tag that is too long costs the whole cell,
// so VIP is lost with it.
test.each<[Cells, string, string?]>([
  [{ email: 'ann@' }, 'email'],
  [{ email: 'ann@mail.example,' }, 'email'],
  [{ mobile_number: '4.477E+11' }, 'mobile-number'],
  [{ mobile_number: '4,91512E+12' }, 'mobile-number', 'DE'],
  [{ mobile_number: '3945 6789' }, 'mobile-number'],
  [{ birthday: '31.2.1990' }, 'birthday'],
  [{ birthday: 'in May' }, 'birthday'],
  [{ birthday: 'March 1978' }, 'birthday'],
  [{ birthday: '14 jui 1978' }, 'birthday'],
  [{ birthday: 'married 14 March' }, 'birthday'],
  [{ birthday: '26.01.2968' }, 'birthday'],
  [{ gender: 'London' }, 'gender'],
  [{ tags: 'VIP, a tag that is far too long' }, 'tags'],
])('%o costs the cell, not the client', (cells, reason, country) =>
  expect(read(cells, country)).toMatchObject({
    details: { firstName: 'Ann', email: null, mobileNumber: null, gender: null, birthday: null },
    tagNames: [],
    losses: [reason],
  }),
);
