/*
 * Registers a refresh function with the context of the blocked time drawer and copies that
 * context's dirty state to a flag that can be read outside React. The registered function fetches
 * the schedule again; a returned error is logged and shown as a toast.
 */
import { use, useEffect } from 'react';
import { toastService } from '#src/core/notices/toastService.ts';
import { refetchScheduleAvailability } from '#src/calendar/data/loadCalendar.ts';
import {
  BlockedTimeDrawerContext,
  blockedTimeDrawerDirtyFlag,
} from '#src/calendar/shared/BlockedTimeDrawerContext.tsx';
import { __ } from '#src/calendar/texts.ts';

async function refresh() {
  const { error } = await refetchScheduleAvailability();
  if (!error) return;
  console.error('Failed to refresh blocked time occurrences:', error);
  toastService.addErrorToast(__('Failed to refresh blocked time data. Please try again.'));
}

function useBlockedTimesRefreshRegistration() {
  const { registerRefreshEmployeeBlockedTimesList, registerRefreshResourceBlockedTimesList, isDirty } =
    use(BlockedTimeDrawerContext);
  // As refresh is declared at module level, its identity is fixed, and only a changed register
  // function runs this effect again.
  useEffect(() => {
    const registers = [registerRefreshEmployeeBlockedTimesList, registerRefreshResourceBlockedTimesList];
    registers.forEach((register) => register(refresh));
    // Calling without an argument passes undefined in place of refresh.
    return () => registers.forEach((register) => register());
  }, [registerRefreshEmployeeBlockedTimesList, registerRefreshResourceBlockedTimesList]);
  useEffect(() => blockedTimeDrawerDirtyFlag.set(isDirty), [isDirty]);
}

/** A separate component, so that typing in the drawer doesn't draw the whole page again. */
export function BlockedTimesRefresh() {
  useBlockedTimesRefreshRegistration();
  return null;
}
