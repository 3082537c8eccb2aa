import { useSelector } from 'react-redux';
import { userAccountActions } from '#src/accounts/access/userAccountActions.ts';
import { readQueryParameter } from '#src/accounts/auth-flow/address.ts';
import { usersApi } from '#src/accounts/auth-flow/usersApi.ts';
import {
  INVITED_MEMBER_PATH,
  useAcceptInvitationFlowFlag,
} from '#src/accounts/invitation/useAcceptInvitationFlowFlag.ts';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';

/** Returns the function that continues to the person's first page. */
export function useLeaveMobileVerification() {
  const { isFromAcceptInvitation } = useAcceptInvitationFlowFlag();
  const workspaces = useSelector(userAccountSelectors.getUserAccountAccessibleWorkspaces);
  return () => {
    const home = workspaces?.length ? '/' : USER_PATHS.ACCOUNT_TYPE;
    redirectTo(
      isFromAcceptInvitation
        ? INVITED_MEMBER_PATH
        : getSafeRedirectPath(readQueryParameter('redirectTo'), home),
    );
  };
}

export function useSkipMobileVerification() {
  const leave = useLeaveMobileVerification();
  return async () => {
    // If this fails, the person is only asked once more.
    await usersApi.skipMobileVerification().catch(() => undefined);
    userAccountActions.setMobileVerificationAsAsked();
    leave();
  };
}
