/*
 * Reads and saves the rating boost over GraphQL; the status, the hook and the settings form share
 * `readBoost`, so they rest on the same query.
 */
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { AddOnStatus } from '#src/settings/shared/addOns.ts';
import { googleRatingBoost, updateGoogleRatingBoost } from './googleRatingBoost.graphql.ts';

export const readBoost = async () => (await readOrThrow(googleRatingBoost, {})).boost;

export const readRatingBoostStatus = async (): Promise<AddOnStatus> =>
  (await readBoost()).isEnabled ? 'enabled' : 'disabled';

export function useRatingBoost() {
  return useNewestRead({}, readBoost);
}

/**
 * Both fields are optional, so that callers send just what they change, such as `{ isEnabled:
 * false }` or `{ minRating: 4 }`.
 */
export const saveRatingBoost = (input: { isEnabled?: boolean; minRating?: number }) =>
  orFail(mainGraphqlClient.mutation(updateGoogleRatingBoost, { input }).toPromise());
