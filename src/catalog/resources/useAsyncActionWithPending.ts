import { useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';

/** Returns the action, whose result and errors are unchanged, and whether it is running. */
export function useAsyncActionWithPending<Args extends unknown[], Result>(
  action: (...args: Args) => Promise<Result>,
) {
  const [running, setRunning] = useState(0);
  const run = useStableCallback((...args: Args) => {
    setRunning((count) => count + 1);
    return action(...args).finally(() => setRunning((count) => count - 1));
  });
  return [run, running > 0] as const;
}
