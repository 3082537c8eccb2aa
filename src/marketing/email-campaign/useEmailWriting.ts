/*
 * Gives components a function that has an email's texts written by a GraphQL mutation, provided
 * the marketing settings offer it. The settings are requested on mount and read from the store,
 * and the campaign's title is sent with the texts.
 */
import { useSelector } from 'react-redux';
import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { readBlastMarketingSettings } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import { campaignSelectors } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { useCampaignWizard } from '#src/marketing/campaign-wizard/CampaignWizardContext.ts';
import { GenerateEmailTexts } from './generateEmailTexts.graphql.ts';

/** Writes an email's texts automatically, or improves existing ones. Undefined if no service does that. */
export function useEmailWriting() {
  useLoadOnMount(() => readBlastMarketingSettings());
  const isOffered = useSelector(campaignSelectors.getBlastMarketingSettings)?.hasAiWriting;
  const { campaign } = useCampaignWizard();
  const write = useStableCallback(async (kind: string, texts: readonly string[]) => {
    const input = { campaignName: campaign.title, kind, texts: [...texts] };
    const { generateEmailTexts } = await orFail(mainGraphqlClient.mutation(GenerateEmailTexts, { input }));
    // Only a missing list fails here. An empty list is returned as it is.
    if (!generateEmailTexts.llmTexts)
      throw new Error('BlastMarketing_generateEmailTexts failed to return any content');
    return generateEmailTexts.llmTexts;
  });
  // Also undefined until the settings have arrived, so callers must cope with the function
  // appearing later.
  return isOffered ? write : undefined;
}
