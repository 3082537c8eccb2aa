import type { Business, Location } from '#sandbox/model/business.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { billingOfLocation, followersOf } from './locationBilling.ts';

/** What a French location has sold in the certified mode can be refunded, but never undone. */
export function isFiscallyLocked(tables: Tables, { locationId, createdAt }: Sale): boolean {
  const activatedAt = tables.locationSelling.get(locationId)?.fiscalActivatedAt;
  return activatedAt !== undefined && Date.parse(activatedAt) <= Date.parse(createdAt);
}

/** Whether what a business sells now goes to its country's tax office. */
export const reportsSales = (tables: Tables, businessId: string) =>
  tables.eInvoicingConnections.get(businessId)?.status === 'ENABLED' || undefined;

/** Whether a tax office has the sale, so that it can only be refunded. Of older sales, only the connection says so. */
export function isAtTaxOffice(tables: Tables, sale: Sale): boolean {
  const { activatedAt, endedAt } = tables.eInvoicingConnections.get(sale.businessId) ?? {};
  const at = Date.parse(sale.createdAt);
  const isSent = activatedAt && Date.parse(activatedAt) <= at && !(endedAt && Date.parse(endedAt) <= at);
  return isFiscallyLocked(tables, sale) || Boolean(sale.isReported ?? isSent);
}

export function switchFiscalMode(world: World, isOn: boolean) {
  const { id: businessId } = world.open('Paris');
  const fiscalActivatedAt = isOn ? world.clock.now().toString() : undefined;
  for (const { id } of world.tables.locationsOf(businessId))
    world.tables.locationSelling.change(id, { fiscalActivatedAt });
}

/** Many small businesses in France are exempt from VAT, and have no number for it. */
function chargesTax(tables: Tables, locationId: string) {
  const selling = tables.locationSelling.get(locationId);
  return Boolean(selling?.isTaxOpen || selling?.defaultServiceTaxRateId || selling?.defaultProductTaxRateId);
}

/**
 * The tax office certifies a location once it has a SIREN or SIRET number, an activity code and, if it charges tax, a
 * VAT number.
 */
export function activateWhenComplete(world: World, location: Location) {
  const { tables, clock } = world;
  const { id, businessId } = location;
  if (tables.businesses.need(businessId).countryCode !== 'FR') return;
  const { vatNumber, branchNumber, activityCode } = billingOfLocation(world, location);
  const isComplete =
    (vatNumber !== '' || !chargesTax(tables, id)) &&
    activityCode !== '' &&
    /^(\d{9}|\d{14})$/.test(branchNumber.replaceAll(' ', ''));
  if (isComplete && !tables.locationSelling.get(id)?.fiscalActivatedAt)
    tables.locationSelling.change(id, { fiscalActivatedAt: clock.now().toString() });
}

/** Call it after the business's own billing details have changed. */
export function tellFollowers(world: World, business: Business) {
  const followers = followersOf(world, business);
  for (const location of followers) activateWhenComplete(world, location);
  if (followers.length)
    world.publish({ table: 'locations', businessId: business.id, ids: followers.map(({ id }) => id) });
}
