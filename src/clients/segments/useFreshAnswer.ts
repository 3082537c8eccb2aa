import { useEffect, useState } from 'react';
import type { AnyVariables, TypedDocumentNode } from 'urql';
import { orFail } from '#src/core/graphql/answers.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';

/** A preview waits for the typing to pause. */
export const WHILE_TYPING = 300;

/**
 * An answer that no cache has kept: an editor must not start from old rules. Without variables nothing is asked.
 * `data` never belongs to an earlier question; `lastData` may.
 */
export function useFreshAnswer<Data, Variables extends AnyVariables>(
  query: TypedDocumentNode<Data, Variables>,
  variables: Variables | undefined,
  delay = 0,
) {
  const [attempt, setAttempt] = useState(0);
  const [answer, setAnswer] = useState<{ to: string; data?: Data }>();
  const question = JSON.stringify([variables, attempt]);

  useEffect(() => {
    if (!variables) return undefined;
    let isWanted = true;
    const ask = () =>
      orFail(queryAnew(query, variables)).then(
        (data) => isWanted && setAnswer({ to: question, data }),
        () => isWanted && setAnswer({ to: question }),
      );
    const timer = setTimeout(ask, answer ? delay : 0);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [query, question]);

  const current = answer?.to === question ? answer : undefined;
  return {
    data: current?.data,
    lastData: answer?.data,
    isLoading: Boolean(variables) && !current,
    hasFailed: current !== undefined && !current.data,
    retry: () => setAttempt(attempt + 1),
  };
}
