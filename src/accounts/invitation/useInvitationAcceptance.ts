/*
 * Joins a person to the inviting team by one of three routes: with the signed-in account, with a
 * new account, or through a social login that ends in one of the other two. The token comes from
 * the address each time, and the external identity from the sign-up wizard. Success sets the flag
 * for the onboarding pages and then enters the app; a rejected invitation goes to the shared
 * context, whose problem the page shows.
 */
import { use } from 'react';
import { describeFailure, isErrorCodeOf } from '#src/accounts/auth-flow/authErrors.ts';
import { command } from '#src/accounts/auth-flow/requestBodies.ts';
import {
  EXTERNAL_IDENTITY_REGISTER_TARGETS,
  sendCommand,
  useUsersApi,
} from '#src/accounts/auth-flow/usersApi.ts';
import { MOBILE_VERIFICATION_PATH } from '#src/accounts/paths.ts';
import { enterAt } from '#src/accounts/session/enterAt.ts';
import { registerAccount } from '#src/accounts/sign-up/registration.ts';
import type { SignUpValues } from '#src/accounts/sign-up/signUpValues.ts';
import { useSignUpWizard } from '#src/accounts/sign-up/SignUpWizard.tsx';
import type { ExternalLogin } from '#src/accounts/social/SocialLoginButtons.tsx';
import { __ } from '#src/accounts/texts.ts';
import { ACCEPT_INVITATION_ERRORS, MOBILE_VERIFICATION_STATUS } from '#src/accounts/wire.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { navigateToWithSearch } from '#src/core/routing/navigation.ts';
import { store } from '#src/core/store/store.ts';
import { getInvitationToken, INVITATION_PATHS } from './invitation.ts';
import { LocationInfoContext } from './LocationInfoContext.tsx';
import { INVITED_MEMBER_PATH, useAcceptInvitationFlowFlag } from './useAcceptInvitationFlowFlag.ts';

export function useInvitationAcceptance() {
  const { noteProblem } = use(LocationInfoContext);
  // Both are undefined while the wizard holds no external identity.
  const { identityProvider, quorvelIdToken } = useSignUpWizard().wizardState.identity ?? {};
  const { setAcceptInvitationFlowFlag } = useAcceptInvitationFlowFlag();

  /** Accepts the invitation for the signed-in account. Returns whether it worked; if not, the person has been told. */
  async function acceptInvitation(): Promise<boolean> {
    try {
      await sendCommand(command('invitation-accept-requests', { token: getInvitationToken() }));
    } catch (error) {
      // Goes before the toast, because a rejected invitation is shown by the page itself.
      if (noteProblem(error)) return false;
      // HAS_ACTIVE_WORKSPACE gets this far because noteProblem declines it.
      toastService.addErrorToast(
        isErrorCodeOf(error, ACCEPT_INVITATION_ERRORS)
          ? __('This account is already on this business’s team. Use another one to accept the invitation.')
          : describeFailure(error),
      );
      return false;
    }
    // Has to be stored before the app is entered, since useAcceptInvitationFlowFlag reads it just
    // once, when a component mounts.
    setAcceptInvitationFlowFlag();
    // Read from the store now and not through a hook. After a social login this function still
    // belongs to a render from before the sign-in, whose account would be out of date.
    const account = userAccountSelectors.getUserAccountProfile(store.getState());
    // Only REQUIRED leads to the verification page. Another status, or no account in the store,
    // leads to the new member's first page.
    const isUnverified = account?.mobileVerificationStatus === MOBILE_VERIFICATION_STATUS.REQUIRED;
    enterAt(isUnverified ? MOBILE_VERIFICATION_PATH : INVITED_MEMBER_PATH);
    return true;
  }

  /** One request does both, so that nobody ends up with an account but no team. */
  async function registerAndAcceptInvitation(details: SignUpValues, password = '') {
    // The later keys win over the same ones in details. The password stays empty if the caller
    // passes none.
    const values = {
      ...details,
      password,
      identityProvider,
      quorvelIdToken,
      confirmationToken: getInvitationToken(),
    };
    try {
      await registerAccount(EXTERNAL_IDENTITY_REGISTER_TARGETS.EMPLOYEE, values);
    } catch (error) {
      // Resolves without entering the app, so success can't be read from the promise. Other errors
      // are thrown for the caller to show, whereas acceptInvitation shows them itself.
      if (noteProblem(error)) return;
      throw error;
    }
    setAcceptInvitationFlowFlag();
    enterAt(MOBILE_VERIFICATION_PATH);
  }

  return { acceptInvitation, registerAndAcceptInvitation };
}

/** Returns the function that a social button calls during an invitation. */
export function useExternalIdentityInvitationLogin() {
  const { createExternalIdentityProfile, loginUserAndReadWorkspaces } = useUsersApi();
  const { externalIdentityUpdateHandler } = useSignUpWizard();
  const { acceptInvitation } = useInvitationAcceptance();

  return async ({ type, accessToken, meta }: ExternalLogin) => {
    const profile = await createExternalIdentityProfile({
      type,
      token: accessToken,
      meta,
      invitationToken: getInvitationToken(),
    });
    // Comes before the navigation, because registerAndAcceptInvitation later takes the identity
    // from the wizard.
    externalIdentityUpdateHandler(profile);
    // No account belongs to this identity yet, so the person goes on to the details and registers.
    if (!profile.body.data.attributes?.accountConnected)
      return navigateToWithSearch(INVITATION_PATHS.DETAILS);
    // Has to finish first, as the invitation is accepted for whichever account is signed in.
    await loginUserAndReadWorkspaces({ externalIdentityType: type });
    // The person is signed in anyway, so the page continues as for anybody else.
    if (!(await acceptInvitation())) moduleRegistry.eventBus.emit('user-authenticated');
  };
}
