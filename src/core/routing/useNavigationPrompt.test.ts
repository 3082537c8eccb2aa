// @vitest-environment jsdom
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { currentHistory } from './history.ts';
import { useNavigationPrompt } from './useNavigationPrompt.ts';

/**
 * Read from the window, so the tests check the address that the browser itself shows.
 */
const address = () => window.location.pathname + window.location.search;
const history = currentHistory();

// A held redirect is repeated with its pathname alone, which is why the second row expects "/next"
// without the tab.
test.each([
  ['an address', () => history.push('/next?tab=2'), '/next?tab=2'],
  ['a redirect, without its query', () => history.replace('/next?tab=2'), '/next'],
])('%s waits for the answer', (_, navigate, target) => {
  history.push('/form?id=1');
  const onConfirm = vi.fn();
  const { result, unmount } = callHook(() => useNavigationPrompt({ onConfirm }));

  act(navigate);
  expect([address(), result.current.show]).toEqual(['/form?id=1', true]);
  act(() => result.current.onCancel());
  expect([address(), result.current.show]).toEqual(['/form?id=1', false]);
  // Cancelling dropped the held navigation but left the blocker registered, so the same step is
  // held once more.
  act(navigate);
  act(() => result.current.onConfirm());
  expect([address(), result.current.show]).toEqual([target, false]);
  expect(onConfirm).toHaveBeenCalledOnce();
  unmount();
});

test('a dialog asks before the form below it, which holds on when somebody stays', () => {
  history.push('/form');
  const form = callHook(() => useNavigationPrompt());
  // This hook mounts after the form's, and the expectations below need the later blocker to be
  // asked first.
  const dialog = callHook(() => useNavigationPrompt());
  const shown = () => [form, dialog].map(({ result }) => result.current.show);

  act(() => history.push('/next'));
  expect(shown()).toEqual([false, true]);
  // Confirming releases the dialog's blocker and pushes again; that second push now meets the
  // form's blocker.
  act(() => dialog.result.current.onConfirm());
  expect(shown()).toEqual([true, false]);
  act(() => form.result.current.onCancel());
  // The dialog has given up its blocker, so this time only the form asks.
  act(() => history.push('/next'));
  expect([address(), ...shown()]).toEqual(['/form', true, false]);
  form.unmount();
  dialog.unmount();
});

test('the test sees the target, and a closing tab is only held by what has changed', () => {
  history.push('/form');
  // A plain variable is enough: `when` runs at each navigation and reads the value of that moment,
  // without a new render.
  let isDirty = false;
  const { result, unmount } = callHook(() =>
    useNavigationPrompt({ when: (path) => isDirty && !path.startsWith('/form') }),
  );
  // dispatchEvent returns false when a listener has prevented the event, so false means that the
  // tab is held.
  const closeTab = () => window.dispatchEvent(new Event('beforeunload', { cancelable: true }));

  expect(closeTab()).toBe(true);
  act(() => history.push('/next'));
  expect(address()).toBe('/next');

  isDirty = true;
  // A closing tab has no destination. The hook asks `when` about "/", which lies outside the form,
  // so the changes hold it.
  expect(closeTab()).toBe(false);
  act(() => history.push('/form/step'));
  expect(address()).toBe('/form/step');
  act(() => history.push('/next'));
  expect([address(), result.current.show]).toEqual(['/form/step', true]);
  unmount();
});

test('Back is undone while it is held, and goes straight once the form is saved', async () => {
  history.push('/list');
  history.push('/form');
  let isSaved = false;
  const { result, unmount } = callHook(() =>
    useNavigationPrompt({ when: (path) => !isSaved && path !== '/form' }),
  );
  // Collects the address at each popstate. The browser has already moved when a Back is noticed,
  // so holding it shows as a trip to "/list" and back to "/form".
  const shown: string[] = [];
  const note = () => void shown.push(address());
  window.addEventListener('popstate', note);

  history.back();
  await vi.waitFor(() => expect(result.current.show).toBe(true));
  // `splice(0)` also empties the list, so the check after the second Back sees only its own steps.
  expect(shown.splice(0)).toEqual(['/list', '/form']);
  act(() => result.current.onCancel());

  isSaved = true;
  history.back();
  await vi.waitFor(() => expect(history.location.pathname).toBe('/list'));
  // A single entry proves that the Back went straight through, with no detour over the form.
  expect(shown).toEqual(['/list']);

  // Letting a Back through doesn't release the blocker, so it holds again as soon as `when` says
  // so.
  isSaved = false;
  act(() => history.push('/next'));
  expect([address(), result.current.show]).toEqual(['/list', true]);
  window.removeEventListener('popstate', note);
  unmount();
});
