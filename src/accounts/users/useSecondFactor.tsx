/*
 * Repeats a sign-in with a second factor when the first attempt is refused for lack of one. The
 * run token from that refusal goes into state, which produces the dialog, and the dialog's
 * callbacks settle the promise that `withSecondFactor` is waiting for. The caller must therefore
 * render `secondFactorDialog`, or the sign-in would wait forever.
 */
import { useState } from 'react';
import { firstErrorCode, firstErrorOf } from '#src/accounts/auth-flow/authErrors.ts';
import { __ } from '#src/accounts/texts.ts';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { LoadableTwoFactorAuth } from '#src/accounts/two-factor/LoadableTwoFactorAuth.ts';

interface Run {
  runToken: string;
  runId?: string;
}

function demandedRun(error: unknown): Run | undefined {
  const { code, meta } = firstErrorOf(error) ?? {};
  // The key is accepted in two spellings.
  const demand = (meta?.['2FaRequired'] ?? meta?.['2faRequired']) as Record<string, string> | undefined;
  // Both the error code and a token are needed. Otherwise the result is undefined and the caller
  // gets the original error.
  if (code !== SIGN_IN_ERRORS.TWO_FACTOR_REQUIRED || !demand?.twoFactorRunToken) return undefined;
  return { runToken: demand.twoFactorRunToken, runId: demand.twoFactorRunId };
}

/** Sends a sign-in and, if the account needs a second factor, sends it again afterwards. */
export function useSecondFactor() {
  // `answer` is the resolver of the waiting promise, kept here so that the dialog can call it.
  const [question, setQuestion] = useState<{ token: string; answer: (hasPassed: boolean) => void }>();

  /** Returns undefined if the person cancelled or the run had ended. */
  async function withSecondFactor<Answer>(send: (run?: Run) => Promise<Answer>): Promise<Answer | undefined> {
    let run: Run | undefined;
    try {
      return await send();
    } catch (error) {
      run = demandedRun(error);
      if (!run) throw error;
    }

    const token = run.runToken;
    const hasPassed = await new Promise<boolean>((answer) => setQuestion({ token, answer }));
    // Closes the dialog before the second sending, whatever the answer was.
    setQuestion(undefined);
    if (!hasPassed) return undefined;
    // Only an expired token is handled here. Other errors, such as a wrong sign-in code, reach the
    // caller.
    return send(run).catch((error: unknown) => {
      if (firstErrorCode(error) !== SIGN_IN_ERRORS.TWO_FACTOR_TOKEN_INVALID) throw error;
      toastService.addErrorToast(__('Two-factor authentication token expired. Please try again.'));
      return undefined;
    });
  }

  // Closing the dialog and failing to load it both count as cancelling, so the promise is settled
  // either way.
  const giveUp = () => question?.answer(false);
  const secondFactorDialog = question && (
    <AsideBoundary onFailure={giveUp}>
      <LoadableTwoFactorAuth
        token={question.token}
        onSuccess={() => question.answer(true)}
        onClose={giveUp}
      />
    </AsideBoundary>
  );
  return { withSecondFactor, secondFactorDialog };
}
