/*
 * Checks that a French location without a VAT number is certified only if it charges no tax.
 */
import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';
import { NO_BILLING_DETAILS } from '#src/settings/wire.ts';
import { activateWhenComplete } from './fiscal.ts';

test.each([
  ['charges VAT', {}, false],
  ['is exempt from it', { defaultServiceTaxRateId: null, defaultProductTaxRateId: null }, true],
])('a French salon without a VAT number that %s: certified is %o', (_, taxes, isCertified) => {
  const world = new World('exempt');
  const { tables } = world;
  const [location] = tables.locationsOf(world.open('Paris').id);
  const { id } = location!;
  // Clears any earlier activation, so that a time found at the end was set by
  // activateWhenComplete.
  tables.locationSelling.change(id, { fiscalActivatedAt: undefined, ...taxes });
  // The nine digits and the activity code meet the other conditions, leaving tax to decide.
  const billing = { ...NO_BILLING_DETAILS, branchNumber: '732829320', activityCode: '96.02A' };
  activateWhenComplete(world, tables.locations.change(id, { billing }));
  expect(tables.locationSelling.need(id).fiscalActivatedAt !== undefined).toBe(isCertified);
});
