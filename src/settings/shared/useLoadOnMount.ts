import { useEffect, useEffectEvent, useState } from 'react';
import { toastService } from '#src/core/notices/toastService.ts';

/** Runs a page's reads when it opens, and again on `retry`. With `failureText`, a failure also shows as a toast. */
export function useLoadOnMount<Data>(load: () => Promise<Data>, failureText?: string) {
  const [outcome, setOutcome] = useState<{ data?: Data; error?: unknown }>();
  const start = useEffectEvent(() => load());
  const fail = useEffectEvent((error: unknown) => {
    if (failureText) toastService.addErrorToast(failureText);
    setOutcome({ error });
  });
  const loading = !outcome;

  useEffect(() => {
    if (!loading) return undefined;
    let isWanted = true;
    start().then(
      (data) => isWanted && setOutcome({ data }),
      (error: unknown) => isWanted && fail(error),
    );
    return () => {
      isWanted = false;
    };
  }, [loading]);

  return { loading, data: outcome?.data, error: outcome?.error, retry: () => setOutcome(undefined) };
}
