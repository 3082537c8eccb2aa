import { openPast } from '#sandbox/salons/pastSales.ts';
import { payVisits } from '#sandbox/salons/payVisits.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

/**
 * Every visit that is over has been paid: the books agree with the calendar. It comes after the clients' fillings,
 * which still book some.
 */
export default {
  tables: [],
  fill(site) {
    const { tables, business } = site;
    const visits = tables.appointments.where(({ businessId }) => businessId === business.id);
    payVisits(site, openPast(site, 600_000, 'V'), visits);
  },
} satisfies Filling;
