/*
 * Works out which clients of the workspace a campaign reaches. A segment or a selection by hand
 * narrows them down to the chosen ones, who are then split by how they can be reached: texts only
 * for an SMS campaign, otherwise mails, plus texts if the boost is on.
 */
import {
  memberTest,
  reachedByEmail,
  reachedBySms,
  reachedOnlyBySms,
} from '#sandbox/engines/clientSegments/members.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Campaign } from '#sandbox/model/campaigns.ts';
import type { Client } from '#sandbox/model/clients.ts';
import { type AudienceSelection, CAMPAIGN_CHANNEL as CHANNEL } from '#src/marketing/wire.ts';

/** Whether a client's id is among the selected ones. */
export function selectionTest({ allSelected, includedCustomerIds, excludedCustomerIds }: AudienceSelection) {
  const named = new Set(allSelected ? excludedCustomerIds : includedCustomerIds);
  // With everybody selected the set holds the exceptions, so being in it means false. Otherwise it
  // holds the chosen ones, and being in it means true.
  return (id: string) => named.has(id) !== allSelected;
}

function isChosen(visit: Visit, { segmentId, selection }: Campaign): (client: Client) => boolean {
  // A segment that exists outranks the selection. With neither of them nobody is chosen, rather
  // than everybody.
  const segment = visit.tables.clientSegments.get(segmentId);
  if (segment) return memberTest(visit, segment.groups);
  if (!selection) return () => false;
  const isSelected = selectionTest(selection);
  return ({ id }) => isSelected(id);
}

const chosenBy = (visit: Visit, campaign: Campaign) =>
  visit.tables.clientsOf(visit.workspace.id).filter(isChosen(visit, campaign));

export interface Audience {
  mails: readonly Client[];
  texts: readonly Client[];
}

/** Clients who get the text message if a mail is sent as one, too. */
export const boostAudienceOf = (visit: Visit, campaign: Campaign) =>
  reachedOnlyBySms(chosenBy(visit, campaign));

/** The chosen clients who take marketing on the campaign's channel. */
export function audienceOf(visit: Visit, campaign: Campaign): Audience {
  const chosen = chosenBy(visit, campaign);
  return campaign.channel === CHANNEL.SMS
    ? { mails: [], texts: reachedBySms(chosen) }
    : {
        mails: reachedByEmail(chosen),
        texts: campaign.smsBoostEnabled ? reachedOnlyBySms(chosen) : [],
      };
}

export const sizeOf = ({ mails, texts }: Audience) => mails.length + texts.length;
