/*
 * Checks the rules of account mapping on plain data, without rendering anything: which account a
 * category or item resolves to and how it is labelled, how a new account gets its code, what a
 * search keeps, and how add-on charges are grouped. The label cases run resolveMappedAccount and
 * formatMappedAccountLabel together, as the rows of the modal do.
 */
import { expect, test } from 'vitest';
import { formatMappedAccountLabel, type MappingOverrides, resolveMappedAccount } from './mappedAccounts.ts';
import { searchMapping } from './mappingList.ts';
import { buildAddOnMappingGroups } from './mappingSources.ts';
import { createMappingAccount } from './newMappingAccounts.ts';

const OPTIONS = [
  { id: 'sales', label: 'Sales' },
  { id: 'hair', label: 'Hair' },
];
/**
 * 'gone' is missing from OPTIONS on purpose: beard keeps its own override and gets an empty label
 * instead of falling back to a default.
 */
const overrides: MappingOverrides = { category: { cuts: 'hair' }, item: { fringe: 'sales', beard: 'gone' } };

test.each([
  ['a category with its own account', { level: 'category', categoryId: 'cuts' }, 'Hair'],
  ['a category without one', { level: 'category', categoryId: 'color' }, 'Sales (Default)'],
  ['an item with its own', { level: 'item', categoryId: 'cuts', itemId: 'fringe' }, 'Sales'],
  ['an item whose account is gone', { level: 'item', categoryId: 'cuts', itemId: 'beard' }, ''],
  [
    'an item takes its category’s',
    { level: 'item', categoryId: 'cuts', itemId: 'bob' },
    'Hair (Category default)',
  ],
  ['and that the row’s', { level: 'item', categoryId: 'color', itemId: 'roots' }, 'Sales (Category default)'],
  [
    'unless categories have none',
    { level: 'item', categoryId: 'cuts', itemId: 'bob', hasCategoryLevel: false },
    'Sales (Default)',
  ],
] as const)('%s', (_, place, label) => {
  // The case is spread last, so that the final one can replace hasCategoryLevel with false. There
  // bob skips the 'hair' of cuts and gets 'sales'.
  const mapped = resolveMappedAccount({
    overrides,
    baseAccountId: 'sales',
    hasCategoryLevel: true,
    ...place,
  });
  expect(formatMappedAccountLabel(mapped, OPTIONS)).toBe(label);
});

test('an account that is still to be made goes by its name', () => {
  // The name is read from the id itself, so an empty list of options is enough.
  const mapped = { accountId: '__create_new_account_id__:Barbering', source: 'base-default' } as const;
  expect(formatMappedAccountLabel(mapped, [])).toBe('Barbering (Default)');
});

// The lowest free number wins, so 1 and 3 give 2. QV-02 takes number 2 despite its shorter
// padding, while a lowercase prefix, a trailing letter or a bare number takes none. After 9999 the
// code grows to five digits.
test.each([
  [['QV-0001', 'QV-0003'], 'QV-0002'],
  [['QV-0001', 'QV-02', 'QV-0003'], 'QV-0004'],
  [['qv-0001', 'QV-0001b', '200'], 'QV-0001'],
  [Array.from({ length: 9999 }, (_, index) => `QV-${index + 1}`), 'QV-10000'],
])('the next free code', (codes, code) => {
  // The first code belongs to an existing account and the others are reserved, so both sources
  // have to be respected.
  const account = createMappingAccount({
    name: 'Barbering',
    idPrefix: 'account-',
    addedAccounts: [],
    reservedCodes: codes.slice(1),
    existingAccounts: codes.slice(0, 1).map((taken) => ({ code: taken })),
  });
  expect(account).toEqual({ id: `account-${code}`, name: 'Barbering', code });
});

test('a search finds whole categories, and single items in the others', () => {
  const item = (label: string) => ({ id: label, label });
  const categories = [
    { id: '1', label: 'Hair', items: [item('Cut'), item('Color')] },
    { id: '2', label: 'Care', items: [item('Hair mask'), item('Facial')] },
    { id: '3', label: 'Nails', items: [item('Gel')] },
  ];
  // Case and outer blanks are ignored. Hair matches by its own label and keeps both items, Care
  // keeps only the matching item, and Nails drops out.
  const found = searchMapping(categories, ' HAIR ');
  expect(found.visibleCategories.map(({ items }) => items.map(({ label }) => label))).toEqual([
    ['Cut', 'Color'],
    ['Hair mask'],
  ]);
  expect(searchMapping(categories, '  ')).toEqual({ visibleCategories: categories, isFiltered: false });
});

test('the plan stands before what is bought beside it, and no group is empty', () => {
  const labels = { accountPlan: 'Plan', addOns: 'Add-ons' };
  const texts = { name: 'text_messages', label: 'Text messages' };
  const terminals = { name: 'card_terminals', label: 'Card terminals' };
  const plan = { name: 'plan', label: 'Team' };
  // Flattens each group to its id followed by the ids of its items.
  const idsOf = (...charges: (typeof texts)[]) =>
    buildAddOnMappingGroups(charges, labels).map(({ id, items }) => [id, ...items.map((one) => one.id)]);
  // The add-ons come out in a different order from the one they were passed in.
  expect(idsOf(texts, plan, terminals)).toEqual([
    ['__account_plan', 'plan'],
    ['__add_ons', 'card_terminals', 'text_messages'],
  ]);
  expect(idsOf(texts)).toEqual([['__add_ons', 'text_messages']]);
});
