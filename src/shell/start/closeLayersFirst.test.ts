// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { currentHistory } from '#src/core/routing/history.ts';
import { addLayer } from '#src/design-system/overlay/layerStack.ts';
import { closeLayersFirst } from './closeLayersFirst.ts';

test('Back closes a menu on the first page and then leaves, but returns to that page from the next', async () => {
  // Before the application, which may stop the event.
  const pops = vi.fn();
  // Registered before `closeLayersFirst`, whose handler can stop the event for later listeners.
  window.addEventListener('popstate', pops);
  const history = currentHistory();
  closeLayersFirst();
  const first = history.location.pathname;
  // The spy still calls the real `back`. `goBack` uses `go(-1)`, so only the application's own
  // attempts to leave are counted.
  const leave = vi.spyOn(window.history, 'back');
  async function goBack() {
    window.history.go(-1);
    await vi.waitFor(() => expect(pops).toHaveBeenCalled());
    pops.mockClear();
  }

  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
  const panel = document.body.appendChild(document.createElement('div'));
  const onClose = vi.fn(() => remove());
  const remove = addLayer({ panel, zIndex: 1, waysBack: [], behaviour: () => ({ isModal: true, onClose }) });
  // Back leads from entry 0 to -1. The handler goes one step forward again, and only that second
  // event closes the layer.
  await goBack();
  await vi.waitFor(() => expect(onClose).toHaveBeenCalledOnce());
  pops.mockClear();
  expect(leave).not.toHaveBeenCalled();

  await goBack();
  expect(leave).toHaveBeenCalledOnce();

  // There was nothing to go back to, so the person is still here.
  history.push('/next');
  // The push from entry -1 made `/next` number 0, so Back stops at -1, the first page, and doesn't
  // go on out.
  await goBack();
  expect(history.location.pathname).toBe(first);
  expect(leave).toHaveBeenCalledOnce();
});
