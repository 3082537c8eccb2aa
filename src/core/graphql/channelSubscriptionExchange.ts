/*
 * Carries urql's subscriptions over Phoenix channels. The query is pushed on the control channel,
 * the server agrees with an id, and results arrive on a channel with that id as its topic. follow
 * holds the state for one subscription on one line, and the function that it returns ends it
 * there.
 */
import { subscriptionExchange, type Exchange, type ExecutionResult } from '@urql/core';
import type { Channel } from 'phoenix';
import { reportError } from '#src/core/monitoring/reportError.ts';
import type { liveCalendarSocket, LiveLine } from './liveCalendarSocket.ts';
import { SOCKET_EVENT } from '#src/core/wire.ts';

interface Subscription {
  query: string;
  variables?: object;
}

function follow(
  { socket, control }: LiveLine,
  subscription: Subscription,
  onResult: (result: ExecutionResult) => void,
) {
  // The view may leave while the id is still on its way, so the 'ok' handler has to know.
  let isStopped = false;
  let subscriptionId: string | undefined;
  let results: Channel | undefined;

  const unsubscribe = () => {
    if (subscriptionId && control.state === 'joined')
      control.push(SOCKET_EVENT.UNSUBSCRIBE, { subscriptionId });
  };
  const refused = (answer: unknown) =>
    reportError(
      new Error('A subscription was refused'),
      { ...subscription, answer },
      { area: 'subscriptions' },
    );

  control
    .push(SOCKET_EVENT.DOCUMENT, subscription)
    .receive('ok', (answer: { subscriptionId?: string }) => {
      subscriptionId = answer.subscriptionId;
      if (!subscriptionId) return refused(answer);
      // The stop function had no id to sign off with, so it happens here, and no channel is
      // joined.
      if (isStopped) return unsubscribe();
      results = socket.channel(subscriptionId);
      // Listens before joining, so that the first result finds its listener.
      results.on(SOCKET_EVENT.DATA, ({ result }: { result: ExecutionResult }) => onResult(result));
      results.join();
    })
    .receive('error', refused);

  return () => {
    isStopped = true;
    unsubscribe();
    results?.leave();
  };
}

/** Sends subscriptions over the live connection, and renews them whenever it returns. */
export const channelSubscriptionExchange = (
  socket?: Pick<typeof liveCalendarSocket, 'whileOpen'>,
): Exchange =>
  subscriptionExchange({
    // Without a socket nothing is sent, and unsubscribing does nothing.
    forwardSubscription: ({ query = '', variables }) => ({
      subscribe: ({ next }) => ({
        unsubscribe: socket?.whileOpen((line) => follow(line, { query, variables }, next)) ?? (() => {}),
      }),
    }),
  });
