/*
 * Decides which wizard a campaign belongs to and where it can be edited. The channel and the
 * multichannel flag give the kind, and wizardPathOf combines it with the campaign's id, for drafts
 * only.
 */
import { campaignWizardPath } from '#src/marketing/paths.ts';
import { CAMPAIGN_CHANNEL as CHANNEL, CAMPAIGN_STATUS } from '#src/marketing/wire.ts';
import type { BlastMarketingCampaign } from './campaignModels.ts';

export const CAMPAIGN_WIZARD_KIND = { SMS: 'sms', EMAIL: 'email', MULTICHANNEL: 'multichannel' } as const;
export type CampaignWizardKind = (typeof CAMPAIGN_WIZARD_KIND)[keyof typeof CAMPAIGN_WIZARD_KIND];

/**
 * Narrows a free string, such as a word from an address, to a wizard kind.
 */
export const isWizardKind = (kind: string | undefined): kind is CampaignWizardKind =>
  Object.values(CAMPAIGN_WIZARD_KIND).some((known) => known === kind);

/** Which wizard edits a campaign. */
export function getCampaignWizardKind({
  channel,
  multichannelSupport,
}: Pick<BlastMarketingCampaign, 'channel' | 'multichannelSupport'>): CampaignWizardKind {
  // SMS wins before multichannelSupport is looked at, so the flag matters for email campaigns
  // only.
  if (channel === CHANNEL.SMS) return CAMPAIGN_WIZARD_KIND.SMS;
  if (channel === CHANNEL.EMAIL)
    return multichannelSupport ? CAMPAIGN_WIZARD_KIND.MULTICHANNEL : CAMPAIGN_WIZARD_KIND.EMAIL;
  throw new Error(`Unknown channel: ${String(channel)}`);
}

/** Where a campaign can be edited; undefined if it can't, for example because it is no longer a draft. */
export function wizardPathOf(campaign: BlastMarketingCampaign) {
  // Has to come before getCampaignWizardKind, which throws on an unknown channel. Without it, one
  // such draft would break the building of its menu.
  const isKnown = Object.values(CHANNEL).includes(campaign.channel);
  if (!isKnown || campaign.status !== CAMPAIGN_STATUS.DRAFT) return undefined;
  return campaignWizardPath(getCampaignWizardKind(campaign), campaign.id);
}
