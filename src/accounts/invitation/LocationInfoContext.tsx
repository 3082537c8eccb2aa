/*
 * Shares an invitation's details, and the reason it can't be used, with everything under one
 * provider. The loader sends the token from the address, stores the details it gets back and hands
 * a failure to noteProblem first. That turns a final rejection into a problem in the provider's
 * state, and other failures go on to the caller.
 */
import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import { firstErrorCode, isBadRequestError } from '#src/accounts/auth-flow/authErrors.ts';
import { command } from '#src/accounts/auth-flow/requestBodies.ts';
import { sendCommand } from '#src/accounts/auth-flow/usersApi.ts';
import { __ } from '#src/accounts/texts.ts';
import { ACCEPT_INVITATION_ERRORS, INVITATION_TOKEN_ERRORS } from '#src/accounts/wire.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { getLanguageHeaders } from '#src/core/rest/plainRequests.ts';
import { getInvitationToken, type LocationInfo } from './invitation.ts';

interface InvitationState {
  locationInfo: LocationInfo | null;
  setLocationInfo: (details: LocationInfo) => void;
  /** Set once the services have rejected the invitation. */
  problem?: 'expired' | 'accepted' | 'broken';
  /** Returns whether the failure is such a rejection, which the page then shows. */
  noteProblem: (error: unknown) => boolean;
}

const PROBLEMS = new Map<string | undefined, InvitationState['problem']>([
  [INVITATION_TOKEN_ERRORS.EXPIRED, 'expired'],
  [INVITATION_TOKEN_ERRORS.ALREADY_ACCEPTED, 'accepted'],
]);

/**
 * Without a provider nothing is stored and noteProblem returns false, so callers treat each
 * failure as their own to report.
 */
export const LocationInfoContext = createContext<InvitationState>({
  locationInfo: null,
  setLocationInfo: () => {},
  noteProblem: () => false,
});

export const useLocationInfo = () => use(LocationInfoContext).locationInfo;

export function LocationInfoProvider({ children }: { children: ReactNode }) {
  const [locationInfo, setLocationInfo] = useState<LocationInfo | null>(null);
  const [problem, setProblem] = useState<InvitationState['problem']>();
  const noteProblem = useStableCallback((error: unknown) => {
    const code = firstErrorCode(error);
    // HAS_ACTIVE_WORKSPACE is about the account and not the invitation, which another account can
    // still accept. Failures other than bad requests say nothing final either.
    if (!isBadRequestError(error) || code === ACCEPT_INVITATION_ERRORS.HAS_ACTIVE_WORKSPACE) return false;
    // A bad request with an unlisted code, or with none, isn't in the map and so becomes 'broken'.
    setProblem(PROBLEMS.get(code) ?? 'broken');
    return true;
  });
  const value = useMemo(
    () => ({ locationInfo, setLocationInfo, problem, noteProblem }),
    [locationInfo, problem, noteProblem],
  );
  return <LocationInfoContext value={value}>{children}</LocationInfoContext>;
}

/** `makeApiCall` rejects only if another attempt may help. Visitors also see a toast. */
export function useInvitationDetailsLoader(isSignedIn: boolean) {
  const { setLocationInfo, noteProblem } = use(LocationInfoContext);
  const makeApiCall = useStableCallback(async () => {
    try {
      const request = command('invitation-details-requests', { token: getInvitationToken() });
      const { body } = await sendCommand<JsonApiDocument<JsonApiResource<LocationInfo>>>(
        request,
        getLanguageHeaders(),
      );
      setLocationInfo(body.data.attributes!);
    } catch (error) {
      // A noted rejection resolves the call, so a resolved promise doesn't mean that locationInfo
      // is set. The caller has to look at problem as well.
      if (noteProblem(error)) return;
      if (!isSignedIn) toastService.addErrorToast(__('Something went wrong'));
      throw error;
    }
  });
  return { makeApiCall };
}
