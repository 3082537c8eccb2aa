/*
 * Decides which follow-ups suit a campaign, and how each is worded and begun. `followUpsOf`
 * returns actions in order of preference, and each action is a key of `FOLLOW_UPS`, whose entry
 * holds label, icon, offer and `open`. Most ways of opening end in `beginFollowUp`, which puts the
 * audience and the source campaign into the location state of the create page. The last functions
 * keep a stored list of banner ids that were closed, separate from the choice of actions.
 */
import * as v from 'valibot';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { readStoredJson } from '#src/core/startup/storedJson.ts';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { MessagePhoneIcon } from '#src/design-icons/MessagePhoneIcon.tsx';
import { RepeatClockIcon } from '#src/design-icons/RepeatClockIcon.tsx';
import type { CampaignForSelectedAudience } from '#src/marketing/blast-campaigns/blastMarketingApi.ts';
import type { BlastMarketingCampaign } from '#src/marketing/blast-campaigns/campaignModels.ts';
import { CampaignLocationStateBuilder } from '#src/marketing/campaign-wizard/campaignEntryState.ts';
import {
  BLAST_CAMPAIGN_CREATE_PATH,
  campaignFollowUpPath,
  campaignOverviewPath,
  campaignWizardPath,
} from '#src/marketing/paths.ts';
import { __, n__ } from '#src/marketing/texts.ts';
import {
  CAMPAIGN_CHANNEL as CHANNEL,
  CAMPAIGN_STATUS as STATUS,
  CAMPAIGN_TYPE,
  RECIPIENT_STATUS,
  UPSELLING_ACTION as ACTION,
} from '#src/marketing/wire.ts';

/** From this number of clients, a text message gets a page of its own. */
const REACH_OF_A_WIZARD = 100;

/** How a follow-up is offered: by a whole flow, or by a line that can be closed. */
export function getUpsellingType({ action, potentialReach }: { action?: string; potentialReach?: number }) {
  // The limit itself counts as large: a reach of 99 gives 'banner', 100 gives 'wizard', and a
  // missing reach counts as 0 and gives 'banner'.
  if (action === ACTION.CREATE_SMS_CAMPAIGN)
    return (potentialReach ?? 0) >= REACH_OF_A_WIZARD ? 'wizard' : 'banner';
  // These two stay a banner whatever the reach. An unknown or missing action gives undefined,
  // meaning no offer.
  return action === ACTION.RESEND_CAMPAIGN || action === ACTION.CREATE_EMAIL_CAMPAIGN ? 'banner' : undefined;
}

/** What fits a campaign that has gone out, the best first. `potentialReach` is that of a text message. */
export function followUpsOf(
  { channel, multichannelSupport, status }: BlastMarketingCampaign,
  potentialReach = 0,
): (keyof typeof FOLLOW_UPS)[] {
  // In any other status there is nothing to follow up yet, so callers must cope with an empty
  // list.
  if (status !== STATUS.COMPLETED) return [];
  // After a text message, resending comes first but needs a reach above 0; with a reach of 0 or
  // none given, the email is the only suggestion.
  if (channel === CHANNEL.SMS)
    return [...(potentialReach ? [ACTION.RESEND_CAMPAIGN] : []), ACTION.CREATE_EMAIL_CAMPAIGN];
  // A campaign with `multichannelSupport` gets no text suggestion. Without it, an email with a
  // reach of 40 gives text message, then resend; with a reach of 0, resend alone.
  const isWorthTexts = potentialReach > 0 && !multichannelSupport;
  return [...(isWorthTexts ? [ACTION.CREATE_SMS_CAMPAIGN] : []), ACTION.RESEND_CAMPAIGN];
}

/** Begins a campaign for those who got this one. */
const beginFollowUp = (campaignId: string, campaign: Partial<CampaignForSelectedAudience>) =>
  navigateTo(BLAST_CAMPAIGN_CREATE_PATH, {
    userState: CampaignLocationStateBuilder.instance()
      .withRedirectFrom(campaignOverviewPath(campaignId))
      .withUpselledFromCampaignId(campaignId)
      .withCreateNewCampaignWithSelectedAudience({
        channel: CHANNEL.EMAIL,
        campaignType: CAMPAIGN_TYPE.EMAIL_COMPOSER,
        shouldDuplicate: true,
        query: '',
        status: '',
        allSelected: true,
        includedCustomerIds: [],
        excludedCustomerIds: [],
        ...campaign,
      })
      .build(),
  });

/**
 * `beginFollowUp` spreads its argument last, so these two values replace the email defaults, while
 * the rest stays: everybody selected and `shouldDuplicate` on.
 */
export const beginTextFollowUp = (campaignId: string) =>
  beginFollowUp(campaignId, { channel: CHANNEL.SMS, campaignType: CAMPAIGN_TYPE.QUICK_UPDATE });

/** If it reaches enough clients, the way there leads through a page that explains it. */
const openTextFollowUp = ({ id: campaignId }: BlastMarketingCampaign, potentialReach?: number) =>
  getUpsellingType({ action: ACTION.CREATE_SMS_CAMPAIGN, potentialReach }) === 'wizard'
    ? navigateTo(campaignFollowUpPath(campaignId))
    : beginTextFollowUp(campaignId);

/**
 * The return type of `followUpsOf` is taken from these keys, so an action it may return needs an
 * entry here. Callers treat the entries alike and pass the campaign and the reach to `open`; an
 * entry ignores what it doesn't need.
 */
export const FOLLOW_UPS = {
  [ACTION.CREATE_SMS_CAMPAIGN]: {
    // Labels and offers are functions, so the text is looked up when it is shown and not when the
    // module loads.
    label: () => __('Send as a text message'),
    qaType: 'campaign-send-as-text-message-button',
    icon: MessagePhoneIcon,
    open: openTextFollowUp,
    // Both English forms read the same, but `n__` takes a singular and a plural, and other
    // languages may need them to differ.
    offer: (reach: number) =>
      n__(
        '%{count} of these clients can be reached by text message, too.',
        '%{count} of these clients can be reached by text message, too.',
        reach,
      ),
  },
  [ACTION.RESEND_CAMPAIGN]: {
    label: () => __('Send again'),
    qaType: 'campaign-resend-unopened-button',
    icon: RepeatClockIcon,
    /** A mail is written again, for everybody who hasn't opened it. */
    open: ({ id, channel }: BlastMarketingCampaign) =>
      channel === CHANNEL.SMS
        ? navigateTo(campaignWizardPath('retargeting', id))
        : beginFollowUp(id, { status: RECIPIENT_STATUS.DELIVERED }),
    offer: () => __('A second message reminds clients who missed the first one.'),
  },
  [ACTION.CREATE_EMAIL_CAMPAIGN]: {
    label: () => __('Send an email'),
    qaType: 'campaign-send-as-email-button',
    icon: MailIcon,
    // The defaults already describe an email, so only `shouldDuplicate` is switched off. This
    // action is suggested after a text message, not after a mail.
    open: ({ id }: BlastMarketingCampaign) => beginFollowUp(id, { shouldDuplicate: false }),
    offer: () => __('An email has room for photos and everything you’d like to say.'),
  },
};

/**
 * A nullish result becomes an empty list, so callers can search and spread it without a check.
 */
const acknowledgedBanners = () =>
  readStoredJson(STORAGE_KEYS.acknowledgedBlastUpsellingBanners, v.array(v.string())) ?? [];

/**
 * Reads the storage afresh on each call and notifies nobody of changes, which is why the banner
 * also keeps its own state.
 */
export const isUpsellingBannerAcknowledged = (bannerId: string) => acknowledgedBanners().includes(bannerId);

/**
 * Appends to the stored list and writes it back whole. An id that is already there causes no
 * write, so closing the same banner twice doesn't lengthen the list.
 */
export function acknowledgeUpsellingBanner(bannerId: string) {
  const known = acknowledgedBanners();
  if (!known.includes(bannerId))
    STORAGE_KEYS.set(STORAGE_KEYS.acknowledgedBlastUpsellingBanners, JSON.stringify([...known, bannerId]));
}
