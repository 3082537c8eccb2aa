import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { liveCalendarSocket } from '#src/core/graphql/liveCalendarSocket.ts';
import { SOCKET_EVENT } from '#src/core/wire.ts';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import FollowStored from './FollowStored.tsx';

test('what a colleague saves comes at once, but under the cursor only once it has left', async () => {
  const listen = vi.spyOn(liveCalendarSocket, 'onMessage');
  const opened = { name: 'Fern & Fold', website: '' };
  const newest = { name: 'Fern', website: 'fern.example' };
  const history = { current: { before: opened, sent: [] } };
  const onFollow = vi.fn((before: typeof opened) => (history.current.before = before));
  const { container } = renderInTest(
    <>
      <input name="name" />
      <button type="button">Save</button>
      <FollowStored
        formId="business"
        stored={{ read: async () => newest, tables: ['providers'] }}
        history={history}
        readMine={() => history.current.before}
        onFollow={onFollow}
      />
    </>,
  );

  act(() => container.querySelector('input')!.focus());
  const [hear] = listen.mock.calls[0]!;
  hear({ topic: '', event: SOCKET_EVENT.CHANGED, payload: { table: 'providers' } });
  await vi.waitFor(() => expect(onFollow).toHaveBeenCalledOnce());
  expect(history.current.before).toEqual({ name: 'Fern & Fold', website: 'fern.example' });

  act(() => container.querySelector('button')!.focus());
  await vi.waitFor(() => expect(history.current.before).toEqual(newest));
});
