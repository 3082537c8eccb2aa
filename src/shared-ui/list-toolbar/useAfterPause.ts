import { useEffect, useState } from 'react';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';

export const SEARCH_PAUSE = 300;

/** Runs the callback after a pause in the calls. A pending call is dropped when the component unmounts. */
export function useAfterPause<Args extends unknown[]>(
  callback: (...args: Args) => unknown,
  interval: number,
) {
  const run = useStableCallback(callback);
  const [delayed] = useState(() => rateLimit(run, { interval, debounce: true }));
  useEffect(() => delayed.abort, [delayed]);
  return delayed;
}
