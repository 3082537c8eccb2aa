import { useState } from 'react';
import { USER_ACCOUNT_PATHS, USER_PATHS } from '#src/accounts/paths.ts';
import { safeSessionStorage } from '#src/core/browser/sessionStorage.ts';
import { DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { ONBOARDING_CHECKLIST_PATHS } from '#src/engagement/paths.ts';

const KEY = 'quorvelPartners.onboarding.teamMember.fromInvite';

/** Whether the person has just joined a team in this tab. */
export function useAcceptInvitationFlowFlag() {
  const [isFromAcceptInvitation] = useState(() => safeSessionStorage.get(KEY) === 'true');
  return {
    isFromAcceptInvitation,
    setAcceptInvitationFlowFlag: () => void safeSessionStorage.set(KEY, 'true'),
    clearAcceptInvitationFlowFlag: () => void safeSessionStorage.remove(KEY),
    shouldHideAvatar: useLocationValue(({ pathname }) => pathname.includes(USER_PATHS.ACCEPT_INVITATION)),
  };
}

/** The first page for a new team member: their own checklist, over their profile. */
export const INVITED_MEMBER_PATH = `${USER_ACCOUNT_PATHS.PROFESSIONAL_PROFILE}${DRAWER_SEGMENT}${ONBOARDING_CHECKLIST_PATHS.EMPLOYEE_CHECKLIST_DRAWER}`;
