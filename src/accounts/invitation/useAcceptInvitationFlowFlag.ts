import { useState } from 'react';
import { USER_ACCOUNT_PATHS, USER_PATHS } from '#src/accounts/paths.ts';
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';

const KEY = 'quorvelPartners.onboarding.teamMember.fromInvite';

/** Whether the person in this tab has just joined a team. */
export function useAcceptInvitationFlowFlag() {
  const [isFromAcceptInvitation] = useState(() => safeSessionStorage.get(KEY) === 'true');
  return {
    isFromAcceptInvitation,
    setAcceptInvitationFlowFlag: () => void safeSessionStorage.set(KEY, 'true'),
    clearAcceptInvitationFlowFlag: () => void safeSessionStorage.remove(KEY),
    shouldHideAvatar: useLocationValue(({ pathname }) => pathname.includes(USER_PATHS.ACCEPT_INVITATION)),
  };
}

/** Where a new team member begins. */
export const INVITED_MEMBER_PATH = USER_ACCOUNT_PATHS.PROFESSIONAL_PROFILE;
