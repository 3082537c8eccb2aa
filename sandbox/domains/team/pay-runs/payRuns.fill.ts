/*
 * Adds at most one finished pay run for the business it is given. It takes what was owed in an
 * earlier period, keeps the people at the first location, takes wages out of their pay and stores
 * the rest as offline payments. Whoever has nothing above zero left gets no payment, and without
 * payments no run is added.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { owedFor } from '#sandbox/engines/wages/owed.ts';
import { lastPeriods, schedulesOf } from '#sandbox/engines/wages/payPeriods.ts';

/** The week before last has been paid at the first location, except for its hours. */
export default {
  tables: ['payRuns'],
  salons: ['main'],
  isLarge: true,
  fill({ tables, business, day }) {
    // The third period is the one that is paid. The second only gives the day on which the run was
    // created.
    const [, last, period] = lastPeriods(schedulesOf(tables, business.id), day(0), 3);
    const { id: locationId } = tables.locationsOf(business.id)[0]!;
    const payments = owedFor({ tables, business, period: period! })
      .filter((owed) => owed.locationId === locationId)
      .map(({ employeeId, pay }) => {
        // Types, amount and lines all come from this one list, so the stored sum matches its
        // lines.
        const due = pay.filter(({ type }) => type !== 'WAGES');
        return {
          id: `${business.id}-${employeeId}`,
          employeeId,
          paymentMethod: 'offline' as const,
          types: due.map(({ type }) => type),
          amount: sumOf(
            due.map(({ total }) => total),
            2,
          ),
          lines: due.flatMap(({ lines }) => lines),
          adjustments: [],
        };
      })
      .filter(({ amount }) => Number(amount) > 0);
    if (!payments.length) return;
    tables.payRuns.add({
      id: tables.payRuns.newId(business.id),
      businessId: business.id,
      locationId,
      periodId: period!.startDate,
      endDate: period!.endDate,
      createdAt: `${last!.startDate}T09:30:00Z`,
      createdById: tables.employeesOf(business.id)[0]!.id,
      payments,
      leftOut: [],
    });
  },
} satisfies Filling;
