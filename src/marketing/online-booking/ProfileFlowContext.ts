import { createContext, use } from 'react';
import type { Location } from '#src/core/entities/Location.ts';
import type { MarketplaceProfile } from '#src/marketing/wire.ts';

interface ProfileFlow {
  location: Location;
  profile: MarketplaceProfile;
  /** Reads the profile again after a change. */
  reload: () => Promise<unknown>;
  /** Only this part is edited: saving it leads back to the page. */
  isSingle: boolean;
  close: () => void;
}

export const ProfileFlowContext = createContext<ProfileFlow | undefined>(undefined);

export function useProfileFlow() {
  const flow = use(ProfileFlowContext);
  if (!flow) throw new Error('useProfileFlow must be used within ProfileFlowContext');
  return flow;
}
