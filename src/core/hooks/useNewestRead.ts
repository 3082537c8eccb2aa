import { useEffect, useRef, useState } from 'react';
import { useStableCallback } from './useStableCallback.ts';

/**
 * Reads when the view opens, when the question changes and on `reload`. Only the newest read's answer counts;
 * until it has come, `data` is the one before.
 */
export function useNewestRead<Question, Data>(
  question: Question,
  read: (question: Question) => Promise<Data>,
) {
  const key = JSON.stringify(question);
  const [outcome, setOutcome] = useState<{ key: string; data?: Data; error?: unknown }>();
  const newest = useRef(0);

  const reload = useStableCallback(async () => {
    const turn = ++newest.current;
    const ended = await read(question).then(
      (data) => ({ data }),
      (error: unknown) => ({ error }),
    );
    if (turn === newest.current) setOutcome({ key, ...ended });
  });
  useEffect(() => void reload(), [key, reload]);

  const isLoading = outcome?.key !== key;
  return {
    data: outcome?.data,
    error: isLoading ? undefined : outcome?.error,
    isLoading,
    reload,
    /** Like `reload`, but the failure leaves the screen at once. */
    retry: () => {
      setOutcome(undefined);
      return reload();
    },
  };
}
