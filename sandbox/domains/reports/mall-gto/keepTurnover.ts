// Sends each location's turnover to its mall once the day is over.
import { byDay, isTipApart } from '#sandbox/engines/sales/byDay.ts';
import { amountsIn } from '#sandbox/engines/sales/clientSales.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock, nextDay, todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { writeCsv } from '#src/core/files/csv.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { letsIn } from './mallServer.ts';
import type { GtoConnection } from './model.ts';

/** What the list of sales shows for a location's day. */
export function turnoverOn(tables: Tables, { id, businessId }: Location, day: string) {
  const dayOf = dayOnClock(tables.businesses.need(businessId));
  const sales = tables
    .salesOf(businessId)
    .flatMap(byDay)
    .filter(
      ({ locationId, voidance, createdAt }) => locationId === id && !voidance && dayOf(createdAt) === day,
    );
  const taxes = sales.flatMap(({ items, serviceCharges }) =>
    [...items, ...serviceCharges].flatMap(({ takenTaxes }) => takenTaxes.map(({ amount }) => amount)),
  );
  const amounts = sales.flatMap(amountsIn);
  const written = (all: string[]) => Number(addAmounts(...all)).toFixed(2);
  // A tip that came later has no receipt.
  const saleCount = sales.filter((sale) => !isTipApart(tables, sale)).length;
  return { saleCount, tax: written(taxes), total: written(amounts) };
}

/** A day that is sent again takes the place of what was there. */
function sendDay(world: World, { businessId, locationId, tenantId }: GtoConnection, day: string) {
  const { tables, clock } = world;
  const id = `${locationId}-${day}`;
  const { saleCount, tax, total } = turnoverOn(tables, tables.locations.need(locationId), day);
  tables.gtoExports.add({
    id,
    businessId,
    locationId,
    day,
    saleCount,
    total,
    at: clock.now().toString(),
    fileName: `${tenantId}_${day.replaceAll('-', '')}.csv`,
    text: writeCsv([
      ['Tenant', 'Date', 'Receipts', 'Tax', 'Turnover'],
      [tenantId, day, String(saleCount), tax, total],
    ]),
  });
}

/** Days of which a sale was voided after their file had gone out. */
function changedDays(tables: Tables, { businessId, locationId }: GtoConnection) {
  const dayOf = dayOnClock(tables.businesses.need(businessId));
  const days = tables
    .salesOf(businessId)
    .filter((sale) => sale.locationId === locationId)
    .flatMap(({ createdAt, voidance }) => {
      const day = dayOf(createdAt);
      const sent = tables.gtoExports.get(`${locationId}-${day}`);
      return sent && voidance && voidance.at > sent.at ? day : [];
    });
  return new Set(days);
}

/** Sends the days that have ended or changed since the last time. They wait while the mall refuses the connection. */
export function sendDue(world: World, connection: GtoConnection) {
  const { tables } = world;
  const { id, businessId, locationId, status } = connection;
  if (status !== 'ENABLED') return;
  const today = todayIn(world, tables.businesses.need(businessId).timeZone).toString();
  if (connection.nextDay >= today) return;
  if (!letsIn(tables, connection)) tables.gtoConnections.change(id, { status: 'FAILED' });
  else {
    let day = connection.nextDay;
    for (; day < today; day = nextDay(day)) sendDay(world, connection, day);
    for (const changed of changedDays(tables, connection)) sendDay(world, connection, changed);
    // A location that has closed has sent its last day.
    if (tables.locations.need(locationId).deletedAt) tables.gtoConnections.remove(id);
    else tables.gtoConnections.change(id, { nextDay: day });
  }
}

export function sendAllDue(world: World) {
  for (const connection of world.tables.gtoConnections.all()) world.alone(() => sendDue(world, connection));
}
