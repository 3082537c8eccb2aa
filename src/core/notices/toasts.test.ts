// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest';
import { settings } from '#src/core/startup/settings.ts';
import { resetData } from '#src/core/store/dataEpoch.ts';
import { withOutcome } from './reportAndToastError.ts';
import { asAttempt, queueToast, toastQueue, toastService } from './toastService.ts';

/**
 * Writes each toast as "kind: content" in queue order, so that one comparison covers the kind, the
 * words and the order.
 */
const said = () => toastQueue.getState().toasts.map(({ kind, content }) => `${kind}: ${String(content)}`);

// The queue belongs to the module and outlives a test, so it is emptied here. `console.error` is
// silenced because `reportAndToastError` logs what it handles.
beforeEach(() => {
  toastQueue.setState({ toasts: [] });
  vi.spyOn(console, 'error').mockImplementation(() => {});
});

test('the same words take the place of the first ones', () => {
  toastService.addErrorToast();
  toastService.addSuccessToast('Saved');
  // An empty text falls back to the default words, so kind and content equal those of the first
  // toast. That one is removed and the new one goes to the end, behind "Saved".
  toastService.addErrorToast('');
  expect(said()).toEqual(['success: Saved', 'error: Oops, something went wrong']);
});

test('a new attempt takes away what was said of the last one, and nothing else', async () => {
  const refuse = (request: string, failure: string) =>
    asAttempt(request, () => Promise.reject(new Error(failure))).catch(({ message }: Error) =>
      toastService.addErrorToast(message),
    );
  await refuse('PATCH /visits/1', 'The visit couldn’t be moved.');
  // Lets the timer set by `noteFailure` run, so that the first request is forgotten before the
  // second one fails.
  await new Promise((resolve) => setTimeout(resolve));
  await refuse('DELETE /notes/2', 'The note couldn’t be deleted.');
  // `noteAttempt` removes the error tagged with this request before anything is sent. The other
  // error carries the DELETE request and stays.
  await asAttempt('PATCH /visits/1', async () => {});
  expect(said()).toEqual(['error: The note couldn’t be deleted.']);
});

test('a reset takes away what would stay', () => {
  queueToast({ content: 'Try again?', persistent: true });
  toastService.addToast('Bye');
  resetData();
  expect(said()).toEqual(['neutral: Bye']);
});

test('a write ends with one toast, and its failure reaches monitoring and the caller', async () => {
  Object.assign(settings, { MONITORING_URL: '/monitoring' });
  const sendBeacon = vi.fn(() => true);
  vi.stubGlobal('navigator', { sendBeacon });
  const texts = { done: 'Delay saved.', failed: 'Failed to save the delay.' };

  expect(await withOutcome(Promise.resolve(5), texts)).toBe(5);
  // A truthy `status` marks the error as an answer from a service: it gets a toast but no report.
  const refusal = Object.assign(new Error('refused'), { status: 422 });
  await expect(withOutcome(Promise.reject(refusal), texts)).rejects.toBe(refusal);
  expect(sendBeacon).not.toHaveBeenCalled();
  // The same `failed` text first takes back the toast of the refusal, so one error remains at the
  // end. Without a `status`, this error is also reported, which is the single beacon counted
  // below.
  await expect(withOutcome(Promise.reject(new Error('broken')), texts)).rejects.toThrow('broken');
  // A form shows the failure at its field.
  await expect(withOutcome(Promise.reject(new Error('broken')), { done: 'Saved' })).rejects.toThrow('broken');
  expect(sendBeacon).toHaveBeenCalledOnce();
  expect(said()).toEqual(['success: Delay saved.', 'error: Failed to save the delay.']);
});
