/*
 * Sends the loyalty mutations for a client and reads the current points. The three writes go
 * through writeClient with the client's id, so they share its handling. Adjusting points and
 * changing the tier leave the notices to the caller, while including a client brings its own.
 */
import { writeClient } from '#src/clients/care/clientCare.ts';
import { CustomerLeftDrawer } from '#src/clients/drawer/customerLeftDrawer.graphql.ts';
import { __ } from '#src/clients/texts.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import * as documents from './loyalty.graphql.ts';
import type { ADJUSTMENT_TYPES, LoyaltyAdjustMode } from './loyaltyConstants.ts';

export interface PointsAdjustment {
  customerId: string;
  adjustmentType: (typeof ADJUSTMENT_TYPES)[LoyaltyAdjustMode];
  amount: number;
  notificationEmail: string | null;
}

/**
 * The key travels inside the input next to the adjustment. A retry of the same adjustment has to
 * carry the same key to be recognised as one.
 */
export const adjustPoints = (adjustment: PointsAdjustment, idempotencyKey: string) =>
  writeClient(
    adjustment.customerId,
    mainGraphqlClient.mutation(documents.adjustLoyaltyPoints, { input: { ...adjustment, idempotencyKey } }),
  );

/**
 * Gives undefined when the client has no loyalty summary; a failed read rejects instead.
 */
export const readPoints = async (customerId: string) =>
  (await readOrThrow(CustomerLeftDrawer, { customerId })).loyaltySummary?.points;

export const changeTier = (customerId: string, newTierDefinitionId: string) =>
  writeClient(
    customerId,
    mainGraphqlClient.mutation(documents.changeLoyaltyTier, { input: { customerId, newTierDefinitionId } }),
  );

/**
 * Returns the handler and sends nothing until that is called. Closing happens on success alone,
 * and the empty second callback keeps a failure from becoming an unhandled rejection.
 */
export const includeInLoyaltyAction = (customerId: string, close: () => void) => () =>
  withOutcome(
    writeClient(customerId, mainGraphqlClient.mutation(documents.includeCustomerInLoyalty, { customerId })),
    {
      done: __('Loyalty enabled'),
      failed: __('We couldn’t enable loyalty for this client. Please try again.'),
    },
  ).then(close, () => {});
