/*
 * Checks how client data becomes what the user reads: label badges, profile differences,
 * birthdays, allergies, patch tests, tags and sales. These tests call the functions directly with
 * small inputs, except the last, which loads records into the real store and reads them back
 * through selectors.
 */
import { expect, test } from 'vitest';
import {
  allergyFromServer,
  allergyHelperText,
  allergyListItems,
  withoutDenials,
} from '#src/clients/care/allergies.ts';
import { patchTestDateText } from '#src/clients/care/patchTests.ts';
import { customerLabelToBadge } from '#src/clients/data/customerBadge.ts';
import { customerSelectors } from '#src/clients/data/customerSelectors.ts';
import { tagNameError } from '#src/clients/tags/tagRules.ts';
import { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { CustomerStatistic } from '#src/clients/data/clientModels.ts';
import { orm } from '#src/core/store/orm.ts';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { store } from '#src/core/store/store.ts';
import { Sale, SaleItem } from './Sale.ts';
import { formatBirthday } from './clientWords.ts';
import { profileFieldDifferences } from './customerV2Selectors.ts';

/**
 * The fields that both plan cases share; each adds its own two flags.
 */
const plan = {
  paidPlanInstanceId: 42,
  paidPlanInstanceName: 'Club',
  availableSessions: 2,
  totalSessions: 10,
};

// The flags act separately. Without unlimitedSessions the badge counts 2 available of 10 sessions,
// with it only the name is left; `recurring` decides between the refresh and the clock icon.
test.each([
  [{ label: 'NO_SHOW_APPOINTMENTS', count: 1 }, '1 no-show', undefined],
  [{ label: 'NO_SHOW_APPOINTMENTS', count: 3 }, '3 no-shows', undefined],
  [{ label: 'UNPAID', amount: 12.5 }, '£12.50 Unpaid', undefined],
  [
    {
      label: 'PAID_PLAN_INSTANCE',
      paidPlanInstanceDetails: { ...plan, unlimitedSessions: false, recurring: true },
    },
    '2/10 Club',
    'refresh',
  ],
  [
    {
      label: 'PAID_PLAN_INSTANCE',
      paidPlanInstanceDetails: { ...plan, unlimitedSessions: true, recurring: false },
    },
    'Club',
    'clock',
  ],
  [{ label: 'SOMETHING_NEWER' }, undefined, undefined],
])('the label %j reads %s', (label, text, icon) => {
  // An unknown label gives no badge at all, and the optional chaining turns that into two
  // undefined values to compare.
  const badge = customerLabelToBadge(label, 'GBP');
  expect([badge?.labelText, badge?.iconType]).toEqual([text, icon]);
});

test('the ids of an online profile are no difference', () => {
  const profile = { id: 'p', authId: 'a', firstName: 'Ann', lastName: 'Lee' };
  // The ids differ ("1" and "p") and authId exists on one side only, yet neither may be reported.
  // Anna against Ann is a difference, Lee against Lee is not.
  expect(profileFieldDifferences({ id: '1', firstName: 'Anna', lastName: 'Lee' }, profile)).toEqual({
    firstName: true,
    lastName: false,
  });
});

test('29 February stays without a year, and a day without a month is nothing', () => {
  // A date built in a year that isn't a leap year would roll over to 1 March, so this day shows
  // whether the formatting copes without a year.
  expect(formatBirthday({ birthdayDay: 29, birthdayMonth: 2 })).toBe('Feb 29');
  expect(formatBirthday({ birthdayDay: 29 })).toBeUndefined();
});

test('an allergy of an unknown type is listed, and opens as a non-drug one', () => {
  // The second node has a type the code doesn't know and no severity or reaction, as a newer
  // server might send.
  const nodes = [
    { id: '1', type: 'DRUG', severity: 'SEVERE', reaction: 'RASH' },
    { id: '2', type: 'NEW', name: 'Latex' },
  ];
  // The list function takes each record wrapped in `node`, while allergyFromServer below takes the
  // bare record. toMatchObject compares only the fields named here.
  expect(allergyListItems(nodes.map((node) => ({ node })))).toMatchObject([
    { title: 'Drug allergy', color: 'danger', helperText: 'Severe allergy' },
    { title: 'Latex', type: 'non_drug' },
  ]);
  expect(allergyHelperText(allergyFromServer(nodes[0]!))).toBe('Severe allergy  •  Rash');
  expect(allergyFromServer(nodes[1]!).type).toBe('non_drug');
});

test('"No known allergies" stands only where there is no allergy', () => {
  // Builds one record per type, with its index as the id, and runs the list through the filter.
  const listed = (...types: string[]) =>
    withoutDenials(allergyListItems(types.map((type, id) => ({ node: { id: `${id}`, type } }))));
  expect(listed('NO_ALLERGY').map(({ type }) => type)).toEqual(['no_allergy']);
  // A single real allergy is enough to drop the denial, even though the denial comes first.
  expect(listed('NO_ALLERGY', 'DRUG').map(({ type }) => type)).toEqual(['drug']);
});

test('a patch test tells when it was added until it is confirmed', () => {
  // Both calls have the same dates and differ only in the flags: "Added" goes with the first date,
  // "Expired" with the last.
  expect(patchTestDateText('2025-03-03', false, true, '2025-09-03')).toBe('Added Mar 3, 2025');
  expect(patchTestDateText('2025-03-03', true, false, '2025-09-03')).toBe('Expired Sep 3, 2025');
});

// A tag is "taken" here when it is accepted, that is, when there is no error. " vip " is refused
// as a repeat of "VIP", since outer spaces and case don't count, but the space inside "V IP" makes
// it a new name. Fourteen letters and an emoji are 15 characters though 16 UTF-16 units, and pass;
// 16 letters don't. A blank name is refused.
test.each([
  [' vip ', false],
  ['V IP', true],
  [`${'x'.repeat(14)}🌿`, true],
  ['x'.repeat(16), false],
  [' ', false],
])('beside "VIP" the tag "%s" is taken: %s', (name, isTaken) =>
  expect(tagNameError(name, ['VIP']) === undefined).toBe(isTaken),
);

test("an older record's sales fall into products and services", () => {
  // Registered before the dispatch, which fills the tables of these models.
  orm.register(Sale, SaleItem, CustomerStatistic, InventoryProduct);
  // Builds a relationship in JSON:API form under the name of its type. The sale below takes the
  // inner part out again, because its field is called saleItems while the type is sale-items.
  const links = (name: string, ...ids: string[]) => ({
    [name]: { data: ids.map((id) => ({ type: name, id })) },
  });
  // The older record lists its sales as bare ids in an attribute, whereas the sale links its items
  // through a relationship. Both forms have to resolve.
  const data = [
    { type: 'legacy-customers', id: '1', attributes: { name: 'Ada', sales: ['s'], statistics: [] } },
    {
      type: 'sales',
      id: 's',
      attributes: { invoiceDate: '2026-03-19' },
      relationships: { saleItems: links('sale-items', 'wax', 'cut')['sale-items'] },
    },
    { type: 'sale-items', id: 'wax', attributes: { product: '5' } },
    { type: 'sale-items', id: 'cut', attributes: { servicePricingLevel: '7' } },
  ];
  store.dispatch(jsonApiOrmUpdate({ data }));
  const { getCustomerSaleProducts, getCustomerSaleServices, getCustomerStatistic } = customerSelectors;
  // The item carries the date of its sale, which it doesn't have itself. Product 5 isn't in the
  // data, so productData has to be an object even then.
  expect(getCustomerSaleProducts(store.getState(), '1')).toMatchObject([
    { id: 'wax', saleDate: '2026-03-19', productData: {} },
  ]);
  expect(getCustomerSaleServices(store.getState(), '1').map(({ id }) => id)).toEqual(['cut']);
  // An empty statistics list gives null, not undefined or an empty record.
  expect(getCustomerStatistic(store.getState(), '1')).toBeNull();
});
