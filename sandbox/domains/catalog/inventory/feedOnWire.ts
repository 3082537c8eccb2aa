import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';

/** An order's history as its activity, the newest first. `subject` keeps the ids of different orders apart. */
export const feedAnswer = (
  tables: Tables,
  subject: string,
  history: readonly { type: string; at: string; employeeId: string | null }[],
) =>
  jsonApi(
    history
      .map(({ employeeId, ...event }, index) => {
        const employee = tables.employees.get(employeeId);
        const employeeName = employee ? fullNameOf(employee) : null;
        return resource('activity-feed-items', { ...event, id: `${subject}-${index}`, employeeName });
      })
      .toReversed(),
  );
