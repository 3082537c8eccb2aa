import { isPickingFromCalendar } from '#src/appointments/shared/calendarPicks.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { leaveTask } from './calendarTask.ts';

const OpenTask = loadableWithRetry(() => import('./OpenTask.tsx'), {
  // Until the task has loaded, pressing a booking would open it instead of picking it.
  fallback: <style>{'.timeline-view,.overview{pointer-events:none}'}</style>,
});

/** Appears above the toolbar while the calendar waits for a time or an appointment to be picked. */
export function TaskBar() {
  const action = useCalendar('selection', ({ calendarAction }) => calendarAction);
  const isPicking = useLocationValue(({ pathname }) => isPickingFromCalendar(pathname));
  if (!action && !isPicking) return null;
  return (
    <AsideBoundary onFailure={() => leaveTask()}>
      <OpenTask action={action} />
    </AsideBoundary>
  );
}
