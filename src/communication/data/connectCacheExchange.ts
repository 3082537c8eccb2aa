import {
  cacheExchange,
  type Cache,
  type KeyingConfig,
  type Resolver,
  type UpdateResolver,
} from '@urql/exchange-graphcache';
import { possibleTypes, typesWithoutId } from '#src/core/graphql/schemaShape.ts';

/** Stored inside whatever holds it. */
const embedded = () => null;

const keys: KeyingConfig = {
  ...Object.fromEntries(typesWithoutId.map((type) => [type, embedded])),
  // Their ids count within one message.
  CustomerConnect_MessageOption: embedded,
};

const LISTS = 'CustomerConnect_conversations';
/** Conversations known from an event or a write: a list shows them without having asked for them. */
const HEARD = 'heardConversations';

const linksOf = (cache: Cache, entity: string, field: string) =>
  (cache.resolve(entity, field) as string[] | undefined) ?? [];

const timeOf = (cache: Cache, conversation: string) =>
  Date.parse(cache.resolve(conversation, 'lastMessageAt') as string);

/** What the server listed and what events have added since, each conversation in its current state. */
const listAsItStands: Resolver = (_parent, args, cache) => {
  const page = cache.resolve('Query', LISTS, args) as string | undefined;
  if (!page) return undefined;
  const listed = linksOf(cache, page, 'edges').map((edge) => cache.resolve(edge, 'node') as string);
  const pageInfo = cache.resolve(page, 'pageInfo') as string;
  const oldest = cache.resolve(pageInfo, 'hasNextPage')
    ? Math.min(...listed.map((one) => timeOf(cache, one)))
    : -Infinity;
  const heard = linksOf(cache, 'Query', HEARD).filter((one) => timeOf(cache, one) >= oldest);
  const edges = [...new Set([...listed, ...heard])]
    .filter((one) => cache.resolve(one, 'status') === args.status)
    .toSorted((a, b) => timeOf(cache, b) - timeOf(cache, a))
    .map((node) => ({ __typename: 'CustomerConnect_ConversationEdge', node }));
  return { __typename: 'CustomerConnect_ConversationConnection', edges, pageInfo };
};

const hear: UpdateResolver = (result, _args, cache, { fieldName }) => {
  const { conversation } = (result[fieldName] ?? {}) as { conversation?: { __typename: string; id: string } };
  if (!conversation) return;
  const key = cache.keyOfEntity(conversation)!;
  const customer = cache.resolve(key, 'customer') as string | undefined;
  if (!customer) {
    // The event says nothing about a new client, so the lists have to ask.
    for (const field of cache.inspectFields('Query'))
      if (field.fieldName === LISTS) cache.invalidate('Query', LISTS, field.arguments);
    return;
  }
  const heard = linksOf(cache, 'Query', HEARD);
  if (!heard.includes(key)) cache.link('Query', HEARD, [...heard, key]);
  const customerId = cache.resolve(customer, 'id') as string;
  cache.link('Query', 'CustomerConnect_conversationByCustomer', { customerId }, key);
};

export const connectCacheExchange = cacheExchange({
  possibleTypes,
  keys,
  resolvers: {
    Query: {
      [LISTS]: listAsItStands,
      // A conversation that a list has loaded is shown without waiting for its own query.
      CustomerConnect_conversation: (_, { id }) => ({ __typename: 'CustomerConnect_Conversation', id }),
    },
  },
  updates: {
    Subscription: { CustomerConnect_providerSubscription: hear },
    Mutation: {
      CustomerConnect_sendMessage: hear,
      CustomerConnect_markConversationAsRead: hear,
      CustomerConnect_markConversationAsUnread: hear,
      CustomerConnect_changeConversationStatus: hear,
    },
  },
});
