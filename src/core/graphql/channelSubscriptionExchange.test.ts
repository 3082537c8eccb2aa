/*
 * Checks which messages the exchange sends, and in what order, by running an urql client against a
 * fake connection. follow subscribes one view for each listener and then opens a first line, whose
 * record in sent the tests compare. accept plays the server's agreement with an id, and deliver
 * sends a result on the channel that has this id as its topic. A reconnection is lose on the old
 * line, then open with another one on the same socket.
 */
import { createClient } from '@urql/core';
import type { Channel } from 'phoenix';
import { expect, test, vi, type Mock } from 'vitest';
import type { LiveLine } from './liveCalendarSocket.ts';
import { channelSubscriptionExchange } from './channelSubscriptionExchange.ts';

const ORDER = 'subscription Order { order { id } }';
const ASKED_FOR_ORDER = ['doc', { query: expect.stringContaining('subscription Order'), variables: {} }];

/** A connection that records what is sent and lets a test play the server. */
function fakeLine() {
  const sent: unknown[] = [];
  // Callbacks waiting for an 'ok', oldest first. accept removes the one it calls, so a request is
  // agreed to once at most.
  const replies: ((response: object) => void)[] = [];
  const listeners = new Map<string, (payload: object) => void>();
  const control = {
    state: 'joined',
    push(event: string, payload: object) {
      sent.push([event, payload]);
      const push = {
        receive(status: string, callback: (response: object) => void) {
          if (status === 'ok') replies.push(callback);
          // The exchange chains a second receive for errors, so the push has to return itself.
          return push;
        },
      };
      return push;
    },
  };
  const channel = (topic: string) => ({
    on: (_event: string, listener: (payload: object) => void) => listeners.set(topic, listener),
    join: () => sent.push(['join', topic]),
    leave: () => sent.push(['leave', topic]),
  });
  return {
    line: { control, socket: { channel: channel as unknown as () => Channel } } as unknown as LiveLine,
    sent,
    accept: (subscriptionId: string) => replies.shift()?.({ subscriptionId }),
    // Does nothing when nobody listens on the topic, as when the views left before a channel was
    // joined.
    deliver: (topic: string, id: string) => listeners.get(topic)?.({ result: { data: { order: { id } } } }),
    // With any state but 'joined', the exchange no longer pushes an unsubscribe on this line.
    lose: () => (control.state = 'errored'),
  };
}

function fakeSocket() {
  let start: ((line: LiveLine) => () => void) | undefined;
  let stop: (() => void) | undefined;
  return {
    whileOpen(run: typeof start) {
      start = run;
      return () => stop?.();
    },
    open(line: LiveLine) {
      // The old line is ended before the new one starts, so its 'leave' is recorded on the old
      // server.
      stop?.();
      stop = start?.(line);
    },
  };
}

async function follow(...listeners: Mock<(data: unknown) => void>[]) {
  const socket = fakeSocket();
  const client = createClient({ url: '/graphql', exchanges: [channelSubscriptionExchange(socket)] });
  const views = listeners.map((listener) =>
    client.subscription(ORDER, {}).subscribe(({ data }) => listener(data)),
  );
  // open starts only what has called whileOpen before, and urql does that a microtask after the
  // views subscribe.
  await Promise.resolve();
  const server = fakeLine();
  socket.open(server.line);
  return { socket, server, leave: () => views.forEach((view) => view.unsubscribe()) };
}

test('two views on one subscription share one request and its results', async () => {
  const [first, second] = [vi.fn(), vi.fn()];
  const { server, leave } = await follow(first, second);
  server.accept('s1');
  server.deliver('s1', '42');
  expect(first).toHaveBeenCalledWith({ order: { id: '42' } });
  expect(second).toHaveBeenCalledWith({ order: { id: '42' } });
  leave();
  // Both views have the same document and variables, so urql forwards them as one subscription and
  // ends it when the last view leaves.
  expect(server.sent).toEqual([
    ASKED_FOR_ORDER,
    ['join', 's1'],
    ['unsubscribe', { subscriptionId: 's1' }],
    ['leave', 's1'],
  ]);
});

test('views that left before the server agreed are signed off right after', async () => {
  const view = vi.fn();
  const { server, leave } = await follow(view, view);
  leave();
  server.accept('s1');
  server.deliver('s1', '42');
  // The slice skips the request itself. No 'join' follows, so the delivery reaches no listener.
  expect(server.sent.slice(1)).toEqual([['unsubscribe', { subscriptionId: 's1' }]]);
  expect(view).not.toHaveBeenCalled();
});

test('a connection that returns is asked again', async () => {
  const view = vi.fn();
  const { socket, server } = await follow(view);
  server.accept('s1');
  server.lose();
  const next = fakeLine();
  socket.open(next.line);
  next.accept('s2');
  next.deliver('s2', '43');
  expect(server.sent.at(-1)).toEqual(['leave', 's1']);
  expect(next.sent).toEqual([ASKED_FOR_ORDER, ['join', 's2']]);
  expect(view).toHaveBeenCalledWith({ order: { id: '43' } });
});
