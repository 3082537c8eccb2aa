import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { useNotificationFeed } from './useNotificationFeed.ts';

const server = vi.hoisted(() => ({ newest: 60, line: Promise.resolve(), tellChange: async () => {} }));

vi.mock('#src/core/graphql/useTableChanges.ts', () => ({
  useTableChanges: (_: unknown, read: () => Promise<void>) => (server.tellChange = read),
}));
vi.mock('./staffNotificationsApi.ts', () => ({
  async readNotifications({ before, limit }: { before?: string; limit: number }) {
    if (!before) await server.line;
    const end = before ? Number(before) - 1 : server.newest;
    return Array.from({ length: Math.min(limit, end) }, (_, index) => ({ id: String(end - index) }));
  },
}));

test('an older page that arrives while a new notification is read stays', async () => {
  const { result, unmount } = callHook(() => useNotificationFeed(undefined));
  await act(async () => {});
  server.newest = 61;
  const { promise, resolve } = Promise.withResolvers<void>();
  server.line = promise;
  const heard = server.tellChange();
  await act(async () => result.current.loadMore());
  await act(async () => {
    resolve();
    await heard;
  });
  const ids = result.current.pages.flat().map(({ id }) => Number(id));
  expect(ids).toEqual(Array.from({ length: 51 }, (_, index) => 61 - index));
  unmount();
});
