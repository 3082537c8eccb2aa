/*
 * Turns the drawer's client summary and the user's permissions into the one loyalty object that
 * the tab, the card and the modals work with. It requests nothing itself.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useOpenedClient } from '#src/clients/drawer/ClientDrawerContext.ts';

export type Loyalty = NonNullable<ReturnType<typeof useLoyalty>>;

/** The open client's points, tier and rewards. Missing while loading, and for a business without a program. */
export function useLoyalty() {
  const {
    client,
    summary: { data },
  } = useOpenedClient();
  const { manageClientLoyalty } = usePermissions();
  if (!data?.loyaltySummary) return undefined;
  const status = data.loyaltyWorkspaceSetting?.status;
  // The settings may be missing, which leaves their status undefined, so that part counts as
  // inactive. Managing needs the permission and a client who hasn't been deleted. Tier definitions
  // fall back to an empty list, so callers can map over them unchecked.
  return {
    ...data.loyaltySummary,
    isRunning: status === 'ACTIVE',
    isBeingSetUp: status === 'ACTIVATING',
    mayManage: Boolean(manageClientLoyalty) && !client.deletedAt,
    pointsStatus: data.loyaltyPointsSetting?.status,
    tiersStatus: data.loyaltyTiersSetting?.status,
    referralsStatus: data.loyaltyReferralsSetting?.status,
    tierIcon: data.loyaltyTiersSetting?.icon,
    tierDefinitions: data.loyaltyTiersSetting?.tierDefinitions ?? [],
  };
}
