/*
 * Requests another code for the flow in the auth state, and turns an answer into the fields of
 * that state. The hook only returns the answer; the caller has to store it through `otpStateOf`.
 */
import { type AuthState, useAuthContext } from '#src/accounts/auth-flow/AuthContext.tsx';
import { resendOtp } from '#src/accounts/auth-flow/authFlow.graphql.ts';
import { BEFORE_SESSION } from '#src/accounts/auth-flow/beforeSession.ts';
import { inSeconds } from '#src/accounts/two-factor/countdown.ts';
import type { CodeChannel } from '#src/accounts/wire.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { toastService } from '#src/core/notices/toastService.ts';

/** The details that the step for the code needs about a requested code. */
export const otpStateOf = (otp: {
  flowId: string;
  channel: CodeChannel;
  resendInSeconds: number;
}): AuthState => ({
  otpFlowId: otp.flowId,
  otpChannel: otp.channel,
  otpResendAt: inSeconds(otp.resendInSeconds),
});

/**
 * Shows the toast before throwing, so callers need no message of their own. The `never` type also
 * lets the compiler treat `flowId` as present after the check below.
 */
function fail(error: Error): never {
  toastService.addErrorToast();
  throw error;
}

export function useResendOtp() {
  const { otpFlowId: flowId } = useAuthContext().authState;
  return useStableCallback(async (channel: string) => {
    if (!flowId) fail(new Error('FLOW_NOT_FOUND'));
    // Accepts either case: "sms" is sent as "SMS".
    const input = { flowId, channel: channel.toUpperCase() as CodeChannel };
    const { data, error } = await mainGraphqlClient.mutation(resendOtp, { input }, BEFORE_SESSION);
    if (error) fail(error);
    // An answer without a payload counts as a failure, even if it carries no error.
    return data?.resendOtp ?? fail(new Error('No payload returned'));
  });
}
