/*
 * Checks how a form about a legal entity is filled, sorted, sent and shown. Answers are nested
 * objects in the form but a flat list of dotted keys with text values on the server, and many
 * cases here pin down the way from one to the other. The rest cover the order of fields, the step
 * that opens after a refusal and the address line. Tables hold the edge cases, one row each.
 */
import { expect, test, vi } from 'vitest';
import {
  addMissingAddressCountries,
  fillKycFormFromLegalEntity,
  getKycFieldDefaultValue,
  getLegalEntityFormKind,
  getStoredAnswers,
  goToFirstKycErrorStep,
  sortSectionFields,
  splitLegalEntityFieldsForDisplay,
  toDateText,
  toKycSubmissionFields,
} from './legalEntityFields.ts';
import type { LegalEntity } from './legalEntities.ts';

/**
 * The least that a field configuration needs here: a key that stands in one section. `orderKey`
 * matters only to the sorting test.
 */
const field = (key: string, sectionType = 'PERSONAL_DETAILS', orderKey = '') => ({
  key,
  sections: [{ sectionType, orderKey }],
});

const SORT_CODE = 'bankAccount.accountIdentification.sortCode';
// Each row has a title, the form's values, the key to send and the text expected for it. A calling
// code alone, such as +44, counts as no phone number, and a date with parts of 00 as no date.
test.each([
  [
    'a sort code without its dashes',
    { bankAccount: { accountIdentification: { sortCode: '12-34-56' } } },
    SORT_CODE,
    '123456',
  ],
  ['no sort code', { bankAccount: { accountIdentification: { sortCode: null } } }, SORT_CODE, ''],
  ['a tick', { individual: { exempt: true } }, 'individual.exempt', 'true'],
  ['no tick', { individual: { exempt: false } }, 'individual.exempt', 'false'],
  ['zero', { individual: { shares: 0 } }, 'individual.shares', ''],
  ['an entry of a list', { document: { attachment: ['a', 'b'] } }, 'document.attachment.1', 'b'],
  ['an untouched phone number', { individual: { phone: { number: '+44' } } }, 'individual.phone.number', ''],
  [
    'a phone number',
    { individual: { phone: { number: '+447700900123' } } },
    'individual.phone.number',
    '+447700900123',
  ],
  [
    'a postcode without the space that a phone adds',
    { address: { postalCode: 'SW1A 1AA ' } },
    'address.postalCode',
    'SW1A 1AA',
  ],
  ['half a date', { individual: { dateOfBirth: '1990-00-00' } }, 'individual.dateOfBirth', ''],
  ['a date', { individual: { dateOfBirth: '1990-10-20' } }, 'individual.dateOfBirth', '1990-10-20'],
])('sent: %s', (_, values, key, value) => {
  const sent = toKycSubmissionFields({
    values,
    fieldConfigurations: [field(key)],
    sections: ['PERSONAL_DETAILS'],
  });
  // Comparing the whole list shows that an empty answer is still sent, as an empty text, and isn't
  // left out.
  expect(sent).toEqual([{ key, value, metadata: { source: 'USER' } }]);
});

test('what was typed for another type of business, or in another section, stays behind', () => {
  const values = {
    organization: { legalName: 'Fern' },
    individual: { name: { firstName: 'Ana' }, email: 'a@b.example' },
  };
  const fieldConfigurations = [field('individual.name.firstName'), field('individual.email', 'CONTACT')];
  const keysOf = (sent: { key: string }[]) => sent.map(({ key }) => key);
  const sections = ['PERSONAL_DETAILS'];
  // `organization.legalName` has no configuration and `individual.email` belongs to CONTACT, so
  // one of the three answers remains.
  expect(keysOf(toKycSubmissionFields({ values, fieldConfigurations, sections }))).toEqual([
    'individual.name.firstName',
  ]);
  // Without configurations nothing is held back, even though `sections` is given.
  expect(keysOf(toKycSubmissionFields({ values, sections }))).toHaveLength(3);
});

test.each([
  ['individual.roles', ['DIRECTOR', 'OWNER']],
  ['individual.identificationData.nationalIdExempt', false],
  ['organization.registeredAddress.country', 'GB'],
  ['bankAccount.document.attachment', ['']],
  ['document.attachment', ['', '']],
  ['individual.phone.number', '+49'],
  ['individual.email', ''],
])('%s starts as %j', (key, value) => {
  // Every row gets the same options, but only the roles take their start value from them, in
  // capitals. The address takes GB from `countryCode`, and the phone number takes +49 from DE, the
  // separate `phoneCountryCode`.
  const options = [{ value: 'director' }, { value: 'owner' }];
  expect(getKycFieldDefaultValue({ key, options }, { countryCode: 'GB', phoneCountryCode: 'DE' })).toEqual(
    value,
  );
});

test('fields stand in the order of the house, unknown ones after them in the server’s', () => {
  const fields = [
    field('a.shares', 'PERSONAL_DETAILS', '2'),
    field('a.address.city'),
    field('a.alias', 'PERSONAL_DETAILS', '1'),
    field('a.name.lastName'),
    field('a.email', 'CONTACT'),
    field('a.name.firstName'),
  ];
  // First name, last name and city have the places 10, 20 and 320 in `LEGAL_ENTITY_FIELD_ORDER`.
  // `alias` and `shares` have none, so their `orderKey` decides, 1 before 2. The email is missing
  // because it is in another section.
  expect(sortSectionFields(fields, 'PERSONAL_DETAILS').map(({ key }) => key)).toEqual([
    'a.name.firstName',
    'a.name.lastName',
    'a.address.city',
    'a.alias',
    'a.shares',
  ]);
});

const fieldConfigurations = [
  field('individual.phone.number', 'CONTACT'),
  field('organization.taxId', 'COMPANY'),
];
const wizardSteps = [
  { id: 'INTRO' },
  { id: 'PERSON', section: 'PERSONAL_DETAILS' },
  { id: 'FIRM', section: 'COMPANY' },
];
// The order of the steps decides, not that of the refused fields: `organization.taxId` is named
// first, yet PERSON opens because it comes before FIRM. No step has the section CONTACT, and its
// phone number leads to PERSON.
test.each([
  [['organization.taxId', 'individual.phone.number'], 'PERSON'],
  [['organization.taxId'], 'FIRM'],
  [['nobody.knows'], undefined],
])('refused %j opens %s', async (errorFields, step) => {
  const navigateToSection = vi.fn();
  const wizardStore = { fieldConfigurations, wizardSteps };
  // The promise is rejected in every row, also when a step was opened, so a caller can't take the
  // refusal for a success.
  await expect(goToFirstKycErrorStep({ errorFields, wizardStore, navigateToSection })).rejects.toThrow(
    'Refused',
  );
  expect(navigateToSection.mock.calls).toEqual(step ? [[step]] : []);
});

test('a form is filled from the entity, its last or chosen bank account, and one person', () => {
  // The id is also the key of the only field, so the recorded keys tell which parts were filled
  // in.
  const part = (id: string) => ({ id, fields: [{ key: id, value: 'x' }] });
  const legalEntity = {
    fields: [
      { key: 'own', value: 'x' },
      { key: '', value: 'lost' },
    ],
    bankAccounts: [part('old'), part('new')],
    childEntities: [part('ana'), part('ben')],
  } as unknown as LegalEntity;
  function filled(options: object) {
    const setFieldValue = vi.fn();
    fillKycFormFromLegalEntity({ setFieldValue, legalEntity, ...options });
    return setFieldValue.mock.calls.map(([key]) => key);
  }
  // Of the two bank accounts the last one is taken, and the field with an empty key is passed
  // over.
  expect(filled({})).toEqual(['own', 'new']);
  expect(filled({ childLegalEntityId: 'ben' })).toEqual(['own', 'new', 'ben']);
  // With a chosen bank account the person isn't filled in, although `childLegalEntityId` is given.
  expect(filled({ childLegalEntityId: 'ben', bankAccountUUID: 'old' })).toEqual(['own', 'old']);
  expect(filled({ legalEntity: undefined })).toEqual([]);
});

// Missing parts become zeros of full width, so a date that is half typed keeps its form. The
// sending test above expects such a text to go out as empty.
test.each([
  [{ year: 1990, month: 5, day: 7 }, '1990-05-07'],
  [{ year: 1990 }, '1990-00-00'],
  [{ day: 5 }, '0000-00-05'],
  [{}, ''],
])('the date %j reads "%s"', (parts, text) => expect(toDateText(parts)).toBe(text));

// An undefined type gets a form, too.
test.each([
  ['NON_PROFIT', 'organization'],
  ['INDIVIDUAL_TRUST', 'individual'],
  ['UNINCORPORATED_PARTNERSHIP', 'sole_proprietorship'],
  [undefined, 'sole_proprietorship'],
] as const)('%s fills in the form of %s', (type, kind) => expect(getLegalEntityFormKind(type)).toBe(kind));

test('what is stored fills a form as people know it', () => {
  const fields = [
    { key: SORT_CODE, value: '123456' },
    { key: 'individual.name.firstName', value: 'Ana' },
    { key: 'individual.legalProceedings', value: 'false' },
  ];
  const legalEntity = { fields, bankAccounts: [], childEntities: [] };
  // The way back from what is sent: the sort code regains its dashes and the text "false" becomes
  // a boolean. The last name from the second argument stays beside the stored first name, so the
  // two are merged at depth.
  expect(getStoredAnswers({ legalEntity }, { individual: { name: { lastName: 'Bell' } } })).toEqual({
    bankAccount: { accountIdentification: { sortCode: '12-34-56' } },
    individual: { name: { firstName: 'Ana', lastName: 'Bell' }, legalProceedings: false },
  });
});

test('an address gets the country that nobody is asked for, once', () => {
  const answer = (key: string, value: string) => ({ key, value });
  const sent = [
    answer('organization.registeredAddress.street', '1 Long Lane'),
    answer('individual.residentialAddress.city', 'Praha'),
    answer('individual.residentialAddress.country', 'CZ'),
    answer('organization.legalName', 'Fern'),
  ];
  // Slicing off the given answers leaves what was added at the end. The registered address has a
  // street but no country and gets GB, the residential one keeps its CZ, and the legal name
  // belongs to no address.
  expect(addMissingAddressCountries(sent, 'GB').slice(sent.length)).toEqual([
    { key: 'organization.registeredAddress.country', value: 'GB', metadata: { source: 'USER' } },
  ]);
});

test('an address reads as one line, without what is empty', () => {
  // Hides the helper of the same name above: here a field is an answer with its value.
  const field = (key: string, value: string) => ({ key, value });
  // The input is out of order on purpose: the legal name must move before the registration number,
  // and the street before the city.
  expect(
    splitLegalEntityFieldsForDisplay([
      field('organization.registeredAddress.city', 'London'),
      field('organization.vatNumber', ''),
      field('organization.registrationNumber', '01234567'),
      field('organization.legalName', 'Fern'),
      field('organization.registeredAddress.street', '1 Long Lane'),
    ]),
  ).toEqual({
    nonAddressFields: [
      field('organization.legalName', 'Fern'),
      field('organization.registrationNumber', '01234567'),
    ],
    addressString: '1 Long Lane, London',
  });
});
