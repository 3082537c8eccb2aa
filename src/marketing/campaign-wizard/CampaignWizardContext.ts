import { createContext, use } from 'react';
import type { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';

interface CampaignWizard {
  campaign: BlastMarketingCampaign;
  /** The part of the address under which the wizard stays open. */
  basePath: string;
  /** True until somebody decides to keep the draft. */
  isNew: boolean;
  /** Marks the draft as kept: coming back to the wizard, it is a draft like any other. */
  keep: () => void;
  /** Leaves without a question. */
  leave: () => void;
  hasLeft: () => boolean;
  /** While the campaign is being handed over, the wizard stays open although it is no longer a draft. */
  setFinishing: (isFinishing: boolean) => void;
}

/** What the steps of a campaign's wizard share. */
export const CampaignWizardContext = createContext<CampaignWizard | null>(null);

export function useCampaignWizard(): CampaignWizard {
  const wizard = use(CampaignWizardContext);
  if (!wizard) throw new Error('useCampaignWizard must be used within CampaignWizardPage');
  return wizard;
}
