/*
 * Serves the layout and the figures of the performance dashboard to people with `ACCESS_REPORTS`.
 * The sent period is checked against the known keys, and the choice of places and person is turned
 * into report filters for `widgetsFor`.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import { PERFORMANCE_PERIOD_KEYS } from '#src/reports/wire.ts';
import { layoutFor, widgetsFor } from './widgets.ts';

interface Question {
  period: string;
  locationIds: string[];
  useCurrentEmployee: boolean;
}

export default {
  Query: {
    performanceDashboardLayout(_, _args, visit) {
      visit.demand('ACCESS_REPORTS');
      return layoutFor(visit);
    },

    performanceDashboard(_, { period, locationIds, useCurrentEmployee }: Question, visit) {
      visit.demand('ACCESS_REPORTS');
      // Finding the key instead of just testing for it also narrows the type from any string to a
      // known period. Others are refused with 400.
      const key = PERFORMANCE_PERIOD_KEYS.find((known) => known === period);
      if (!key) throw new Refusal(400, 'This period isn’t an option.');
      // No locations means no filter, so every place the person may see is included. Several are
      // joined with commas into one value, the form in which filters hold lists of ids.
      return {
        lastUpdatedAt: visit.world.clock.now().toString().replace(/Z$/, ''),
        widgets: widgetsFor(visit, key, [
          ...(locationIds.length ? [{ id: 'location_id', value: locationIds.join() }] : []),
          ...(useCurrentEmployee ? [{ id: 'employee_id', value: visit.employee.id }] : []),
        ]),
        changedBy: ['sales', 'appointments', 'bookings', 'schedules', 'scheduleDays'],
      };
    },
  },
} satisfies Resolvers;
