import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { GONE } from '#src/core/rest/refusalOf.ts';
import type { ApiModel } from './ApiModel.ts';
import type { Row } from './resourceRows.ts';
import { Session } from './Session.ts';
import type { StoreState } from './store.ts';

interface Answer {
  id: string;
  error?: unknown;
}

/**
 * Reads a record and follows it in the tables. `data` is there once this view's own read has answered, so that a
 * form never begins with an older copy; from then on it shows every change.
 */
export function useRecord<R extends Row>(
  model: ApiModel<R>,
  id: string,
  read: (id: string) => Promise<unknown>,
) {
  const row = useSelector((state: StoreState) => new Session(state.orm).get(model, id));
  const [answer, setAnswer] = useState<Answer>();
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    let isWanted = true;
    const settle = (error?: unknown) => isWanted && setAnswer({ id, error });
    read(id).then(() => settle(), settle);
    return () => {
      isWanted = false;
    };
  }, [id, attempt]);

  const retry = () => {
    setAnswer(undefined);
    setAttempt(attempt + 1);
  };
  if (answer?.id !== id) return { data: undefined, error: undefined, retry };
  if (answer.error || !row) return { data: undefined, error: answer.error ?? GONE, retry };
  return { data: row, error: undefined, retry };
}
