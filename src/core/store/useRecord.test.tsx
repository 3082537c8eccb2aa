/*
 * Renders a small view around `useRecord`, with the real store and a mocked `read`, and checks the
 * text it shows. `receive` puts a record into the tables the way an answer would, and `show`
 * renders the view for an id. The tests settle `read` by hand, to fix the order in which records
 * and answers arrive. Changes to a mounted view run inside `act`, so that React has rendered them
 * before the text is compared.
 */
import { act } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { Provider as StoreProvider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Alert } from '#src/core/entities/Alert.ts';
import { resetData } from './dataEpoch.ts';
import { jsonApiOrmUpdate } from './ormReducer.ts';
import { store } from './store.ts';
import { useRecord } from './useRecord.ts';

const receive = (title: string, id = '1') =>
  store.dispatch(jsonApiOrmUpdate({ data: { type: 'alerts', id, attributes: { title } } }));

let root: Root;
let container: HTMLElement;
const read = vi.fn<(id: string) => Promise<unknown>>();

function View({ id }: { id: string }) {
  const { data, error, retry } = useRecord(Alert, id, read);
  if (data) return data.title;
  return <button onClick={retry}>{error ? 'failed' : 'loading'}</button>;
}

const show = (id: string) =>
  act(async () =>
    root.render(
      <StoreProvider store={store}>
        <View id={id} />
      </StoreProvider>,
    ),
  );

beforeEach(() => {
  // React warns about `act` unless the environment sets this flag.
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  // The tests share one store, so each must begin without the records of the one before.
  resetData();
  container = document.createElement('div');
  root = createRoot(container);
});
afterEach(() => act(async () => root.unmount()));

test('shows a record once its own read has answered, and then every change', async () => {
  let answer = () => {};
  read.mockReturnValue(new Promise<void>((resolve) => (answer = resolve)));
  receive('old');
  await show('1');
  expect(container.textContent).toBe('loading');
  await act(async () => {
    receive('new');
    answer();
  });
  expect(container.textContent).toBe('new');
  await act(async () => void receive('newer'));
  expect(container.textContent).toBe('newer');
});

test('a failure, and a record that is gone, can be tried again', async () => {
  read.mockRejectedValueOnce(new Error('broken')).mockResolvedValueOnce(undefined);
  await show('1');
  expect(container.textContent).toBe('failed');
  // This read succeeds but brings no record, so `useRecord` reports GONE and the button stays.
  await act(async () => container.querySelector('button')?.click());
  expect(container.textContent).toBe('failed');
  read.mockImplementationOnce(async (id) => receive('here', id));
  await act(async () => container.querySelector('button')?.click());
  expect(container.textContent).toBe('here');
});

test('an answer for the record before does not count', async () => {
  let answerFirst = () => {};
  read.mockReturnValueOnce(new Promise<void>((resolve) => (answerFirst = resolve)));
  // This read never settles: if the first answer counted, the view would show "second" instead of
  // "loading".
  read.mockReturnValueOnce(new Promise(() => {}));
  receive('first', '1');
  receive('second', '2');
  await show('1');
  await show('2');
  await act(async () => answerFirst());
  expect(container.textContent).toBe('loading');
});
