import { askStaffService } from '#src/team/data/staffServices.ts';
import { toTimesheet } from './Timesheet.ts';
import * as documents from './timesheets.graphql.ts';

interface Place {
  employeeId: string;
  locationId: string;
  /** Another workspace than the one that this window shows. */
  providerId?: string;
}

/** Today's, or one that is still open. Null where the person doesn't work. */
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
