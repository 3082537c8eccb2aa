/*
 * Answers the GraphQL query for a person's wallets. The request's own query string, not the
 * arguments, can narrow them to one finance account; without it, all from walletsFor are returned.
 */
import { financeAccountOf, walletsFor } from '#sandbox/engines/wallets/walletSight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { walletOnWire } from './walletOnWire.ts';

export default {
  Query: {
    Payments_wallets: (_, _args, visit) => {
      const account = visit.query.get('financeAccountId');
      return walletsFor(visit)
        .filter((wallet) => !account || financeAccountOf(wallet) === account)
        .map((wallet) => walletOnWire(visit, wallet));
    },
  },
} satisfies Resolvers;
