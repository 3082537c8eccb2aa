/*
 * Tests the promise loader and the poller on fake time, so that waits of seconds or minutes pass
 * at once. The loader tests begin with a load that rejects after 3000 ms, then replace it, unmount
 * it or let it fail.
 */
import { act } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { IntervalPoller } from './IntervalPoller.ts';
import { PromiseLoaderWithRetry } from './PromiseLoaderWithRetry.tsx';

// Fake timers and the console spy are global, so they would leak into the next test.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const failsLate = () => new Promise((_, reject) => setTimeout(() => reject(new Error('Too late')), 3000));
const answers = () => Promise.resolve();
/**
 * `act` applies the state updates that come from timers, and the async variant lets promises
 * settle between them.
 */
const wait = (time: number) => act(() => vi.advanceTimersByTimeAsync(time));

/**
 * Fake timers have to be installed before rendering, because the load sets its timer as soon as
 * the loader mounts.
 */
function start(showFailedPlaceholder?: boolean) {
  vi.useFakeTimers();
  const printed = vi.spyOn(console, 'error').mockImplementation(() => {});
  const loader = (load: () => Promise<unknown>) => (
    <PromiseLoaderWithRetry loadPromise={load} showFailedPlaceholder={showFailedPlaceholder}>
      Rooms
    </PromiseLoaderWithRetry>
  );
  return { printed, loader, ...renderInTest(loader(failsLate)) };
}

test('an older load that fails late leaves the content of the newer one', async () => {
  const { render, loader, container } = start();
  render(loader(answers));
  // The first load rejects during this wait, but the newer one has replaced it, so its failure is
  // ignored.
  await wait(3000);
  expect(container.textContent).toBe('Rooms');
});

test('leaving while a load is pending prints nothing', async () => {
  const { unmount, printed } = start();
  unmount();
  await wait(3000);
  expect(printed).not.toHaveBeenCalled();
});

test('without the placeholder a failed load shows the children', async () => {
  const { container, printed } = start(false);
  expect(container.querySelectorAll('[role=progressbar]')).toHaveLength(1);
  await wait(3000);
  expect(container.textContent).toBe('Rooms');
  expect(printed).toHaveBeenCalledOnce();
});

test('the poller keeps its rhythm through failures and new callbacks, and ends with its view', async () => {
  vi.useFakeTimers();
  const task = vi.fn<() => Promise<void>>().mockRejectedValue(new Error('Offline'));
  const { render, unmount } = renderInTest(<IntervalPoller callback={task} />);
  // The new function restarts the poller's effect, but the time of the last run is kept in a ref,
  // so the task doesn't run again at once.
  render(<IntervalPoller callback={() => task()} />);
  // The period is 1,500,000 ms less up to a fifth, so at least 1,200,000 ms: nothing is due yet.
  await wait(1_199_000);
  expect(task).toHaveBeenCalledTimes(1);
  // After 1,505,000 ms even the longest period has ended and a check has noticed it. A third run
  // can't come before 2,400,000 ms.
  await wait(306_000);
  expect(task).toHaveBeenCalledTimes(2);
  unmount();
  await wait(3_000_000);
  expect(task).toHaveBeenCalledTimes(2);
});
