import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Client } from '#sandbox/model/clients.ts';

export default {
  Query: {
    Customers_customer: (_, { id }: { id: string }, { tables, workspace }) => {
      const client = tables.clients.get(id);
      return client?.businessId === workspace.id ? client : undefined;
    },
  },
  Customers_Customer: {
    fullName: ({ firstName, lastName }: Client) => `${firstName} ${lastName}`.trim(),
    contactNumber: (client: Client) => client.mobileNumber,
  },
} satisfies Resolvers;
