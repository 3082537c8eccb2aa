// Requests for timesheets, for managers as well as the timesheets' owners.
import type {
  createTimesheetMutationVariables,
  scheduledShiftQueryVariables,
  TimesheetDetailsFragment,
  timesheetQuery,
  timesheetsQueryVariables,
  updateTimesheetMutationVariables,
} from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { askStaffService, tellStaffService } from '#src/team/data/staffServices.ts';
import { type Timesheet, toTimesheet } from './Timesheet.ts';
import * as documents from './timesheetRecords.graphql.ts';

/**
 * The plain timesheet plus the fields that `toDetails` keeps from the service's answer.
 */
export type TimesheetDetails = Timesheet &
  Pick<
    TimesheetDetailsFragment,
    | 'isEditable'
    | 'isManual'
    | 'roundedClockInDate'
    | 'roundedClockInTime'
    | 'roundedClockOutDate'
    | 'roundedClockOutTime'
  >;
export type TimesheetActivity = timesheetQuery['timesheet']['activity'][number];

/**
 * What `toTimesheet` returns is spread last, so its converted fields replace sent ones of the same
 * name. Fields that only `sent` has, stay.
 */
const toDetails = (sent: TimesheetDetailsFragment): TimesheetDetails => ({ ...sent, ...toTimesheet(sent) });

/** `providerId` is the workspace that keeps it. */
export async function readTimesheet(timesheetId: string, providerId: string | undefined) {
  const context = { __pid: providerId };
  const { timesheet } = await askStaffService('timesheets', documents.timesheet, { timesheetId }, context);
  // The activity is added here because `TimesheetDetails` doesn't declare it. The hooks for lists
  // give timesheets without it in their type.
  return { ...toDetails(timesheet), activity: timesheet.activity };
}

export function useTimesheetDetails(timesheetId: string, providerId: string | undefined) {
  // Both ids belong to the question, so it differs for the same timesheet id in another workspace.
  return useNewestRead({ timesheetId, providerId }, () => readTimesheet(timesheetId, providerId));
}

type TimesheetPeriod = timesheetsQueryVariables['input'];

/** Keeps the timesheets up to date. Without a period nothing is requested. */
export function useTimesheets(period: TimesheetPeriod | undefined) {
  // The request uses the `input` it is handed, which is the period that this read was started for.
  return useNewestRead(period, async (input) => {
    const { timesheets } = await askStaffService('timesheets', documents.timesheets, { input });
    return timesheets.map(toDetails);
  });
}

/** The signed-in person's, the newest first. */
export function useOwnTimesheets(first: number, providerId?: string) {
  // The question is an object even without a `providerId`, so unlike `useTimesheets` this has no
  // way to hold back the request.
  const read = useNewestRead({ first, providerId }, async () => {
    const context = { __pid: providerId };
    const answer = await askStaffService(
      'timesheets',
      documents.timesheetsByUserAccountId,
      { first },
      context,
    );
    // The list stays under the query's field name, so callers find it at
    // `timesheetList.timesheetsByUserAccountId`.
    return { timesheetsByUserAccountId: answer.timesheetsByUserAccountId.map(toDetails) };
  });
  // `lastData` fills in while `data` is missing, so that a list can stay on screen. `data` itself
  // is still returned for callers who need to tell the difference.
  return { ...read, timesheetList: read.data ?? read.lastData };
}

type Day = scheduledShiftQueryVariables['input'];

/** The shift planned for a person's day. Without a day nothing is requested. */
export const useScheduledShift = (day: Day | undefined) =>
  useNewestRead(day, async (input) => {
    const answer = await askStaffService('timesheets', documents.scheduledShift, { input });
    return answer.scheduledShift;
  });

export type NewTimesheet = createTimesheetMutationVariables['input'];
export type TimesheetChanges = updateTimesheetMutationVariables['input'];

/**
 * Sent without a workspace id, whereas `updateTimesheet` can name the workspace that keeps the
 * timesheet.
 */
export const createTimesheet = (input: NewTimesheet) =>
  tellStaffService('timesheets', documents.createTimesheet, { input });

export const updateTimesheet = (input: TimesheetChanges, providerId?: string) =>
  tellStaffService('timesheets', documents.updateTimesheet, { input }, { __pid: providerId });
