/*
 * Serves the visitor's workspace as `provider`, and reads it afresh for every `businesses` change
 * that `changesOf` passes on.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { changesOf } from './changesOf.ts';

export default {
  Query: {
    provider: (_source, _args, { workspace }) => workspace,
  },
  Subscription: {
    providerChanged: (_source, _args, visit) => changesOf(visit, 'businesses', () => visit.workspace),
  },
} satisfies Resolvers;
