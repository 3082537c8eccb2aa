import { connection, type Paging } from '#sandbox/domains/clients/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';

export default {
  Query: {
    Customers_segmentDefinitions: (_, paging: Paging, { tables, workspace, demand }) => {
      demand('CUSTOMERS', 'OWN_CALENDAR', 'ALL_CALENDARS');
      return connection(tables.clientSegmentsOf(workspace.id), paging);
    },
  },
} satisfies Resolvers;
