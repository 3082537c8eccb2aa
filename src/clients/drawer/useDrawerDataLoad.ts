import { useEffect, useEffectEvent, useState } from 'react';
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { askFor, useOpenRead, useRepeat } from '#src/core/rest/openReads.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { noop } from '#src/core/values/checks.ts';

/** The signal is aborted when the answer is no longer needed. */
type Loader = (signal: AbortSignal) => PromiseLike<unknown>;

const STAYS = new AbortController().signal;

/** Runs a tab's reads when it opens and when a dependency changes. Only the main ones are waited for. */
export function useDrawerDataLoad(
  loaders: readonly Loader[],
  dependencies: readonly unknown[],
  secondaryLoaders: readonly Loader[] = [],
  /** Used for the main requests; failures of the others are always reported. */
  reportFailure: (error: unknown) => void = reportCustomersError,
  /** Reads again when somebody changes what is shown, without a sign of waiting. */
  readAgain?: () => unknown,
) {
  const [attempt, setAttempt] = useState(0);
  const run = JSON.stringify([attempt, dependencies]);
  const [outcome, setOutcome] = useState<{ run: string; error?: unknown }>();

  const open = useOpenRead();
  const readQuietly = () =>
    askFor(open, () => Promise.all(loaders.map((loader) => loader(STAYS)))).catch(noop);
  useRepeat(open, readAgain ?? readQuietly);
  const load = useEffectEvent((signal: AbortSignal) => {
    const counts = (error: unknown) => !signal.aborted && refusalOf(error) !== 'gone';
    const settle = (error?: unknown) => !signal.aborted && setOutcome({ run, error });
    for (const loader of secondaryLoaders)
      loader(signal).then(undefined, (error: unknown) => counts(error) && reportCustomersError(error));
    askFor(open, () => Promise.all(loaders.map((loader) => loader(signal)))).then(
      () => settle(),
      (error: unknown) => {
        if (counts(error)) reportFailure(error);
        settle(error);
      },
    );
  });
  useEffect(() => {
    const wish = new AbortController();
    load(wish.signal);
    return () => wish.abort();
  }, [run]);

  const loading = outcome?.run !== run;
  return { loading, error: loading ? undefined : outcome.error, retry: () => setAttempt(attempt + 1) };
}
