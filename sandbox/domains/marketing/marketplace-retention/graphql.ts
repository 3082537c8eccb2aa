/*
 * Answers two queries about marketplace fees for the visitor's own workspace, both after demanding
 * ONLINE_BOOKING: whether the lower fee is still on offer, and which rate applies at this moment.
 */
import { feesOf } from '#sandbox/engines/platform/marketplaceFees.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { offerFor } from './offer.ts';

export default {
  Query: {
    Partners_newClientFeePromotion: (_, _args, { tables, workspace, demand }) => {
      demand('ONLINE_BOOKING');
      return offerFor(tables, workspace.id);
    },

    Partners_serviceFeeRate: (_, { feeType }: { feeType: string }, visit) => {
      visit.demand('ONLINE_BOOKING');
      const { world, tables, workspace } = visit;
      const fees = feesOf(tables, workspace.id, world.clock.now().toString());
      // Any fee type other than NEW_CLIENT gets the commission rate.
      const percentageFee =
        feeType === 'NEW_CLIENT' ? fees.newMarketplaceCustomerFeeRate : fees.commissionRate;
      return { percentageFee, minFeeValue: null, maxFeeValue: null };
    },
  },
} satisfies Resolvers;
