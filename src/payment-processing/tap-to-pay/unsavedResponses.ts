// A charged card whose answer hasn't reached the payment service. It outlives a reload, and is sent until it arrives.
import * as v from 'valibot';
import { createStore } from 'zustand/vanilla';
import { sleep } from '#src/core/browser/timers.ts';
import { safeLocalStorage, STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';
import { reportTapToPayError } from './reportTapToPayError.ts';
import { saveTapToPayTerminalResponse } from './saveTapToPayTerminalResponse.ts';
import { parseTerminalPaymentResponse } from './terminalResponse.ts';

const KEY = STORAGE_KEYS.tapToPayUnsavedResponses;
const SHAPE = v.array(
  v.object({ paymentId: v.string(), orderId: v.string(), providerId: v.string(), response: v.unknown() }),
);
type UnsavedResponse = v.InferOutput<typeof SHAPE>[number];

/** Between two tries, in milliseconds. After the last one the person is asked. */
const PAUSES = [1000, 2000, 4000, 8000];
/** Then it goes on by itself, because the person may have left the payment for good. */
const LONG_PAUSE = 60_000;

const read = (): readonly UnsavedResponse[] => readStoredJson(KEY, SHAPE) ?? [];

export const unsavedResponses = createStore<{
  responses: readonly UnsavedResponse[];
  /** The payments whose answers are being sent. */
  sending: readonly string[];
  /** Those whose answers have arrived since the page was opened. */
  saved: readonly string[];
}>(() => ({ responses: read(), sending: [], saved: [] }));

// Another window may have kept or saved one since.
function change(update: (kept: readonly UnsavedResponse[]) => readonly UnsavedResponse[]) {
  const responses = update(read());
  if (responses.length) safeLocalStorage.set(KEY, JSON.stringify(responses));
  else safeLocalStorage.remove(KEY);
  unsavedResponses.setState({ responses });
}

const without = (paymentId: string) => (kept: readonly UnsavedResponse[]) =>
  kept.filter((one) => one.paymentId !== paymentId);

export function keepResponse(response: UnsavedResponse) {
  change((kept) => [...without(response.paymentId)(kept), response]);
}

async function send({ paymentId, providerId, response }: UnsavedResponse) {
  for (const pause of [...PAUSES, undefined]) {
    try {
      await saveTapToPayTerminalResponse(response, paymentId, providerId);
      unsavedResponses.setState(({ saved }) => ({ saved: [...saved, paymentId] }));
      return change(without(paymentId));
    } catch (error) {
      if (pause === undefined) {
        const { result, errorCondition } = parseTerminalPaymentResponse(response) ?? {};
        return reportTapToPayError(error, 'Failed to save the answer of a card', { result, errorCondition });
      }
      await sleep(pause);
    }
  }
}

let nextTry: ReturnType<typeof setTimeout> | undefined;

/** Never sends the same answer twice at the same time. Never rejects. */
export async function sendUnsavedResponses() {
  const { sending } = unsavedResponses.getState();
  const waiting = read().filter(({ paymentId }) => !sending.includes(paymentId));
  const ids = waiting.map(({ paymentId }) => paymentId);
  unsavedResponses.setState({ sending: [...sending, ...ids] });
  await Promise.all(waiting.map(send));
  unsavedResponses.setState((state) => ({ sending: state.sending.filter((id) => !ids.includes(id)) }));
  // However often somebody has pressed "Try again", only one timer runs.
  clearTimeout(nextTry);
  if (read().length) nextTry = setTimeout(sendUnsavedResponses, LONG_PAUSE);
}

window.addEventListener('online', () => void sendUnsavedResponses());
