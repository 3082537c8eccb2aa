/*
 * Answers who is clocked in at one location. An employee is listed once if any of their timesheets
 * there is open and the visitor may see it; sheets hidden from the visitor simply don't count.
 */
import { isOpen, seesTimesheet } from '#sandbox/engines/work/timesheets.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';

export default {
  Query: {
    clockedInEmployees(_, sent: { locationId: string }, visit) {
      const { tables, workspace } = visit;
      const location = visibleLocation(visit, sent.locationId);
      return tables
        .employeesOf(workspace.id)
        .filter(({ id }) =>
          tables
            .timesheetsOf(id)
            .some(
              (known) => known.locationId === location.id && isOpen(known) && seesTimesheet(visit, known),
            ),
        )
        .map(({ id }) => id);
    },
  },
} satisfies Resolvers;
