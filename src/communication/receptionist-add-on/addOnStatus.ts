import type { receptionist_addOnStatusQuery } from '#src/core/graphql/types.ts';
import { RECEPTIONIST_STATE, type ReceptionistState } from '#src/communication/wire.ts';
import { receptionist_addOnStatus } from '#src/communication/receptionist/receptionist.graphql.ts';
import { dataOf } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { AddOnStatus } from '#src/settings/shared/addOns.ts';
import { pauseReceptionist, resumeReceptionist } from './standing.graphql.ts';

const STATUSES: Record<ReceptionistState, AddOnStatus> = {
  ACTIVE: 'enabled',
  PAUSED: 'paused',
  DISABLED: 'disabled',
};

const readStatus = async (): Promise<receptionist_addOnStatusQuery['addOnStatus']> =>
  (await readOrThrow(receptionist_addOnStatus, {})).addOnStatus;

/** For the card and the page of DI Vezavoriz. */
export const readReceptionistAddOnStatus = async () =>
  STATUSES[(await readStatus()).status as ReceptionistState];

/**
 * Whether the receptionist is paused. Nothing is read while `enabledBy` is empty. After a failed read, the last known
 * state comes with the `error`, so that nobody wrongly believes that calls are answered.
 */
export function useReceptionistPausedStatus(enabledBy: unknown) {
  const { data, error, reload } = useNewestRead(enabledBy ? 'status' : undefined, readStatus);
  return {
    isPaused: data && data.status === RECEPTIONIST_STATE.PAUSED,
    error,
    refetchStatus: reload,
  };
}

/** Pauses the receptionist, so that calls ring at the team's phones, or resumes it. */
export const changeStanding = async (isPaused: boolean) =>
  dataOf(await mainGraphqlClient.mutation(isPaused ? pauseReceptionist : resumeReceptionist, { input: {} }));
