/*
 * Checks `FileDownload` from the press of a button to the saved file, with a fake server and fake
 * time. Each test lists the statuses the server will report, presses, and moves the clock on to
 * the next poll. The running exports live outside the component and the tests share one export
 * type, so each test has to end with that type free again.
 */
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { resetData } from '#src/core/store/dataEpoch.ts';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { type ExportConfig, FileDownload } from './FileDownload.tsx';

// Polls are 2000 milliseconds apart; the fake clock passes that pause without real waiting.
beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/**
 * Every poll takes the next status from the list, and once it is empty the export stays in
 * progress. The button's text shows `isDownloading`.
 */
function show(statuses: string[]) {
  const config = {
    type: 'clients',
    start: vi.fn(async (format: string) => `${format}-1`),
    status: vi.fn(async () => ({ status: statuses.shift() ?? 'PROCESSING', url: '/file' })),
    complete: vi.fn(),
    error: vi.fn(),
  } satisfies ExportConfig<string>;
  const { container } = renderInTest(
    <FileDownload config={config}>
      {({ startDownload, isDownloading }) => (
        <button onClick={() => void startDownload('csv')}>{isDownloading ? 'busy' : 'ready'}</button>
      )}
    </FileDownload>,
  );
  const button = container.querySelector('button')!;
  // The async `act` also lets the promises started by the click move on before the test continues.
  return { config, button, press: () => act(async () => button.click()) };
}

const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));

test('a file is saved when the server has made it, once for two presses', async () => {
  const { config, button, press } = show(['PROCESSING', 'COMPLETED']);
  await press();
  // The type is already listed as running, so this press returns early and `start` keeps its
  // single call.
  await press();
  // The first poll came right after the press and the second is due at 2000, so halfway there the
  // button is still busy.
  await pass(1000);
  expect(button.textContent).toBe('busy');
  await pass(1000);
  expect(button.textContent).toBe('ready');
  expect(config.start.mock.calls).toEqual([['csv']]);
  expect(config.status).toHaveBeenLastCalledWith('csv-1');
  expect(config.complete.mock.calls).toEqual([[{ status: 'COMPLETED', url: '/file' }]]);
});

test('a failed one says so and can be tried again', async () => {
  const { config, button, press } = show(['FAILED']);
  await press();
  // No time needs to pass, because the very first poll reports the failure; this just lets the
  // remaining promises settle.
  await pass(0);
  expect(config.error).toHaveBeenCalledTimes(1);
  expect(button.textContent).toBe('ready');
});

test('nobody gets the file of the person before', async () => {
  const { config, button, press } = show(['PROCESSING', 'COMPLETED']);
  await press();
  await pass(1000);
  // The reset comes during the pause between the two polls.
  await act(async () => resetData());
  // Long enough for many polls. The next would have reported a finished file, so the empty call
  // lists below show that the old export was really dropped.
  await pass(60_000);
  expect(button.textContent).toBe('ready');
  expect([config.complete.mock.calls, config.error.mock.calls]).toEqual([[], []]);
});
