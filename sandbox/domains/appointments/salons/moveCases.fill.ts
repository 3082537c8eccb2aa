/*
 * Books one service without a client at 18:30 on `site.day(1)` and files its date, location and
 * booking ids in `cases`.
 */
import { book } from '#sandbox/salons/book.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

/** A service for which a colleague needs less time. */
export default {
  tables: ['appointments', 'bookings'],
  salons: ['main'],
  fill(site) {
    const { tables, business, cases } = site;
    // The employee, their first location and the level must be there already; a missing one makes
    // this throw.
    const { id: employeeId, locationIds } = tables
      .employeesOf(business.id)
      .find(({ firstName }) => firstName === 'Amara')!;
    const level = tables.pricingLevels.find(({ name }) => name === 'Keratin smoothing')!;
    const at = { date: site.day(1), locationId: locationIds[0]! };
    const { id } = book(site, { ...at, clientId: null, items: [{ employeeId, level, start: '18:30' }] });
    cases['a service that Priya does faster'] = {
      ...at,
      bookingIds: tables.bookingsOf(id).map((booking) => booking.id),
    };
  },
} satisfies Filling;
