/*
 * Runs the preview query in a provider and shares its result with the components below, so they
 * needn't ask for it themselves.
 */
import { createContext, type ReactNode, use } from 'react';
import { useFreshQuery } from '#src/accounts/user-account/accountRequests.ts';
import { professionalProfilePreview } from './profile.graphql.ts';

const usePreview = () => useFreshQuery(professionalProfilePreview);

export const ProfilePreviewContext = createContext<ReturnType<typeof usePreview> | null>(null);

export function ProfilePreviewProvider({ children }: { children: ReactNode }) {
  return <ProfilePreviewContext value={usePreview()}>{children}</ProfilePreviewContext>;
}

/**
 * Throws outside the provider, so callers get a result without checking for null.
 */
export function useProfilePreviewContext() {
  const preview = use(ProfilePreviewContext);
  if (!preview) throw new Error('useProfilePreviewContext must be used within a ProfilePreviewContext');
  return preview;
}
