/*
 * Shows its children only while somebody is signed in, and otherwise follows the session's status:
 * to the sign-in page, to an error with a retry, or to a spinner.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { ErrorPlaceholder } from '#src/shared-ui/loading/ErrorPlaceholder.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { LeaveForSignIn } from './LeaveForSignIn.tsx';
import { startSession, useSessionStatus } from './session.ts';

/**
 * Retrying sets the status to "loading" at once, which replaces this placeholder with the spinner.
 */
export const SessionFailed = () => (
  <ErrorPlaceholder noBackground headerAs="h1" btnText={__('Retry')} btnAction={startSession} />
);

/** For a page outside the application's frame that needs an account, but no workspace. */
export function SignedInOnly({ children }: { children: ReactNode }) {
  const status = useSessionStatus();
  if (status === 'signed-in') return children;
  if (status === 'signed-out') return <LeaveForSignIn />;
  return status === 'failed' ? <SessionFailed /> : <PageSpinner />;
}
