import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { TIMESHEET_DRAWER_PATH } from '#src/team/paths.ts';

interface TimesheetPlace {
  timesheetId: string;
  locationId: string;
  /** The workspace that keeps it. */
  providerId: string;
}

/** The address of a timesheet over the current page. */
export function buildTimesheetDrawerPath({ providerId, ...place }: TimesheetPlace) {
  const [path, query] = drawerUrl(TIMESHEET_DRAWER_PATH, place).split('?');
  const parameters = new URLSearchParams(query);
  parameters.set('pid', providerId);
  return `${path}?${parameters}`;
}
