/*
 * Turns the world's changes into a stream of timesheets for one location. Each changed timesheet
 * is read afresh from the tables and pushed only if this visitor may see it.
 */
import { Repeater } from 'graphql-yoga';
import type { Visit } from '#sandbox/http/Visit.ts';
import { timesheetOnWire } from './timesheetOnWire.ts';
import { seesTimesheet } from '#sandbox/engines/work/timesheets.ts';

/** Without the right to edit other people's timesheets, only their own are reported. */
export function timesheetEvents(visit: Visit, locationId: string) {
  const { id } = visit.workspace;
  return new Repeater<{ timesheet: ReturnType<typeof timesheetOnWire> }>(async (push, stop) => {
    const forget = visit.world.onChange(({ table, businessId, ids }) => {
      if (table !== 'timesheets' || businessId !== id) return;
      for (const changedId of ids) {
        const timesheet = visit.tables.timesheets.get(changedId);
        if (timesheet?.locationId === locationId && seesTimesheet(visit, timesheet))
          void push({ timesheet: timesheetOnWire(visit, timesheet) });
      }
    });
    // This waits until the subscriber leaves. Without the call after it, the listener would
    // outlive the subscription.
    await stop;
    forget();
  });
}
