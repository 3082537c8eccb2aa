/*
 * Prices one cart under five sets of rules, to check which parts of it a tip is a share of and
 * that each rule changes the sum by itself.
 */
import { expect, test } from 'vitest';
import { PLAIN } from '#sandbox/engines/prices/items.ts';
import type { Cart, Item } from '#sandbox/model/orders.ts';
import { World } from '#sandbox/world/World.ts';
import { tipBaseOf, workspaceTipSettings } from './tipSettings.ts';

const VAT = [{ id: '1', name: 'VAT', rate: '20' }];
const item = (type: Item['type'], listPrice: string): Item => ({
  ...PLAIN,
  id: type,
  type,
  catalogId: '1',
  name: type,
  employeeId: null,
  listPrice,
  taxes: VAT,
});

// £60 and £24 with tax, at half price, and a charge of £5.
const CART: Cart = {
  id: null,
  businessId: '5',
  locationId: '1',
  clientId: null,
  places: 2,
  pricesIncludeTax: true,
  tips: [],
  items: [item('SERVICE_PRICING_LEVEL', '60'), item('PRODUCT', '24')],
  discounts: [{ id: 'manual', type: 'MANUAL', name: '', valueType: 'PERCENTAGE', value: '50' }],
  serviceCharges: [
    {
      id: 'c',
      templateId: '1',
      name: '',
      flatRate: '5',
      percentageRate: '0',
      appliedToNetPrice: false,
      kinds: null,
      taxes: [],
    },
  ],
};
const EVERYTHING = workspaceTipSettings(new World('test').tables, '5');

// The first row counts 30 + 12 + 5. Without discounts it is the full 60 + 24 + 5, and without
// taxes 25 + 10 + 5, as the charge carries no tax.
test.each([
  [{}, '47.00'],
  [{ includeProducts: false }, '35.00'],
  [{ includeServiceCharges: false }, '42.00'],
  [{ includeDiscounts: false }, '89.00'],
  [{ includeTaxes: false }, '40.00'],
])('with %j a tip is a share of %s', (rules, base) =>
  expect(tipBaseOf({ ...EVERYTHING, ...rules }, CART)).toBe(base),
);
