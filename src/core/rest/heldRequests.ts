import { currentEpoch, dropAfterReset, onDataReset } from '#src/core/store/dataEpoch.ts';
import { apiEventEmitter } from './apiEvents.ts';
import { fetchOnce, stopAskingAhead } from './askAhead.ts';

const LOCKED = 423;

let hold: { ended: Promise<void>; end: () => void } | undefined;

/** Whether the page is locked. */
export const isHolding = () => hold !== undefined;

const listeners = new Set<(isHeld: boolean) => void>();

/** Called when the lock begins and ends. Returns the unsubscribe function. */
export function onHoldChange(listener: (isHeld: boolean) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** While the screen is locked, a page sends no requests, and so has no failures to show afterwards. */
export function holdRequests() {
  if (hold) return;
  let end!: () => void;
  hold = { ended: new Promise((resolve) => (end = resolve)), end };
  for (const listener of listeners) listener(true);
}

export function releaseRequests() {
  if (!hold) return;
  hold.end();
  hold = undefined;
  for (const listener of listeners) listener(false);
}
onDataReset(releaseRequests);
onDataReset(stopAskingAhead);

/** A `fetch` that waits until the page is unlocked. One person's requests are never sent in the next person's name. */
export async function fetchUnlocked(url: string, init?: RequestInit): Promise<Response> {
  const startedIn = currentEpoch();
  for (;;) {
    if (hold) await dropAfterReset(hold.ended, startedIn);
    const response = await fetchOnce(url, init);
    if (response.status !== LOCKED || startedIn !== currentEpoch()) return response;
    // The service has done nothing, so even a write may be repeated.
    apiEventEmitter.emit('locked');
    if (!hold) return response;
  }
}
