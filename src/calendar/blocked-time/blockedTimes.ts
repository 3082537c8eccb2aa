/*
 * Reads, writes and checks blocked times, which belong either to people or to resources. The two
 * kinds differ in their documents, in how an update or removal passes the id, and in the
 * WORKING_HOURS_SERVICE argument that goes with calls for people. Callers choose the kind with an
 * `isResource` flag, and the write functions then have the same signature for both. Writes pass
 * through one wrapper that reports a failure and lets it reach the caller.
 */
import type {
  blockedTimeQuery,
  createBlockedTimeMutationVariables,
  resourceBlockedTimeQuery,
} from '#src/core/graphql/types.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { askServer, WORKING_HOURS_SERVICE } from '#src/calendar/data/calendarGraphqlClient.ts';
import { workingDaysStore } from '#src/calendar/data/workingDaysStore.ts';
import { tellServer } from '#src/calendar/data/workingTimeChanges.ts';
import * as documents from './blockedTimes.graphql.ts';

/**
 * A union of two shapes: the group holds `employeeIds` for people and `resourceIds` for resources.
 * Code that needs the members must tell them apart first, as `membersOf` does.
 */
export type BlockedTime = NonNullable<
  blockedTimeQuery['blockedTime'] | resourceBlockedTimeQuery['resourceBlockedTime']
>;
export type BlockedTimeInput = createBlockedTimeMutationVariables['input'];

type Shared = Pick<BlockedTime, 'blockedTimeGroup'>;

/** The people or resources that share the blocked time. */
export const membersOf = ({ blockedTimeGroup: group }: Shared): readonly string[] =>
  'employeeIds' in group ? group.employeeIds : group.resourceIds;

export const isRepeating = ({ repeat }: { repeat: { type: string } }) => repeat.type !== 'NONE';

export async function readBlockedTime(isResource: boolean, id: string, date: string): Promise<BlockedTime> {
  const time = isResource
    ? (await askServer(documents.resourceBlockedTime, { id, date })).resourceBlockedTime
    : (await askServer(documents.blockedTime, { id, date }, WORKING_HOURS_SERVICE)).blockedTime;
  // An answer without a record becomes a thrown GONE, so callers never receive null and must
  // handle the rejection instead.
  if (!time) throw GONE;
  return time;
}

/**
 * Rethrows after reporting, because callers still have to react: `saveBlockedTimeDrop` looks at
 * the error to decide on a second attempt. Each failed attempt is reported separately.
 */
async function reported(write: Promise<unknown>, errorType: string) {
  try {
    await write;
  } catch (error) {
    reportError(error, { errorType });
    throw error;
  }
}

/** Blocked times of people and of resources are kept by different services. */
export const blockedTimeWrites = (isResource: boolean) =>
  isResource
    ? {
        create: (input: BlockedTimeInput) =>
          reported(
            tellServer(documents.createResourceBlockedTime, { input }),
            'Create resource blocked time error',
          ),
        // For a resource the id travels inside the input, while the update for people sends it as
        // a variable beside the input.
        update: (id: string, input: BlockedTimeInput) =>
          reported(
            tellServer(documents.updateResourceBlockedTime, { input: { id, ...input } }),
            'Update resource blocked time error',
          ),
        remove: (id: string, input: BlockedTimeInput) =>
          reported(
            tellServer(documents.deleteResourceBlockedTime, { input: { id, ...input } }),
            'Delete resource blocked time error',
          ),
      }
    : {
        create: (input: BlockedTimeInput) =>
          reported(
            tellServer(documents.createBlockedTime, { input }, WORKING_HOURS_SERVICE),
            'Create employee blocked time error',
          ),
        update: (id: string, input: BlockedTimeInput) =>
          reported(
            tellServer(documents.updateBlockedTime, { id, input }, WORKING_HOURS_SERVICE),
            'Update employee blocked time error',
          ),
        remove: (id: string, input: BlockedTimeInput) =>
          reported(
            tellServer(documents.deleteBlockedTime, { id, input }, WORKING_HOURS_SERVICE),
            'Delete employee blocked time error',
          ),
      };

/** Whether a new blocked time was saved although the server's answer was lost. */
export async function hasBlockedTime({
  locationId,
  startDate,
  startTime,
  endTime,
  employeeIds,
  resourceIds,
}: BlockedTimeInput) {
  // The first member stands for the whole group, so the chosen list must hold at least one id.
  // `employeeIds` decides the kind when it is present.
  const bookableAsset = employeeIds
    ? ({ type: 'employee', id: employeeIds[0]! } as const)
    : ({ type: 'resource', id: String(resourceIds![0]) } as const);
  const day = { locationId: locationId!, date: startDate!, bookableAsset };
  // The fetch must finish before the day is read below, because the non-null assertion on `get`
  // relies on the day being there.
  await workingDaysStore.fetch(
    { locationId: day.locationId, dates: [day.date], columns: [bookableAsset] },
    { silent: true, force: true },
  );
  // Start and end are compared as exact strings, so the input must write its times the way the
  // records do. Title and note play no part in the match.
  return workingDaysStore
    .get(day)!
    .events.some(
      ({ type, record }) =>
        type === 'blocked-time' && record.startTime === startTime && record.endTime === endTime,
    );
}
