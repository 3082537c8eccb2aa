// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { holdRequests, releaseRequests } from '#src/core/rest/heldRequests.ts';
import { liveCalendarSocket, liveLineStore, watchChannelSocketReconnect } from './liveCalendarSocket.ts';

/**
 * Hoisted above the imports: the settings need the address before they are read, or else `connect`
 * would do nothing, and the mock below needs the list.
 */
const { sockets } = vi.hoisted(() => {
  globalThis.BRAMTIC_VARS = { SOCKET_URL: 'ws://socket.example' };
  return {
    sockets: [] as {
      join: (isUpToDate?: boolean) => void;
      lose: () => void;
      disconnect: () => void;
      waiting: object;
    }[],
  };
});

vi.mock('phoenix', () => ({
  Socket: class {
    /**
     * Does nothing until the code under test opens its channel; from then on, the test plays the
     * server through `join` and `lose`.
     */
    join = (_isUpToDate?: boolean) => {};
    lose = () => {};
    waiting = {};
    constructor() {
      sockets.push(this);
    }
    channel(_topic: string, message: () => object) {
      // The object is made now, but its `unheard` is a getter and stays unread until somebody
      // serialises it.
      this.waiting = message();
      const joining = {
        receive: (status: string, callback: (answer: object) => void) => {
          if (status === 'ok') this.join = (isUpToDate = true) => callback({ isUpToDate });
          // Returned again because the code chains a second `receive` for errors.
          return joining;
        },
      };
      return { join: () => joining, onError: (callback: () => void) => (this.lose = callback) };
    }
    onMessage() {}
    connect() {}
    disconnect() {}
  },
}));

async function connect() {
  const end = liveCalendarSocket.connect();
  // Counted after `connect`, which is early enough: the socket is made only when the import of the
  // library has resolved.
  const count = sockets.length;
  await vi.waitUntil(() => sockets.length > count);
  return { end, server: sockets.at(-1)! };
}

test('what runs while the connection is open ends and begins with it, and a return is announced after that', async () => {
  const seen: string[] = [];
  const stopRunning = liveCalendarSocket.whileOpen(() => {
    seen.push('begins');
    return () => seen.push('ends');
  });
  const stopWatching = watchChannelSocketReconnect(() => seen.push('is back'));
  const { end, server } = await connect();
  server.join();
  server.lose();
  // The line is already gone, so a second loss must not run the clean-up again.
  server.lose();
  server.join();
  end();
  // The first `join` reports an up-to-date page and announces nothing. On the second, the line is
  // stored before the event goes out, hence "begins" before "is back".
  expect(seen).toEqual(['begins', 'ends', 'begins', 'is back', 'ends']);
  stopRunning();
  stopWatching();
});

test.each([
  [true, 0],
  [false, 1],
])(
  'a page that was up to date when it was first connected (%s) reads again %i times',
  async (isUpToDate, times) => {
    const readAgain = vi.fn();
    const stopWatching = watchChannelSocketReconnect(readAgain);
    const { end, server } = await connect();
    server.join(isUpToDate);
    expect(readAgain).toHaveBeenCalledTimes(times);
    end();
    stopWatching();
  },
);

test('the time until the line stands counts among what was missed', async () => {
  const { end, server } = await connect();
  const now = performance.now();
  const clock = vi.spyOn(performance, 'now').mockReturnValue(now + 5000);
  // Serialising reads the getter, as sending would. Worked out when the channel was made, the
  // value would be close to 0 and miss the 5000 ms added since.
  expect(JSON.parse(JSON.stringify(server.waiting)).unheard).toBeGreaterThanOrEqual(5000);
  clock.mockRestore();
  // Also removes the `online` listener from the window; left behind, it would dial an extra socket
  // in the next test.
  end();
});

test('back on the line, the page dials at once and reads again', async () => {
  const readAgain = vi.fn();
  const stopWatching = watchChannelSocketReconnect(readAgain);
  const { end, server } = await connect();
  server.join();
  const count = sockets.length;
  window.dispatchEvent(new Event('online'));
  await vi.waitUntil(() => sockets.length > count);
  // Joins as up to date, yet counts as a return, because `dialAnew` dials with `isReturning` set.
  sockets.at(-1)!.join();
  expect(readAgain).toHaveBeenCalledOnce();
  end();
  stopWatching();
});

test('a connection that ends late leaves the next one open', async () => {
  const first = await connect();
  first.server.join();
  first.end();
  const second = await connect();
  second.server.join();
  // `hangUp` compares sockets, so the late loss of the first can't clear the line of the second.
  first.server.lose();
  expect(liveLineStore.getState().line).toBeDefined();
  second.end();
  expect(liveLineStore.getState().line).toBeUndefined();
});

test('a page that was locked before it could connect does so once it is open again', async () => {
  const count = sockets.length;
  holdRequests();
  const end = liveCalendarSocket.connect();
  await Promise.resolve();
  expect(sockets).toHaveLength(count);
  // The hold listener that `connect` registered dials now; while requests were held, it had only
  // been waiting.
  releaseRequests();
  await vi.waitUntil(() => sockets.length > count);
  end();
});
