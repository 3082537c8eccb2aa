import { useEffect, useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { writeReporting } from '#src/reports/shared/reportingClient.ts';
import type { PasswordReset } from './connectionRules.ts';
import { resetConnectionPassword } from './dataConnector.graphql.ts';

/** A connection's new password. It is known here alone, and only until the page closes. */
export function useConnectionPassword(id: string) {
  const [state, setState] = useState<PasswordReset>({ fetching: false });
  const reset = useStableCallback(async () => {
    setState({ fetching: true });
    await writeReporting(resetConnectionPassword, { input: { id } }).then(
      (answer) => setState({ fetching: false, data: answer.resetConnectionPassword }),
      (error: unknown) => setState({ fetching: false, error }),
    );
  });

  useEffect(() => {
    const { pathname, search, state: given } = currentHistory().location;
    if (!(given as { resetPassword?: boolean } | null)?.resetPassword) return;
    // Out of the history first: with a reload or Back it would cut off the tool that has just been connected.
    redirectTo(pathname + search);
    void reset();
  }, [reset]);

  return { state, reset };
}
