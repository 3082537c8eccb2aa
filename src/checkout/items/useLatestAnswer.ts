import { useEffect, useEffectEvent, useState } from 'react';

/**
 * Asks whenever `key` changes, after a pause in which it may change again. An answer counts only while its key is
 * the one asked for. Without a key nothing is asked.
 */
export function useLatestAnswer<Answer>(key: string | null, read: () => Promise<Answer>, pause = 0) {
  const [last, setLast] = useState<{ key: string; answer?: Answer; error?: unknown }>();
  const [attempt, setAttempt] = useState(0);
  const ask = useEffectEvent(read);

  useEffect(() => {
    if (key === null) return undefined;
    let isWanted = true;
    const send = () =>
      ask().then(
        (answer) => isWanted && setLast({ key, answer }),
        (error: unknown) => isWanted && setLast({ key, error }),
      );
    const timer = setTimeout(send, pause);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [key, attempt, pause]);

  function retry() {
    setLast(undefined);
    setAttempt(attempt + 1);
  }
  const current = last?.key === key ? last : undefined;
  return { answer: current?.answer, error: current?.error, retry };
}

/** How long typing must rest before the server is asked. */
export const TYPING_PAUSE = 150;
