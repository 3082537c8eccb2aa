import { useRef, useState } from 'react';
import { useIsMountedRef } from '#src/core/hooks/useIsMountedRef.ts';
import { isPromiseLike } from '#src/core/values/checks.ts';

const useDSMountedRef = useIsMountedRef;

type Status = 'ready' | 'pending' | 'success' | 'error';

interface AsyncActionOptions<Event> {
  onAction?: (event: Event) => unknown;
  isDisabled?: boolean;
}

/** Runs an action once at a time and returns its state. The action itself has to tell the person about a failure. */
export function useAsyncAction<Event>({ onAction, isDisabled = false }: AsyncActionOptions<Event>) {
  const [status, setStatus] = useState<Status>('ready');
  const isRunning = useRef(false);
  const isMounted = useDSMountedRef();

  const enter = (next: Status) => {
    isRunning.current = next === 'pending';
    if (isMounted.current) setStatus(next);
  };

  const run = async (event: Event) => {
    if (!onAction || isRunning.current) return;
    isRunning.current = true;
    try {
      const answer = onAction(event);
      // Synchronous actions are never pending: the next press may follow immediately.
      if (isPromiseLike(answer)) {
        enter('pending');
        await answer;
      }
      enter('success');
    } catch {
      enter('error');
    }
  };

  return {
    onAction: isDisabled ? undefined : run,
    isReady: status === 'ready',
    isPending: status === 'pending',
    isSuccess: status === 'success',
    isError: status === 'error',
  };
}
