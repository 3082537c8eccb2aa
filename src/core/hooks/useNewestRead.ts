import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { useStableCallback } from './useStableCallback.ts';

/**
 * Reads when the view opens, when the question changes and on `reload`; without a question, not at all. Only the
 * newest read's answer counts. `data` never belongs to an earlier question; `lastData` does until the new answer comes.
 * Both stay beside the `error` when only a later read of the same fails, unless the server refuses it.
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
    const isNewest = () => turn === newest.current;
    await read(question).then(
      (data) => isNewest() && setOutcome({ key, data }),
      (error: unknown) =>
        isNewest() &&
        setOutcome((shown) => {
          const stays = shown?.key === key && !refusalOf(error);
          return { key, error, data: stays ? shown.data : undefined };
        }),
    );
  });
  const ask = useEffectEvent(() => {
    const isOpening = ++newest.current === 1;
    if (isOpening || !typingPause) return void reload();
    const timer = setTimeout(reload, typingPause);
    return () => clearTimeout(timer);
  });
  useEffect(() => ask(), [key]);

  const current = outcome?.key === key ? outcome : undefined;
  return {
    data: current?.data,
    lastData: outcome?.data,
    error: current?.error,
    isLoading: question !== undefined && !current,
    reload,
    /** Like `reload`, but what is shown leaves the screen at once, the failure above all. */
    retry: () => {
      setOutcome(undefined);
      return reload();
    },
  };
}
