import { useEffect, useRef, useState } from 'react';
import { useStableCallback } from './useStableCallback.ts';

/**
 * Reads when the view opens, when the question changes and on `reload`; without a question, not at all. Only the
 * newest read's answer counts. `data` never belongs to an earlier question; `lastData` does until the new answer comes.
 */
export function useNewestRead<Question, Data>(
  question: Question | undefined,
  read: (question: Question) => Promise<Data>,
  /** For how long a changed question must rest before it is asked. */
  typingPause = 0,
) {
  const key = JSON.stringify(question);
  const [outcome, setOutcome] = useState<{ key: string; data?: Data; error?: unknown }>();
  const newest = useRef(0);

  const reload = useStableCallback(async () => {
    if (question === undefined) return;
    const turn = ++newest.current;
    const ended = await read(question).then(
      (data) => ({ data }),
      (error: unknown) => ({ error }),
    );
    if (turn === newest.current) setOutcome({ key, ...ended });
  });
  useEffect(() => {
    const isOpening = ++newest.current === 1;
    if (isOpening || !typingPause) return void reload();
    const timer = setTimeout(reload, typingPause);
    return () => clearTimeout(timer);
  }, [key, reload]);

  const current = outcome?.key === key ? outcome : undefined;
  return {
    data: current?.data,
    lastData: outcome?.data,
    error: current?.error,
    isLoading: question !== undefined && !current,
    reload,
    /** Like `reload`, but the failure leaves the screen at once. */
    retry: () => {
      setOutcome(undefined);
      return reload();
    },
  };
}
