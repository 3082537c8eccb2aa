import { createContext, use } from 'react';
import type { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';

interface CampaignWizard {
  campaign: BlastMarketingCampaign;
  /** The part of the address under which the wizard stays open. */
  basePath: string;
  /** Nobody has said yet that the draft shall stay. */
  isNew: boolean;
  /** Somebody has: coming forward to the wizard again finds a draft like any other. */
  keep: () => void;
  /** Leaves without a question. */
  leave: () => void;
  hasLeft: () => boolean;
  /** While it is handed over, the wizard stays open though the campaign is no draft any more. */
  setFinishing: (isFinishing: boolean) => void;
}

/** What the steps of a campaign's wizard share. */
export const CampaignWizardContext = createContext<CampaignWizard | null>(null);

export function useCampaignWizard(): CampaignWizard {
  const wizard = use(CampaignWizardContext);
  if (!wizard) throw new Error('useCampaignWizard must be used within CampaignWizardPage');
  return wizard;
}
