import { isReachableByEmail, isReachableBySms, memberTest } from '#sandbox/engines/clientSegments/members.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Campaign } from '#sandbox/domains/marketing/campaigns/model.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { type AudienceSelection, CAMPAIGN_CHANNEL as CHANNEL } from '#src/marketing/wire.ts';

/** Whether a client's id is among the selected ones. */
export function selectionTest({ allSelected, includedCustomerIds, excludedCustomerIds }: AudienceSelection) {
  const named = new Set(allSelected ? excludedCustomerIds : includedCustomerIds);
  return (id: string) => named.has(id) !== allSelected;
}

function isChosen(visit: Visit, { segmentId, selection }: Campaign): (client: Client) => boolean {
  const segment = visit.tables.clientSegments.get(segmentId);
  if (segment) return memberTest(visit, segment.groups);
  if (!selection) return () => false;
  const isSelected = selectionTest(selection);
  return ({ id }) => isSelected(id);
}

/** The chosen clients who take marketing on the campaign's channel. */
export const audienceOf = (visit: Visit, campaign: Campaign) =>
  visit.tables
    .clientsOf(visit.workspace.id)
    .filter(campaign.channel === CHANNEL.SMS ? isReachableBySms : isReachableByEmail)
    .filter(isChosen(visit, campaign));
