import { useEffect } from 'react';
import { rateLimit } from '#src/core/browser/rateLimit.ts';

export const ACTIVITY_EVENTS = ['mousemove', 'mousedown', 'keydown', 'wheel', 'touchstart', 'scroll'];
/** Ignores small movements: people who walk away from the counter may touch the mouse. */
export const AFTER_CHECKOUT_EVENTS = ['mousedown', 'keydown', 'touchstart'];

const interval = 1000;
const EARLY = { capture: true, passive: true };

/** Returns the function that stops it. */
export function listenForActivity(events: readonly string[], handler: ReturnType<typeof rateLimit<[]>>) {
  for (const name of events) document.addEventListener(name, handler, EARLY);
  return () => {
    handler.abort();
    for (const name of events) document.removeEventListener(name, handler, EARLY);
  };
}

/** Calls back once none of the events has occurred for `delay` ms. */
export function useInactivityTimer(
  enabled: boolean,
  callback: () => void,
  events: readonly string[],
  delay: number,
) {
  useEffect(() => {
    if (!enabled) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const restart = rateLimit<[]>(
      () => {
        clearTimeout(timer);
        timer = setTimeout(callback, delay);
      },
      { interval, eager: true },
    );
    restart();
    const stop = listenForActivity(events, restart);
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, [enabled, callback, events, delay]);
}

export function useActivityListener(enabled: boolean, onActivity: () => void, events: readonly string[]) {
  useEffect(() => {
    if (!enabled) return undefined;
    return listenForActivity(events, rateLimit<[]>(onActivity, { interval, eager: true, debounce: true }));
  }, [enabled, onActivity, events]);
}
