/*
 * Adds one client with `counts.visits` appointments, of which one lies ahead and the rest are in
 * the past. Nothing is added when the count is missing or 0.
 */
import { newClient } from '#sandbox/model/clients.ts';
import { book } from '#sandbox/salons/book.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

/** With `counts.visits` there is a client who has come that often, and will again. */
export default {
  tables: [],
  salons: ['main'],
  fill(site) {
    const {
      tables,
      business: { id: businessId },
      counts,
      cases,
      day,
    } = site;
    if (!counts.visits) return;
    const { id: clientId } = tables.clients.add(
      newClient({
        id: tables.clients.newId(businessId),
        businessId,
        firstName: 'Vera',
        lastName: 'Often',
        createdAt: `${day(-60 - counts.visits)}T09:00:00Z`,
      }),
    );
    // Borrows place, employee and price level from an existing booking, so the business must have
    // one.
    const { locationId, employeeId, pricingLevelId } = tables.bookings.find(
      (one) => one.businessId === businessId,
    )!;
    const items = [{ employeeId, level: tables.pricingLevels.need(pricingLevelId), start: '10:00' }];
    // Three visits fall on day 60, day -61 and day -62. The client was created on day -63, before
    // the earliest of them.
    for (let visit = 0; visit < counts.visits; visit++)
      book(site, { locationId, clientId, items, date: day(visit ? -60 - visit : 60) });
    cases['a client with many visits'] = { clientId };
  },
} satisfies Filling;
