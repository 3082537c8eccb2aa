import { askStaffService } from '#src/team/data/staffServices.ts';
import { toTimesheet } from './Timesheet.ts';
import * as documents from './timesheets.graphql.ts';

interface Place {
  employeeId: string;
  locationId: string;
  /** Set if it isn't the workspace that this window shows. */
  providerId?: string;
}

/** Today's timesheet, or an earlier one that is still open. Null if the person doesn't work here. */
export async function fetchCurrentTimesheet({ employeeId, locationId, providerId }: Place) {
  const input = { employeeId, locationId };
  const { currentTimesheet: sent } = await askStaffService(
    'timesheets',
    documents.currentTimesheet,
    { input },
    { __pid: providerId },
  );
  return sent ? toTimesheet(sent) : null;
}
