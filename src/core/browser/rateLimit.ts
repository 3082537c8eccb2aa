export interface RateLimitOptions {
  /** Milliseconds. */
  interval: number;
  /** Wait until no call has come for `interval`, then run once with the latest arguments. */
  debounce?: boolean;
  /** Run the first call of a burst at once. */
  eager?: boolean;
}

export type RateLimited<Args extends unknown[]> = ((...args: Args) => void) & {
  /** Drops a run that is still waiting. */
  abort: () => void;
  /** Runs a pending call immediately. */
  flush: () => void;
};

export function rateLimit<Args extends unknown[]>(
  run: (...args: Args) => unknown,
  { interval, debounce = false, eager = false }: RateLimitOptions,
): RateLimited<Args> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let waiting: Args | undefined;

  function rest() {
    timer = setTimeout(() => {
      timer = undefined;
      if (!waiting) return;
      const args = waiting;
      waiting = undefined;
      // Without this pause, a call right after the delayed run would come too early.
      if (!debounce) rest();
      run(...args);
    }, interval);
  }

  function limited(...args: Args) {
    const isFirst = timer === undefined;
    if (isFirst && eager) {
      rest();
      run(...args);
      return;
    }
    waiting = args;
    if (debounce) clearTimeout(timer);
    if (isFirst || debounce) rest();
  }

  function abort() {
    clearTimeout(timer);
    timer = undefined;
    waiting = undefined;
  }

  function flush() {
    const args = waiting;
    if (!args) return;
    abort();
    run(...args);
  }

  return Object.assign(limited, { abort, flush });
}
