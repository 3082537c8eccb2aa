import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { askFor, useOpenRead, useRepeat } from '#src/core/rest/openReads.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { useStableCallback } from './useStableCallback.ts';

/**
 * Reads when the view opens, when the question changes and on `reload`; without a question, not at all. Only the newest
 * read counts. `data` never belongs to an earlier question; `lastData` does until the new answer arrives. If only a
 * later read of the same question fails, both stay beside the `error`, unless the server refuses access.
 *
 * Reads again when somebody changes what is shown, and after a lost connection.
 */
export function useNewestRead<Question, Data>(
  question: Question | undefined,
  read: (question: Question) => Promise<Data>,
  /** How long a changed question must stay the same before it is sent. */
  typingPause = 0,
) {
  const key = JSON.stringify(question);
  const [outcome, setOutcome] = useState<{ key: string; data?: Data; error?: unknown }>();
  const newest = useRef(0);

  const open = useOpenRead();
  const load = useStableCallback(async (isSame?: (one: unknown, other: unknown) => boolean) => {
    if (question === undefined) return;
    const turn = ++newest.current;
    const isNewest = () => turn === newest.current;
    await askFor(open, () => read(question)).then(
      (data) =>
        isNewest() &&
        setOutcome((shown) =>
          isSame && shown?.key === key && !shown.error && isSame(shown.data, data) ? shown : { key, data },
        ),
      (error: unknown) =>
        isNewest() &&
        setOutcome((shown) => {
          const stays = shown?.key === key && !refusalOf(error);
          return { key, error, data: stays ? shown.data : undefined };
        }),
    );
  });
  useRepeat(open, load);
  const reload = useCallback(() => load(), [load]);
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
    /** Like `reload`, but clears the screen first, above all the failure. */
    retry: () => {
      setOutcome(undefined);
      return reload();
    },
  };
}
