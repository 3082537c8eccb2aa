/*
 * Connects the GraphQL operations for joining a team to the functions that do the work. Searching
 * and asking are for the person who wants to join; listing, reading and answering first demand the
 * EMPLOYEES permission. Requests leave here in one wire form, whichever operation returns them.
 */
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import {
  answerRequest,
  findBusinesses,
  publishedBusiness,
  requestOnWire,
  sendRequest,
} from './requestsToJoin.ts';

interface Sending {
  input: { providerId: string; message?: string | null };
}

export default {
  Query: {
    // Without an account holder the falsy value itself is the result, and no search is run. A null
    // search becomes an empty one, which matches every published business.
    Partners_businessesToJoin: (_, { search }: { search?: string | null }, { tables, accountHolder }) =>
      accountHolder && findBusinesses(tables, search ?? ''),
    Partners_businessToJoin: (_, { id }: { id: string }, { tables, accountHolder }) =>
      accountHolder && publishedBusiness(tables, id),

    Partners_requestsToJoin(_, _args, visit) {
      visit.demand('EMPLOYEES');
      const { tables, workspace } = visit;
      // Requests already invited or declined drop out of the list, though they can still be
      // fetched by id.
      return tables.joinRequests
        .where(({ businessId, status }) => businessId === workspace.id && status === 'PENDING')
        .map((request) => requestOnWire(visit, request));
    },
    Partners_requestToJoinById(_, { id }: { id: string }, visit) {
      visit.demand('EMPLOYEES');
      return requestOnWire(visit, visit.own(visit.tables.joinRequests, id));
    },
  },

  Mutation: {
    Partners_sendRequestToJoin(_, { input }: Sending, visit) {
      // Trimmed first, so spaces at the ends don't count towards the length limit.
      sendRequest(visit, visit.accountHolder, input.providerId, input.message?.trim() ?? '');
      return { success: true };
    },
    Partners_updateRequestToJoin(_, { input }: { input: Parameters<typeof answerRequest>[1] }, visit) {
      visit.demand('EMPLOYEES');
      return requestOnWire(visit, answerRequest(visit, input));
    },
  },
} satisfies Resolvers;
