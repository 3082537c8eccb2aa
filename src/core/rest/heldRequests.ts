import { currentEpoch, dropAfterReset, onDataReset } from '#src/core/store/dataEpoch.ts';
import { apiEventEmitter } from './apiEvents.ts';
import { fetchOnce, stopAskingAhead } from './askAhead.ts';

const LOCKED = 423;

let hold: { ended: Promise<void>; end: () => void } | undefined;

/** Whether the page is behind the lock. */
export const isHolding = () => hold !== undefined;

const listeners = new Set<(isHeld: boolean) => void>();

/** Hears when the lock begins and ends. Gives back the function that stops listening. */
export function onHoldChange(listener: (isHeld: boolean) => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Behind the lock screen a page asks for nothing, and so has no failure to show when it is opened again. */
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

/** A `fetch` that waits out the lock. What one person has asked for never goes out in the next one's name. */
export async function fetchUnlocked(url: string, init?: RequestInit): Promise<Response> {
  const startedIn = currentEpoch();
  for (;;) {
    if (hold) await dropAfterReset(hold.ended, startedIn);
    const response = await fetchOnce(url, init);
    if (response.status !== LOCKED || startedIn !== currentEpoch()) return response;
    // Nothing was done, so a write may go out again, too.
    apiEventEmitter.emit('locked');
    if (!hold) return response;
  }
}
