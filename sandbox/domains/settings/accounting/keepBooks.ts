// Sends each business day to the accounting service once it is over.
import type { Change, World } from '#sandbox/world/World.ts';
import { dayOnClock, nextDay, todayIn } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { businessDays, postsOf, totalOf } from './dayPosts.ts';
import type { AccountingIntegration } from './model.ts';
import { standingMappings } from './organisations.ts';

/** A day that is sent again takes the place of what was there. */
function postDays(world: World, integration: AccountingIntegration, days: readonly string[]) {
  const { tables, clock } = world;
  const { id: integrationId, businessId, organisationId } = integration;
  const business = tables.businesses.need(businessId);
  const dayAt = businessDays(world, business);
  const places = placesOf(business.currencyCode);
  const chosen = { organisationId, mappings: standingMappings(tables, integration) };
  for (const day of days) {
    const { parts, saleCount } = dayAt(day);
    // The id names the books and the day, so that a new connection to the same books posts nothing twice.
    const exportId = `${organisationId}-${day}`;
    for (const { id } of tables.ledgerPostsOfExport(exportId)) tables.ledgerPosts.remove(id);
    tables.accountingExports.add({
      id: exportId,
      integrationId,
      businessId,
      day,
      saleCount,
      at: clock.now().toString(),
      total: totalOf(parts, places),
    });
    for (const [place, post] of postsOf(chosen, parts, places).entries())
      tables.ledgerPosts.add({ ...post, id: `${exportId}-${place}`, exportId, organisationId, day });
  }
  world.publish({ table: 'accountingExports', businessId, ids: [integrationId] });
}

/** Posts the days that have ended since the last one posted, starting with the chosen first day. */
export function postDue(world: World, integration: AccountingIntegration) {
  const { syncStartDate, postedUntil, status, businessId, id } = integration;
  if (status !== 'ACTIVE' || !syncStartDate) return;
  const business = world.tables.businesses.need(businessId);
  const today = todayIn(world, business.timeZone).toString();
  const days: string[] = [];
  let day = postedUntil ? nextDay(postedUntil) : dayOnClock(business)(syncStartDate);
  for (; day < today; day = nextDay(day)) days.push(day);
  if (!days.length) return;
  postDays(world, integration, days);
  world.tables.accountingIntegrations.change(id, { postedUntil: days.at(-1)! });
}

/**
 * A sale that changes later, by a void or a tip, is corrected in the books. So is the day of a part payment that has
 * become a deposit since.
 */
function correct(world: World, table: 'sales' | 'deposits', { businessId, ids }: Change) {
  const { tables } = world;
  const dayOf = dayOnClock(tables.businesses.need(businessId));
  for (const integration of tables.accountingIntegrationsOf(businessId)) {
    if (integration.status !== 'ACTIVE') continue;
    const sent = new Set(tables.accountingExportsOf(integration.id).map(({ day }) => day));
    const days = ids
      .flatMap((id) => tables[table].get(id) ?? [])
      .map(({ createdAt }) => dayOf(createdAt))
      .filter((day) => sent.has(day));
    if (days.length) postDays(world, integration, [...new Set(days)]);
  }
}

/** Sales may have changed while the service let nobody in. */
export function catchUp(world: World, integration: AccountingIntegration) {
  const { tables } = world;
  const { id, businessId } = integration;
  const business = tables.businesses.need(businessId);
  const dayAt = businessDays(world, business);
  const places = placesOf(business.currencyCode);
  const changed = tables.accountingExportsOf(id).filter(({ day, saleCount, total }) => {
    const now = dayAt(day);
    return now.saleCount !== saleCount || totalOf(now.parts, places) !== total;
  });
  const days = changed.map(({ day }) => day);
  if (days.length) postDays(world, integration, days);
}

const followed = new WeakSet<World>();

/** Follows sales from the first connection on. */
export function followSales(world: World) {
  if (followed.has(world)) return;
  followed.add(world);
  world.onChange((change) => {
    if (change.table === 'sales' || change.table === 'deposits') correct(world, change.table, change);
  });
}

export function postAllDue(world: World) {
  for (const integration of world.tables.accountingIntegrations.all())
    world.alone(() => postDue(world, integration));
}
