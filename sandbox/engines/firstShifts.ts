/*
 * Gives an employee an open-ended weekly schedule at one location, starting today and copied from
 * its opening hours, then announces the change.
 */
import { todayAt } from '#sandbox/domains/clients/resources.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';

/** Whoever comes to a location works there while it is open, until somebody plans their shifts. */
export function planFirstShifts(visit: Visit, employeeId: string, { id, openingHours }: Location) {
  const { world, tables, workspace } = visit;
  // A weekday with two spans, say 9–12 and 13–17, gets two shifts; one without hours gets an empty
  // list.
  const hours = Map.groupBy(openingHours, ({ weekday }) => weekday);
  tables.schedules.add({
    id: tables.schedules.newId(workspace.id),
    employeeId,
    locationId: id,
    startDate: todayAt(visit),
    endDate: null,
    week: Object.fromEntries(
      [0, 1, 2, 3, 4, 5, 6].map((day) => [
        day,
        (hours.get(day) ?? []).map(({ start, end }) => ({ start, end })),
      ]),
    ),
  });
  world.publish({ table: 'schedules', businessId: workspace.id, ids: [] });
}
