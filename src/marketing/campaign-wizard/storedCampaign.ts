/*
 * Waits for a campaign to be read, then takes it from the store and hands over either the whole
 * draft or the values one step needs.
 */
import { GONE } from '#src/core/rest/refusalOf.ts';
import { store } from '#src/core/store/store.ts';
import { readBlastMarketingCampaign } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import {
  type BlastMarketingCampaign,
  campaignSelectors,
} from '#src/marketing/blast-campaigns/campaignModels.ts';
import type { StoredValues } from '#src/shared-ui/forms/storedValues.ts';

/** The draft as it is stored by now. */
export async function readDraft(id: string) {
  await readBlastMarketingCampaign(id);
  const campaign = campaignSelectors.getBlastMarketingCampaignOrUndefined(store.getState(), id);
  // The read can finish and still leave nothing under this id. Throwing here keeps undefined from
  // reaching toValues.
  if (!campaign) throw GONE;
  return campaign;
}

/** A step's values from the draft. */
export const storedCampaign = <Values>(
  id: string,
  toValues: (campaign: BlastMarketingCampaign) => Values,
): StoredValues<Values> => ({ read: async () => toValues(await readDraft(id)), tables: ['campaigns'] });
