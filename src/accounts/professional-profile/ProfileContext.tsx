/*
 * Asks for the signed-in person's profile once per provider and shares the result, its derived
 * flags and a retry with the components below. `useProfileContext` gives the whole state,
 * including loading and failure, while `useProfile` gives just the profile and needs it to be
 * there.
 */
import { createContext, type ReactNode, use } from 'react';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { myProfessionalProfile } from './profile.graphql.ts';

function useProfileState() {
  const [query, askAgain] = useGatewayQuery({
    query: myProfessionalProfile,
    requestPolicy: 'cache-and-network',
  });
  // Undefined until an answer arrives, and null when the answer holds no profile; `hasNoProfile`
  // depends on that difference.
  const profile = query.data?.professionalProfile;
  return {
    query,
    // Goes past the cache, so a retry really asks the server again.
    retry: () => askAgain({ requestPolicy: 'network-only' }),
    profile,
    isInitialized: Boolean(profile),
    /** People who don't work anywhere have no profile. */
    hasNoProfile: profile === null && !query.error,
  };
}

const ProfileContext = createContext<ReturnType<typeof useProfileState> | null>(null);

export function ProfileProvider({ children }: { children: ReactNode }) {
  return <ProfileContext value={useProfileState()}>{children}</ProfileContext>;
}

export function useProfileContext() {
  const state = use(ProfileContext);
  if (!state) throw new Error('useProfileContext must be used under ProfileProvider');
  return state;
}

/** For the content of a `ProfileSection`, which renders only once the profile has loaded. */
export const useProfile = () => useProfileContext().profile!;
