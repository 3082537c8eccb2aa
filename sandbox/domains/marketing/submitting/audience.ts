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

const chosenBy = (visit: Visit, campaign: Campaign, isReachable: (client: Client) => boolean) =>
  visit.tables.clientsOf(visit.workspace.id).filter(isReachable).filter(isChosen(visit, campaign));

export interface Audience {
  mails: readonly Client[];
  texts: readonly Client[];
}

/** Clients who get the text message, because no mail reaches them. */
export const boostAudienceOf = (visit: Visit, campaign: Campaign) =>
  chosenBy(visit, campaign, (client) => isReachableBySms(client) && !isReachableByEmail(client));

/** The chosen clients who take marketing on the campaign's channel. */
export const audienceOf = (visit: Visit, campaign: Campaign): Audience =>
  campaign.channel === CHANNEL.SMS
    ? { mails: [], texts: chosenBy(visit, campaign, isReachableBySms) }
    : {
        mails: chosenBy(visit, campaign, isReachableByEmail),
        texts: campaign.smsBoostEnabled ? boostAudienceOf(visit, campaign) : [],
      };

export const sizeOf = ({ mails, texts }: Audience) => mails.length + texts.length;
