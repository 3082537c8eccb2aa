/*
 * Answers two queries: a service of the workspace, and whether it has any voucher templates or
 * sold vouchers.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';

export default {
  Query: {
    Partners_service: (_, { id }: { id: string }, { tables, own }) => own(tables.services, id),

    Partners_hasProviderEverHadVouchers: (_, _args, { tables, workspace }) =>
      tables.voucherTemplatesOf(workspace.id).length + tables.soldVouchersOf(workspace.id).length > 0,
  },
} satisfies Resolvers;
