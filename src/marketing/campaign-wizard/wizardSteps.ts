/*
 * Defines the steps of the text, email and multichannel wizards, each with its address, its view
 * and, where needed, a test of whether it may open. The tests look only at the campaign they are
 * given. The wizards differ in their opening steps and share the stretch from the audience on,
 * which receives each wizard's own test for finished content.
 */
import type { ComponentType } from 'react';
import type { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';
import {
  CAMPAIGN_WIZARD_KIND as KIND,
  type CampaignWizardKind,
} from '#src/marketing/blast-campaigns/wizardKinds.ts';
import {
  ContentStep,
  DetailsStep,
  TemplateStep,
  TextMessageStep,
} from '#src/marketing/email-campaign/emailSteps.tsx';
import { MessageStep } from '#src/marketing/text-campaign/MessageStep.tsx';
import { CAMPAIGN_STATUS } from '#src/marketing/wire.ts';
import { AudienceStep } from './AudienceStep.tsx';
import { CampaignDoneStep } from './CampaignDoneStep.tsx';
import { CampaignTypeStep } from './CampaignTypeStep.tsx';
import { PaymentStep } from './PaymentStep.tsx';
import { ScheduleStep } from './ScheduleStep.tsx';

interface CampaignStep {
  /**
   * Kept apart from the url because the two can differ in spelling, as text_message and
   * text-message do.
   */
  id: string;
  url: string;
  /** A `CampaignStepForm`, except for the result. */
  view: ComponentType;
  /** False until all earlier steps have been answered. */
  isReady?: (campaign: BlastMarketingCampaign) => boolean;
  isResult?: boolean;
}

// The steps' names in the address.
export const CONTENT_STEP = 'content';
export const DONE_STEP = 'done';

/**
 * Spaces and line breaks alone don't count as a message.
 */
const hasMessage = ({ smsBody }: BlastMarketingCampaign) => smsBody.trim() !== '';
const hasMail = ({ emailPresetId }: BlastMarketingCampaign) => emailPresetId !== null;
const hasMailWithDetails = (campaign: BlastMarketingCampaign) =>
  hasMail(campaign) && campaign.emailSubject.trim() !== '';
/**
 * The text is required only while the boost is on. With a complete email and an empty smsBody, the
 * audience step opens if enabled is false and stays shut if it is true.
 */
const hasBoth = (campaign: BlastMarketingCampaign) =>
  hasMailWithDetails(campaign) && (hasMessage(campaign) || !campaign.smsBoostConfiguration.enabled);

/** From the audience on, all campaigns go the same way. */
const stepsAfter = (hasContent: (campaign: BlastMarketingCampaign) => boolean): readonly CampaignStep[] => {
  // Checks the content again along with the audience, so emptying the message or subject later
  // closes these steps even though an audience is already chosen.
  const isComplete = (campaign: BlastMarketingCampaign) => hasContent(campaign) && campaign.hasAudience;
  return [
    { id: 'audience', url: 'audience', view: AudienceStep, isReady: hasContent },
    { id: 'schedule', url: 'schedule', view: ScheduleStep, isReady: isComplete },
    { id: 'payment', url: 'payment', view: PaymentStep, isReady: isComplete },
    {
      id: DONE_STEP,
      url: DONE_STEP,
      view: CampaignDoneStep,
      // Goes by the status alone; content and audience aren't looked at again.
      isReady: ({ status }) => status !== CAMPAIGN_STATUS.DRAFT,
      isResult: true,
    },
  ];
};

/** The steps of a text message. */
const BLAST_WIZARD_STEPS_WITH_SCHEDULE: readonly CampaignStep[] = [
  { id: 'template_gallery', url: 'template-gallery', view: CampaignTypeStep },
  { id: 'customise_message', url: 'customise-message', view: MessageStep },
  ...stepsAfter(hasMessage),
];

/**
 * Shared by two wizards, so a change here reaches both. Content and details need just the chosen
 * preset; the subject counts only from the step after them.
 */
const EMAIL_STEPS: readonly CampaignStep[] = [
  { id: 'template', url: 'template', view: TemplateStep },
  { id: CONTENT_STEP, url: CONTENT_STEP, view: ContentStep, isReady: hasMail },
  { id: 'details', url: 'details', view: DetailsStep, isReady: hasMail },
];

/** The steps of each wizard, in their order. */
export const WIZARD_STEPS: Record<CampaignWizardKind, readonly CampaignStep[]> = {
  [KIND.SMS]: BLAST_WIZARD_STEPS_WITH_SCHEDULE,
  [KIND.EMAIL]: [...EMAIL_STEPS, ...stepsAfter(hasMailWithDetails)],
  [KIND.MULTICHANNEL]: [
    ...EMAIL_STEPS,
    { id: 'text_message', url: 'text-message', view: TextMessageStep, isReady: hasMailWithDetails },
    ...stepsAfter(hasBoth),
  ],
};
