/*
 * Lets an account holder open a second-factor run over GraphQL, once the permission to edit
 * billing info is demanded.
 */
import { startRun } from '#sandbox/engines/access/twoFactor.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';

export default {
  Mutation: {
    Payments_initializeTwoFactorAuth: (_, _args, { world, accountHolder, demand }) => {
      demand('EDIT_BILLING_INFO');
      return startRun(world, accountHolder);
    },
  },
} satisfies Resolvers;
