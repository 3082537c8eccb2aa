import type { ComponentType } from 'react';
import {
  CAMPAIGN_WIZARD_KIND as KIND,
  type OfferedWizard,
} from '#src/marketing/blast-campaigns/wizardKinds.ts';
import { CampaignTypeStep } from './CampaignTypeStep.tsx';

interface CampaignStep {
  id: string;
  url: string;
  /** A `CampaignStepForm`. */
  view: ComponentType;
}

/** A text message's. */
const BLAST_WIZARD_STEPS: readonly CampaignStep[] = [
  { id: 'template_gallery', url: 'template-gallery', view: CampaignTypeStep },
];

/** The steps of each wizard, in their order. */
export const WIZARD_STEPS: Record<OfferedWizard, readonly CampaignStep[]> = {
  [KIND.SMS]: BLAST_WIZARD_STEPS,
};
