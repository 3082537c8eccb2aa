import { useRef, useState } from 'react';
import { useDSMountedRef } from './useDSMountedRef.ts';

type Status = 'ready' | 'pending' | 'success' | 'error';

interface AsyncActionOptions<Event> {
  onAction?: (event: Event) => unknown;
  isDisabled?: boolean;
}

/** Runs an action once at a time and tells how it stands. Telling the person about a failure is the action's own task. */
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
    enter('pending');
    try {
      await onAction(event);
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
