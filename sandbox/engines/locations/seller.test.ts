/*
 * Checks that the seller's lines on a document stay empty when there is nothing to add to the
 * address already printed above them.
 */
import { expect, test } from 'vitest';
import { Visit } from '#sandbox/http/Visit.ts';
import { NO_BILLING_DETAILS } from '#src/settings/wire.ts';
import { sellerAt, sellerLines } from './seller.ts';

test('a location billed as a business that has no details yet says its address only once', () => {
  const visit = new Visit('/?sandbox-world=seller', { host: '127.0.0.1' });
  const { tables, workspace, words, world } = visit;
  // Both the billing information and the legal entities go, so that the location follows a
  // business with nothing to offer.
  tables.billingInformation.remove(workspace.id);
  for (const { id } of tables.legalEntitiesOf(workspace.id)) tables.legalEntities.remove(id);
  const [location] = tables.locationsOf(workspace.id);
  const billing = { ...NO_BILLING_DETAILS, useProviderDetailsForBilling: true };
  // The line above these already has the address.
  expect(sellerLines(sellerAt(world, { ...location!, billing }), workspace, words)).toEqual([]);
});
