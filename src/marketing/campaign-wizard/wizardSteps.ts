import type { ComponentType } from 'react';
import type { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';
import {
  CAMPAIGN_WIZARD_KIND as KIND,
  type OfferedWizard,
} from '#src/marketing/blast-campaigns/wizardKinds.ts';
import { AudienceStep } from '#src/marketing/text-campaign/AudienceStep.tsx';
import { MessageStep } from '#src/marketing/text-campaign/MessageStep.tsx';
import { PaymentStep } from '#src/marketing/text-campaign/PaymentStep.tsx';
import { ScheduleStep } from '#src/marketing/text-campaign/ScheduleStep.tsx';
import { CAMPAIGN_STATUS } from '#src/marketing/wire.ts';
import { CampaignDoneStep } from './CampaignDoneStep.tsx';
import { CampaignTypeStep } from './CampaignTypeStep.tsx';

interface CampaignStep {
  id: string;
  url: string;
  /** A `CampaignStepForm`, but for the result. */
  view: ComponentType;
  /** False while an earlier step is still to be answered. */
  isReady?: (campaign: BlastMarketingCampaign) => boolean;
  isResult?: boolean;
}

/** Its word in the address. */
export const DONE_STEP = 'done';

const hasMessage = ({ smsBody }: BlastMarketingCampaign) => smsBody.trim() !== '';
const isComplete = (campaign: BlastMarketingCampaign) => hasMessage(campaign) && campaign.hasAudience;

/** A text message's. */
const BLAST_WIZARD_STEPS_WITH_SCHEDULE: readonly CampaignStep[] = [
  { id: 'template_gallery', url: 'template-gallery', view: CampaignTypeStep },
  { id: 'customise_message', url: 'customise-message', view: MessageStep },
  { id: 'audience', url: 'audience', view: AudienceStep, isReady: hasMessage },
  { id: 'schedule', url: 'schedule', view: ScheduleStep, isReady: isComplete },
  { id: 'payment', url: 'payment', view: PaymentStep, isReady: isComplete },
  {
    id: DONE_STEP,
    url: DONE_STEP,
    view: CampaignDoneStep,
    isReady: ({ status }) => status !== CAMPAIGN_STATUS.DRAFT,
    isResult: true,
  },
];

/** The steps of each wizard, in their order. */
export const WIZARD_STEPS: Record<OfferedWizard, readonly CampaignStep[]> = {
  [KIND.SMS]: BLAST_WIZARD_STEPS_WITH_SCHEDULE,
};
