/*
 * Turns the two ids of a conflicting timesheet into a drawer address and goes there when the
 * button is pressed.
 */
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { TEAM_PATHS, TIMESHEET_DRAWER_PATH } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import type { OtherTimesheet } from './savingErrors.ts';

/** Leads to the timesheet that keeps another one from being saved. */
export function OtherTimesheetButton({ other: { timesheetId, locationId } }: { other: OtherTimesheet }) {
  function show() {
    // The current query string goes along with the timesheets path, so parameters already in the
    // address are handed on to the new one.
    const page = { pathname: TEAM_PATHS.TIMESHEETS, search: window.location.search };
    navigateTo(drawerUrl(TIMESHEET_DRAWER_PATH, { timesheetId, locationId }, page));
  }
  return (
    <div>
      <Button variant="secondary" onAction={show}>
        {__('View the other timesheet')}
      </Button>
    </div>
  );
}
