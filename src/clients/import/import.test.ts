// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest';
import { IMPORT_FIELDS } from '#src/clients/wire.ts';
import type { ContactsPermission } from '#src/core/phone/ContactsPlugin.ts';
import { phoneContacts } from '#src/core/phone/phoneContacts.ts';
import { guessMapping, seemsWholeName, validateImportColumnMapping } from './importFields.ts';
import { otherNumberColumn } from './otherNumbers.ts';
import { useDeviceContactsSync as contactsSync } from './useDeviceContactsSync.ts';

// The device tests replace methods of the shared phoneContacts object, which would otherwise stay
// replaced for the tests that follow.
afterEach(() => vi.restoreAllMocks());

// An empty string and a missing key differ: an empty first name is an error, a missing one isn't.
// Two empty columns don't count as the same column mapped twice.
test.each([
  [{ first_name: '' }, 'first_name', 'This column is required.'],
  [{}, 'first_name', ''],
  [{ email: '', mobile_number: '' }, 'email', ''],
  [{ email: 'A', mobile_number: 'A' }, 'mobile_number', 'The column is already mapped.'],
])('%o on %s', (mapping, field, error) => expect(validateImportColumnMapping(mapping, field)).toBe(error));

// “Name” stands first but is a weaker match than “FIRST-NAME”, which is found despite its capitals
// and hyphen. The nameless column isn't taken for the tags.
test('the better name of a column wins, wherever it stands', () => {
  expect(guessMapping(IMPORT_FIELDS, ['Name', 'Phone', '', 'FIRST-NAME', 'Mobile', 'E-Mail'])).toMatchObject({
    first_name: 'FIRST-NAME',
    mobile_number: 'Mobile',
    email: 'E-Mail',
    tags: '',
  });
});

// The expected values stand in the order of the mapping's keys, with an empty string for a field
// without a column, so reordering the fields breaks these rows. “Name” changes its role with its
// neighbours: beside “Vorname” it holds the last name, alone the first.
test.each([
  [
    'Name;E-Mail;Geburtsdatum;Bemerkungen;Handy',
    ['Name', '', 'E-Mail', 'Handy', '', 'Geburtsdatum', 'Bemerkungen', ''],
  ],
  ['Anrede;Name;Vorname;Telefon', ['Vorname', 'Name', '', 'Telefon', 'Anrede', '', '', '']],
  ['Jméno;Příjmení;Datum narození', ['Jméno', 'Příjmení', '', '', '', 'Datum narození', '', '']],
  ['الاسم;رقم الجوال', ['الاسم', '', '', 'رقم الجوال', '', '', '', '']],
  ['Nom;Prénom;Téléphone;Portable', ['Prénom', 'Nom', '', 'Portable', '', '', '', '']],
  ['Nome;Telefone;Aniversário', ['Nome', '', '', 'Telefone', '', 'Aniversário', '', '']],
  ['CLIENTE;FONE_CELULAR;DT NASC', ['CLIENTE', '', '', 'FONE_CELULAR', '', 'DT NASC', '', '']],
  ['Name;Telefon 2;Telefon 1;Geb.', ['Name', '', '', 'Telefon 1', '', 'Geb.', '', '']],
])('the columns "%s" are known whatever the page speaks', (columns, mapped) =>
  expect(Object.values(guessMapping(IMPORT_FIELDS, columns.split(';')))).toEqual(mapped),
);

// A general phone column is the other number just when a better one took the mobile number's
// place, and a landline column goes before it. A single “Telefone” becomes the mobile number and
// leaves nothing over.
test.each([
  ['Nom;Téléphone;Portable', 'Téléphone'],
  ['Nom;Tél. fixe;Portable;Téléphone', 'Tél. fixe'],
  ['Name;Festnetz', 'Festnetz'],
  ['Cliente;Celular;Fone Res.', 'Fone Res.'],
  ['Nome;Telefone;E-mail', undefined],
])('of the columns "%s", the other phone number is in %s', (columns, column) => {
  const all = columns.split(';');
  expect(otherNumberColumn(all, guessMapping(IMPORT_FIELDS, all))).toBe(column);
});

test.each([
  [{ first_name: 'Name', last_name: '' }, true],
  [{ first_name: 'Nombre', last_name: '' }, true],
  [{ first_name: 'Vorname', last_name: '' }, false],
  [{ first_name: 'Name', last_name: 'Nachname' }, false],
  [{ first_name: '', last_name: '' }, false],
])('%o: whole names %s', (mapping, isWhole) => expect(seemsWholeName(mapping)).toBe(isWhole));

type State = ContactsPermission['contacts'];

// Limited access is enough, so nothing is asked and the second state doesn't matter. After
// “prompt” there is one question, and its answer decides between an empty list and the error,
// whose message the catch turns into a comparable result.
test.each<[State, State, number, unknown]>([
  ['limited', 'denied', 0, []],
  ['prompt', 'granted', 1, []],
  ['prompt', 'denied', 1, 'Contact permission denied'],
])('a device that says %s, then %s', async (first, second, questions, result) => {
  vi.spyOn(phoneContacts, 'getContactsPermissionStatus').mockResolvedValue({ contacts: first });
  vi.spyOn(phoneContacts, 'getDeviceContacts').mockResolvedValue([]);
  const ask = vi.spyOn(phoneContacts, 'requestContactsPermission').mockResolvedValue({ contacts: second });
  expect(
    await contactsSync()
      .syncContacts()
      .catch(({ message }: Error) => message),
  ).toEqual(result);
  expect(ask).toHaveBeenCalledTimes(questions);
});
