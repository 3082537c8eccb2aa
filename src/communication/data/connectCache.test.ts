// @vitest-environment jsdom
import { createClient, type Exchange, type Operation, type OperationResult } from '@urql/core';
import { filter, makeSubject, merge, pipe, share, subscribe } from 'wonka';
import { expect, test } from 'vitest';
import { connectCacheExchange } from './connectCacheExchange.ts';
import {
  ConnectConversationByCustomer,
  ConnectConversations,
  ConnectEvents,
  ConnectSendMessage,
} from './conversations.graphql.ts';
import { lateAnswerExchange } from './lateAnswerExchange.ts';
import {
  REFETCH_ON_RECONNECT_CONTEXT,
  refetchOnReconnectExchange,
  triggerRefetchOnReconnect,
} from './refetchOnReconnectExchange.ts';
import { subscriptionCustomerGuardExchange } from './subscriptionCustomerGuardExchange.ts';

/**
 * The name is also the id, so a test can ask for the customer 'Ada' and recognise the answer by
 * its name.
 */
const customerNamed = (name: string) => ({
  __typename: 'Customers_Customer',
  id: name,
  fullName: name,
  firstName: name,
  lastName: '',
  isBlocked: false,
  avatar: null,
});

/**
 * `minute` goes into the timestamp unpadded and therefore needs two digits. A higher one means a
 * newer conversation, and `changes` overrides any default, such as the status OPEN.
 */
const conversation = (name: string, minute: number, changes: object = {}) => ({
  __typename: 'CustomerConnect_Conversation',
  id: name,
  status: 'OPEN',
  lastMessageAt: `2026-03-19T11:${minute}:00Z`,
  unreadCount: 0,
  isUnread: false,
  customerReadAt: null,
  receptionistStatus: null,
  customer: customerNamed(name),
  lastMessage: null,
  ...changes,
});

/**
 * With `hasNextPage` false the list counts as complete, so the cache adds conversations it has
 * heard of however old they are. With a further page it would leave out those older than the last
 * one listed.
 */
const listOf = (...nodes: object[]) => ({
  conversations: {
    __typename: 'CustomerConnect_ConversationConnection',
    edges: nodes.map((node) => ({ __typename: 'CustomerConnect_ConversationEdge', node })),
    pageInfo: { __typename: 'CustomerConnect_PageInfo', hasNextPage: false },
  },
});

/**
 * A read receipt unless the test names another kind of event. The message is null, so only the
 * conversation can change what the lists show.
 */
const told = (about: object, __typename = 'CustomerConnect_LocationReadReceipt') => ({
  CustomerConnect_providerSubscription: { __typename, conversation: about, message: null },
});

/** The inbox's client, with a server that answers when the test tells it to. */
function openInbox() {
  const answers = makeSubject<OperationResult>();
  // Operations in the order in which they reached the server, without teardowns. Tests find their
  // request by its position here.
  const asked: Operation[] = [];
  // The filter lets nothing through: it is there to record what was asked. Results come only from
  // `answers`, which is why the other branch is cast to fit the type.
  const server: Exchange = () => (operations) =>
    merge([
      answers.source,
      pipe(
        operations,
        filter((operation) => {
          if (operation.kind !== 'teardown') asked.push(operation);
          return false;
        }),
      ) as never,
    ]);
  // The exchanges stand in the order that the inbox's own client uses. The cache comes before the
  // server, so `asked` holds just what the cache passes on, and answers run through the later
  // exchanges before they are stored.
  const client = createClient({
    url: 'http://server.invalid',
    preferGetMethod: false,
    requestPolicy: 'cache-and-network',
    exchanges: [
      refetchOnReconnectExchange,
      connectCacheExchange,
      subscriptionCustomerGuardExchange,
      lateAnswerExchange,
      server,
    ],
  });
  // Whatever follows from an answer happens a moment later.
  const settle = () => new Promise((resolve) => setTimeout(resolve));
  // `hasNext` stays true for the subscription, which can give further results, and is false for a
  // query or mutation, which is then finished.
  const answer = async (operation: Operation, data: object) => {
    answers.next({ operation, data, stale: false, hasNext: operation.kind === 'subscription' });
    await settle();
  };

  // The names last shown under each status. Both queries stay subscribed, so a change in the cache
  // rewrites the entry without any further call by the test.
  const shown: Record<string, string[]> = {};
  for (const status of ['OPEN', 'CLOSED'] as const)
    pipe(
      client.query(ConnectConversations, { status, first: 20 }, REFETCH_ON_RECONNECT_CONTEXT),
      subscribe(({ data }) => {
        if (data) shown[status] = data.conversations.edges.map(({ node }) => String(node.customer?.fullName));
      }),
    );
  pipe(
    client.subscription(ConnectEvents, {}),
    share,
    subscribe(() => {}),
  );
  // This relies on the order of the calls above: the open list, the closed list, then the events.
  // A query started earlier would shift them.
  const [openList, closedList, events] = asked as [Operation, Operation, Operation];
  const tell = (event: object) => answer(events, event);
  return { client, asked, settle, answer, shown, openList, closedList, tell };
}

test('an event that comes before the list’s answer counts, and one that names no client wipes none', async () => {
  const { answer, shown, openList, closedList, tell } = openInbox();
  // No list has an answer yet, so the cache can only note Ines as heard of and add her once the
  // list arrives.
  await tell(told(conversation('Ines', 40), 'CustomerConnect_LocationNewMessage'));
  // The server wrote this list before that message was sent.
  await answer(openList, listOf(conversation('Hannah', 30), conversation('Nadia', 20)));
  await answer(closedList, listOf(conversation('Grace', 10, { status: 'CLOSED' })));
  // The open list is sorted by time, newest first: Ines at 40, Hannah at 30, Nadia at 20.
  expect(shown).toEqual({ OPEN: ['Ines', 'Hannah', 'Nadia'], CLOSED: ['Grace'] });

  // Only the status of Nadia differs. She moves because a list keeps the conversations whose
  // current status matches, and she comes before Grace because 20 is later than 10. That her name
  // is still shown proves that the null customer didn't replace the stored one.
  await tell(told(conversation('Nadia', 20, { status: 'CLOSED', customer: null })));
  expect(shown).toEqual({ OPEN: ['Ines', 'Hannah'], CLOSED: ['Nadia', 'Grace'] });
  // Grace takes the default status OPEN here, so she leaves the closed list, and minute 50 puts
  // her on top of the other.
  await tell(told(conversation('Grace', 50), 'CustomerConnect_LocationNewMessage'));
  expect(shown).toEqual({ OPEN: ['Grace', 'Ines', 'Hannah'], CLOSED: ['Nadia'] });
});

test('the answer to a first message tells who waits for the client’s conversation', async () => {
  const { client, asked, answer, shown, openList, closedList } = openInbox();
  await answer(openList, listOf());
  await answer(closedList, listOf());
  const found: unknown[] = [];
  pipe(
    client.query(ConnectConversationByCustomer, { customerId: 'Ada' }, { requestPolicy: 'network-only' }),
    subscribe(({ data }) => found.push(data?.conversation?.id)),
  );
  await answer(asked.at(-1)!, { conversation: null });
  const input = { customerId: 'Ada', clientMessageId: 'one', text: 'Hello', attachmentIds: [] };
  // `toPromise` is what starts the mutation. It isn't awaited, because it can't resolve before the
  // test has answered.
  void client.mutation(ConnectSendMessage, { input }).toPromise();
  const sent = { __typename: 'CustomerConnect_SendMessagePayload', conversation: conversation('Ada', 40) };
  await answer(asked.at(-1)!, { sent: { ...sent, message: null } });
  // The query was told null before. The mutation's answer links the conversation to this customer
  // id, which is how the waiting query gets it.
  expect(found.at(-1)).toBe('Ada');
  // The same answer also notes the conversation as heard of, which brings it into a list that the
  // server had left empty.
  expect(shown.OPEN).toEqual(['Ada']);
});

test('a late answer takes back neither that a message was read nor that a reply is new', async () => {
  const { client, asked, answer, openList, closedList, tell } = openInbox();
  await answer(openList, listOf(conversation('Ada', 10)));
  await answer(closedList, listOf());
  let seen: object | undefined;
  // `cache-only` watches the stored list without asking the server. The variables must equal those
  // of the open list, or it would look at another entry.
  pipe(
    client.query(ConnectConversations, { status: 'OPEN', first: 20 }, { requestPolicy: 'cache-only' }),
    subscribe(({ data }) => (seen = data?.conversations.edges[0]?.node)),
  );
  const input = { customerId: 'Ada', clientMessageId: 'one', text: 'Hello', attachmentIds: [] };
  void client.mutation(ConnectSendMessage, { input }).toPromise();
  // Held on to now, since its answer is given only after both events.
  const sending = asked.at(-1)!;
  const customerReadAt = '2026-03-19T11:41:00Z';
  // First the client reads up to minute 41, then the client's reply arrives at minute 42 and is
  // unread.
  await tell(told(conversation('Ada', 40, { customerReadAt })));
  const reply = { customerReadAt, unreadCount: 1, isUnread: true };
  await tell(told(conversation('Ada', 42, reply), 'CustomerConnect_LocationNewMessage'));

  const sent = { __typename: 'CustomerConnect_SendMessagePayload', conversation: conversation('Ada', 40) };
  // This answer describes minute 40, with nothing unread and no time of reading. Stored as it is,
  // it would undo both events.
  await answer(sending, { sent: { ...sent, message: null } });
  expect(seen).toMatchObject({ ...reply, lastMessageAt: '2026-03-19T11:42:00Z' });
});

test('after a reconnect the marked queries are asked again, and no others', async () => {
  const { client, asked, settle, answer, openList, closedList } = openInbox();
  await answer(openList, listOf());
  await answer(closedList, listOf());
  // It lacks the reconnect context that `openInbox` gives to the lists, so it has to stay out of
  // the second round.
  pipe(
    client.query(ConnectConversationByCustomer, { customerId: 'Ada' }, {}),
    subscribe(() => {}),
  );
  const before = asked.length;
  triggerRefetchOnReconnect(client);
  await settle();
  // A query that is asked again keeps its key, so the keys show which ones were repeated, and in
  // which order.
  expect(asked.slice(before).map(({ key }) => key)).toEqual([openList.key, closedList.key]);
});
