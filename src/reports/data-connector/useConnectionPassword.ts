import { useEffect, useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { writeReporting } from '#src/reports/shared/reportingClient.ts';
import type { PasswordReset } from './connectionRules.ts';
import { resetConnectionPassword } from './dataConnector.graphql.ts';

/** A connection's new password. Only this page knows it, and only until it closes. */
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
    // Removed from the history first: a reload or Back would reset the password again and lock out the new tool.
    redirectTo(pathname + search);
    void reset();
  }, [reset]);

  return { state, reset };
}
