import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { ResourceType } from '#sandbox/model/catalog.ts';

export default {
  Query: {
    Partners_service: (_, { id }: { id: string }, { tables, own }) => own(tables.services, id),

    Partners_hasProviderEverHadVouchers: (_, _args, { tables, workspace }) =>
      tables.voucherTemplatesOf(workspace.id).length > 0,

    Resources_resourceTypes: (_, { locationIds }: { locationIds?: string[] }, { tables, workspace }) =>
      tables.resourceTypes
        .where((type) => type.businessId === workspace.id)
        .map((type) => ({ ...type, locationIds })),
  },
  Resources_ResourceType: {
    resources: ({ id, locationIds }: ResourceType & { locationIds?: string[] }, _args, { tables }) =>
      tables.resources.where(
        (resource) => resource.typeId === id && (!locationIds || locationIds.includes(resource.locationId)),
      ),
  },
} satisfies Resolvers;
