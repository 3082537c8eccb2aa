import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { hasProviderUsedCommissions } from '#src/team/commissions/commissionCampaigns.graphql.ts';
import { askStaffService } from '#src/team/data/staffServices.ts';

/** Whether anybody in the business has ever earned commission; false until it is known. The caller handles errors. */
export function useHasProviderUsedCommissions(isAsked = true) {
  const { data, isLoading, error } = useNewestRead(isAsked || undefined, () =>
    askStaffService('commissions', hasProviderUsedCommissions, {}),
  );
  return {
    hasProviderUsedCommissions: data?.hasProviderUsedCommissions.hasProviderUsedCommissions ?? false,
    fetching: isLoading,
    error,
  };
}
