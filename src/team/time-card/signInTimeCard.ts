/*
 * Registers the time card's modals and its views for the user menu, the phone calendar and the
 * clocked-in keepers. The registrations run when the module is imported, while the components come
 * through dynamic imports.
 */
import { phoneCalendarExtras } from '#src/calendar/shared/calendarOffers.ts';
import { clockedInKeepers } from '#src/calendar/shared/clockedIn.ts';
import { whenIdle } from '#src/core/browser/timers.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { userMenuExtras } from '#src/core/registry/userMenuExtras.ts';
import { store } from '#src/core/store/store.ts';
import { TIMESHEET_MODAL_PATHS } from '#src/team/paths.ts';
import { keepsTimesheets } from './keepsTimesheets.ts';

moduleRegistry.registerFeature({
  Modals: loadableWithRetry(() => import('./ClockModals.tsx')),
  modalWords: Object.values(TIMESHEET_MODAL_PATHS),
});
userMenuExtras.push({
  View: loadableWithRetry(() => import('./OwnTimeCard.tsx')),
  height: 116,
  // The employee is read from the store at each call, so the answer follows a later change.
  isOffered: () => keepsTimesheets(employeeSelectors.getCurrentEmployee(store.getState())),
});
phoneCalendarExtras.push(loadableWithRetry(() => import('./PhoneTimeCard.tsx')));
clockedInKeepers.push(
  loadableWithRetry(async () => {
    // The import waits for an idle moment, so it doesn't compete with more urgent work.
    await whenIdle();
    return import('./ClockedInKeeper.tsx');
  }),
);
