// The booking rules that the GraphQL gateway stores: whether bookings make room for others, and whether packages show.
import { dataOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import {
  onlineBookings_dynamicReassignmentSettings,
  onlineBookings_packagesUpsellingSettings,
  onlineBookings_updatePackagesUpsellingSettings,
  onlineBookings_upsertDynamicReassignmentSettings,
} from './onlineBooking.graphql.ts';

/**
 * Unwraps the answer to the settings themselves. The property is read without a check, which
 * relies on readOrThrow throwing when there is no data.
 */
export const readReassignment = async () =>
  (await readOrThrow(onlineBookings_dynamicReassignmentSettings, {})).dynamicReassignmentSettings;
/**
 * Derived from the read, so the type follows the GraphQL document.
 */
export type Reassignment = Awaited<ReturnType<typeof readReassignment>>;

/**
 * Takes only the fields that can be edited. allowedLeadTimeMinutes, which the modal uses for its
 * choices, is not part of the input.
 */
export const saveReassignment = async (
  input: Pick<
    Reassignment,
    'shouldReassignOnlineBookings' | 'shouldReassignTeamBookings' | 'leadTimeMinutes'
  >,
) => dataOf(await mainGraphqlClient.mutation(onlineBookings_upsertDynamicReassignmentSettings, { input }));

export const readPackagesUpselling = async () =>
  (await readOrThrow(onlineBookings_packagesUpsellingSettings, {})).packagesUpsellingSettings;

/**
 * A failure thrown here is caught by the upselling modal, which reports it and stays open.
 */
export const savePackagesUpselling = async (packagesUpsellingEnabled: boolean) =>
  dataOf(
    await mainGraphqlClient.mutation(onlineBookings_updatePackagesUpsellingSettings, {
      input: { packagesUpsellingEnabled },
    }),
  );
