/*
 * Checks how form values and links become the input for a legal entity and the business or trust
 * behind it. Values pass through toBilledEntityInput, which splits them between the two, while
 * buildLegalEntityInitialValues and getBroughtAnswers go the other way and turn a link's query
 * into answers for the form. The field configurations decide in each direction which keys count.
 * The tests share no state, so their order doesn't matter.
 */
import { expect, test } from 'vitest';
import {
  buildChildEntityOperations,
  buildLegalEntityInitialValues,
  getBroughtAnswers,
  getKnownAnswers,
  toBilledEntityInput,
} from './billedEntity.ts';
import { getLegalEntityDisplayName } from './legalEntities.ts';

/**
 * Each key is put in the billing section, because getBroughtAnswers passes over configurations
 * that have no such section.
 */
const configurations = (...keys: string[]) =>
  keys.map((key) => ({ key, sections: [{ sectionType: 'BILLING_DETAILS', orderKey: '' }] }));
const ADDRESS = ['street', 'city', 'country'].map((part) => `organization.registeredAddress.${part}`);

// The four rows pair a wanted or unwanted child type with an existing or absent child. An update
// repeats the type, since the existing child may be of another kind.
test.each([
  ['a new one', 'TRUST', undefined, [{ create: { type: 'TRUST', fields: [] } }]],
  ['another kind', 'TRUST', { id: '7' }, [{ update: { id: '7', type: 'TRUST', fields: [] } }]],
  ['none any more', undefined, { id: '7' }, [{ delete: ['7'] }]],
  ['none at all', undefined, undefined, undefined],
] as const)('the business behind it: %s', (_, targetChildType, existingChild, expected) =>
  expect(buildChildEntityOperations({ targetChildType, existingChild, childFields: [] })).toEqual(expected),
);

// A business's name goes before the person's own, and an empty last name leaves no space behind:
// "Ada", not "Ada ".
test.each([
  ['a company', { 'organization.legalName': 'Salt Pty', 'trust.name': 'Salt Trust' }, 'Salt Pty'],
  ['only a trading name', { 'organization.doingBusinessAs': 'Salt' }, 'Salt'],
  ['a sole trader', { 'individual.name.firstName': 'Ada', 'soleProprietorship.name': 'Salt' }, 'Salt'],
  ['a person', { 'individual.name.firstName': 'Ada', 'individual.name.lastName': '' }, 'Ada'],
  ['nobody', {}, '-'],
])('the name on invoices: %s', (_, known, expected) =>
  expect(
    getLegalEntityDisplayName(Object.entries<string>(known).map(([key, value]) => ({ key, value }))),
  ).toBe(expected),
);

test('a trust behind a company: each part gets its own fields, and the address the country of the business', () => {
  // The sole proprietorship's name is left over from an earlier choice. No configuration has its
  // key, so it must turn up in neither list.
  const { fields, childEntities } = toBilledEntityInput({
    businessType: 'ORGANIZATION_TRUST',
    values: {
      businessType: 'ORGANIZATION_TRUST',
      organization: {
        legalName: 'Salt Pty',
        registeredAddress: { street: '350 Crown Street', city: 'Sydney' },
      },
      trust: { name: 'Salt Trust' },
      soleProprietorship: { name: 'typed before the type was changed' },
    },
    fieldConfigurations: configurations('organization.legalName', 'trust.name', ...ADDRESS),
    countryCode: 'AU',
    legalEntity: undefined,
  });
  const pairs = (list: readonly { key: string; value: string }[]) =>
    list.map(({ key, value }) => [key, value]);
  // The form has no country, so AU comes from countryCode.
  expect(pairs(fields)).toEqual([
    ['organization.legalName', 'Salt Pty'],
    ['organization.registeredAddress.street', '350 Crown Street'],
    ['organization.registeredAddress.city', 'Sydney'],
    ['organization.registeredAddress.country', 'AU'],
  ]);
  expect(childEntities).toMatchObject([
    { create: { type: 'TRUST', fields: [{ key: 'trust.name', value: 'Salt Trust' }] } },
  ]);
});

// Two of the three keys have no configuration here, so they are never looked up in the link.
test('a link fills in fields of the form, and nothing else', () => {
  const values = buildLegalEntityInitialValues({
    fieldConfigurations: configurations('organization.legalName'),
    countryCode: 'GB',
    legalEntity: undefined,
    prefill: new URLSearchParams('organization.legalName=Fern&__proto__.isOwner=true&trust.name=None'),
  });
  // The second check makes sure that the key with __proto__ hasn't reached the prototype that
  // plain objects share.
  expect(values).toEqual({ organization: { legalName: 'Fern' } });
  expect({}).not.toHaveProperty('isOwner');
});

// Keys are matched by what is left without the business prefix, with legalName read as name. So
// organization.vatNumber fills trust.vatNumber, but a bare vatNumber has no prefix and matches
// nothing.
test.each([
  [
    'under its own name',
    'trust.name=Fern&organization.vatNumber=GB1',
    ['trust.name Fern', 'trust.vatNumber GB1'],
  ],
  ['of another kind of business', 'organization.legalName=Fern', ['trust.name Fern']],
  ['for nobody', 'name=Fern&vatNumber=GB1', []],
])('a trust takes what a link brings %s', (_, link, answers) =>
  expect(
    getBroughtAnswers(new URLSearchParams(link), configurations('trust.name', 'trust.vatNumber')).map(
      ({ key, value }) => `${key} ${value}`,
    ),
  ).toEqual(answers),
);

test('another type of business takes over the address in the form, but no company’s name', () => {
  const organization = { legalName: 'Salt Pty', registeredAddress: { street: '350 Crown Street', city: '' } };
  // The empty city is dropped from the typed address, which lets Bath from the link through.
  const known = getKnownAnswers(
    { organization },
    new URLSearchParams('organization.registeredAddress.city=Bath'),
  );
  // trust.name is asked for but stays unanswered, because getKnownAnswers takes nothing but
  // address fields from the form.
  const asked = configurations(
    'trust.name',
    'trust.registeredAddress.street',
    'trust.registeredAddress.city',
  );
  expect(getBroughtAnswers(known, asked)).toEqual([
    { key: 'trust.registeredAddress.street', value: '350 Crown Street' },
    { key: 'trust.registeredAddress.city', value: 'Bath' },
  ]);
});
