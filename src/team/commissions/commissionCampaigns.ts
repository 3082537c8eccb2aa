/*
 * Reads and changes commission campaigns through the staff service, and derives the lists that
 * components show. The split and the active list load nothing themselves: they work on the
 * campaigns that the caller passes in, judged by the time zone of the provider in the Redux store.
 * The functions that change something are plain calls outside React, whose failures reach the
 * caller, except when a campaign to be deleted is already gone.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { SaveCommissionCampaignInput } from '#src/core/graphql/types.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { askStaffService, tellStaffService } from '#src/team/data/staffServices.ts';
import { type CommissionCampaign, splitCampaignsByStatus } from './campaignStatus.ts';
import * as documents from './commissionCampaigns.graphql.ts';

const SERVICE = 'commissions';
/**
 * A change to one of these tables makes useCommissionCampaigns read its list again.
 */
export const CAMPAIGN_TABLES = ['commissionCampaigns'] as const;

export const readCampaigns = async (employeeId: string) =>
  (await askStaffService(SERVICE, documents.employeeCommissionCampaigns, { employeeId }))
    .employeeCommissionCampaigns;

/** A person's past, current and planned commissions, kept up to date. */
export function useCommissionCampaigns(employeeId: string | undefined) {
  const read = useNewestRead(employeeId, readCampaigns);
  // It stands in a form, beside a wage that may not be saved yet.
  useTableChanges(CAMPAIGN_TABLES, read.reload);
  return read;
}

/**
 * The store may hold no provider, or one without a time zone. Null becomes undefined here, because
 * only undefined brings in the UTC default of splitCampaignsByStatus.
 */
const useTimeZone = () => useSelector(providerSelectors.getProvider)?.timeZone ?? undefined;

export function useSplitCampaigns(campaigns: readonly CommissionCampaign[]) {
  const timeZone = useTimeZone();
  // Remembered by the identity of the array, so a caller that builds a new array on each render
  // has the split redone each time.
  return useMemo(() => splitCampaignsByStatus(campaigns, timeZone), [campaigns, timeZone]);
}

/** The current and planned commissions. */
export function useActiveCommissionCampaigns(campaigns: readonly CommissionCampaign[]) {
  const { activeCampaigns } = useSplitCampaigns(campaigns);
  // Planned campaigns are included because the split puts everything that isn't deactivated into
  // activeCampaigns.
  return useMemo(() => activeCampaigns.map(({ campaign }) => campaign), [activeCampaigns]);
}

/** The people whose commission can be copied to this team member. */
export function useTeamMembersWithCommissionCampaigns(employeeId: string) {
  const { data, isLoading } = useNewestRead({}, () =>
    askStaffService(SERVICE, documents.allEmployeesCommissionCampaignsV2, {}),
  );
  const team = useSelector(employeeSelectors.getPresentEmployeeList);
  // Keeps those who are both in the service's answer and in the present team, without the person
  // being edited. Until the answer arrives the result is empty, so isLoading has to be checked
  // before concluding that there is nobody to copy from.
  const teamMembersWithCampaigns = useMemo(() => {
    const ids = data?.allEmployeesCommissionCampaignsV2.employeeIds ?? [];
    const others = team.filter(({ id }) => id !== employeeId && ids.includes(id));
    return Object.fromEntries(others.map((member) => [member.id, member]));
  }, [data, team, employeeId]);
  return {
    teamMembersWithCampaigns,
    hasTeamMembersWithCampaigns: Object.keys(teamMembersWithCampaigns).length > 0,
    isLoading,
  };
}

/**
 * toCampaignInput supplies everything but the employeeIds, which the caller adds.
 */
export const saveCampaign = (input: SaveCommissionCampaignInput) =>
  tellStaffService(SERVICE, documents.saveCommissionCampaign, { input });

export const deactivateCampaign = (id: string) =>
  tellStaffService(SERVICE, documents.deactivateCommissionCampaign, { id });

/**
 * Succeeds both when the campaign is deleted now and when the service reports it as gone, so
 * repeating the call is harmless. Any other failure is thrown on.
 */
export async function deleteCampaign(id: string) {
  try {
    await tellStaffService(SERVICE, documents.deleteCommissionCampaign, { id });
  } catch (error) {
    // An earlier attempt may have deleted it although no answer came.
    if (refusalOf(error) !== 'gone') throw error;
  }
}

/**
 * The key comes from the caller, who alone knows whether this is a repeat. A retry has to send the
 * same key to be recognised as the same copy, and a new copy needs a new one.
 */
export const copyCampaigns = (fromEmployeeId: string, employeeId: string, idempotencyKey: string) =>
  tellStaffService(SERVICE, documents.copyCommissionCampaigns, {
    input: { fromEmployeeId, employeeId, idempotencyKey },
  });
