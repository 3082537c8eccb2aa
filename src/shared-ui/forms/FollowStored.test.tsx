/*
 * Checks how changes saved elsewhere reach an open form. Both tests take the listener from the
 * spied `onMessage`, call it with a change to a table that the form follows, and look at what
 * comes of the read after it. The first drives `FollowStored` alone with a history made by hand,
 * the second a whole `FormBinding` up to its submit.
 */
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { liveCalendarSocket } from '#src/core/graphql/liveCalendarSocket.ts';
import { SOCKET_EVENT } from '#src/core/wire.ts';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import FollowStored from './FollowStored.tsx';
import { FormBinding } from './FormBinding.tsx';

test('what a colleague saves comes at once, but under the cursor only once it has left', async () => {
  const listen = vi.spyOn(liveCalendarSocket, 'onMessage');
  const opened = { name: 'Fern & Fold', website: '' };
  const newest = { name: 'Fern', website: 'fern.example' };
  const history = { current: { before: opened, sent: [] } };
  // `readMine` returns this same value, so the person has no changes of their own in this test.
  const onFollow = vi.fn((before: typeof opened) => (history.current.before = before));
  const { container } = renderInTest(
    <>
      <input name="name" />
      <button type="button">Save</button>
      <FollowStored
        formId="business"
        stored={{ read: async () => newest, tables: ['businesses'] }}
        history={history}
        readMine={() => history.current.before}
        onFollow={onFollow}
      />
    </>,
  );

  act(() => container.querySelector('input')!.focus());
  const [hear] = listen.mock.calls[0]!;
  hear({ topic: '', event: SOCKET_EVENT.CHANGED, payload: { table: 'businesses' } });
  await vi.waitFor(() => expect(onFollow).toHaveBeenCalledOnce());
  // `website` has followed, while `name` keeps its old text because its input has focus.
  expect(history.current.before).toEqual({ name: 'Fern & Fold', website: 'fern.example' });

  // Focusing the button fires `focusin`, which makes the component catch up on the field it held
  // back.
  act(() => container.querySelector('button')!.focus());
  await vi.waitFor(() => expect(history.current.before).toEqual(newest));
});

test('a box pressed the moment a colleague has cleared another one leaves that one cleared', async () => {
  const listen = vi.spyOn(liveCalendarSocket, 'onMessage');
  // Left open, so that the test decides when the answer arrives.
  const newest = Promise.withResolvers<{ rooms: string[] }>();
  const read = vi.fn(() => newest.promise);
  const send = vi.fn();
  const Fields = FormBinding.of<{ rooms: string[] }>();
  const { container } = renderInTest(
    <FormBinding
      initialValues={{ rooms: ['blue', 'green', 'red'] }}
      stored={{ read, tables: ['resources'] }}
      onSubmit={send}
    >
      <FormBinding.Form>
        <Fields.CheckboxMultipleField
          name="rooms"
          label="Rooms"
          options={['blue', 'green', 'red'].map((value) => ({ value, label: value }))}
        />
      </FormBinding.Form>
    </FormBinding>,
  );
  await vi.waitFor(() => expect(listen).toHaveBeenCalled());
  // Here, React must draw when it would in a browser.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  listen.mock.calls[0]![0]({ topic: '', event: SOCKET_EVENT.CHANGED, payload: { table: 'resources' } });
  await vi.waitFor(() => expect(read).toHaveBeenCalled());

  newest.resolve({ rooms: ['green', 'red'] });
  // Only microtasks run here. An update that React had left for a later task wouldn't be drawn
  // before the click.
  for (let step = 0; step < 20; step += 1) await Promise.resolve();
  const [, green] = container.querySelectorAll('input');
  green!.click();
  container.querySelector('form')!.requestSubmit();
  await vi.waitFor(() => expect(send).toHaveBeenCalled());
  // The colleague cleared blue and the click cleared green. A list taken from boxes not yet
  // redrawn would still contain blue.
  expect(send.mock.calls[0]![0]).toEqual({ rooms: ['red'] });
});
