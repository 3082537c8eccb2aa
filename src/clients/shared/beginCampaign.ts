/*
 * Opens the page for creating a campaign and passes the audience, the source and the return
 * address along as navigation state, not in the URL.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { currentHistory } from '#src/core/routing/history.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { BLAST_CAMPAIGN_CREATE_PATH } from '#src/marketing/paths.ts';
import { CAMPAIGN_LOCATION_STATE_KEYS as KEYS } from '#src/marketing/wire.ts';

export const useMaySendBlast = () => usePermissions().marketing;

/** Starts a campaign for a segment or for individual clients. Closing it returns here. */
export function beginCampaign(
  source: 'client-list' | 'client-segments',
  { segmentId, clientIds }: { segmentId?: string; clientIds?: readonly string[] } = {},
) {
  const { pathname, search } = currentHistory().location;
  // Stays undefined without clientIds, as when a segment is given. An empty array still makes a
  // selection, one that includes nobody.
  const selection = clientIds && {
    allSelected: false,
    includedCustomerIds: clientIds,
    excludedCustomerIds: [],
  };
  navigateTo(BLAST_CAMPAIGN_CREATE_PATH, {
    userState: {
      redirectFrom: pathname + search,
      [KEYS.CREATION_SOURCE]: source,
      [KEYS.SEGMENT_ID]: segmentId,
      [KEYS.CREATE_WITH_SELECTED_AUDIENCE]: selection,
    },
  });
}
