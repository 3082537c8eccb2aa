/*
 * Opens the campaign wizard for a new email campaign that starts from a given template and its
 * parameters. Everything the wizard needs travels in the navigation's state, together with the
 * current address as the place to return to.
 */
import { navigateTo } from '#src/core/routing/navigation.ts';
import {
  CampaignCreationStateBuilder,
  CampaignLocationStateBuilder,
} from '#src/marketing/campaign-wizard/campaignEntryState.ts';
import { currentAddress } from '#src/marketing/deals/dealsReturnPath.ts';
import { BLAST_CAMPAIGN_CREATE_PATH } from '#src/marketing/paths.ts';
import {
  CAMPAIGN_CHANNEL,
  CAMPAIGN_TYPE,
  type CampaignTemplateId,
  type EmailTemplateParams,
} from '#src/marketing/wire.ts';

/** Begins an email campaign about a link, a deal or a voucher: its mail is filled in already. */
export function beginEmail(template: CampaignTemplateId, params: EmailTemplateParams) {
  // Both builders fill this one object in place, as their results aren't kept, so they must run
  // before the navigation.
  const userState = {};
  CampaignLocationStateBuilder.instance(userState)
    .withRedirectFrom(currentAddress())
    .withCreateNewCampaignState({
      channel: CAMPAIGN_CHANNEL.EMAIL,
      campaignType: CAMPAIGN_TYPE.EMAIL_COMPOSER,
      multichannelSupport: false,
    });
  CampaignCreationStateBuilder.instance(userState).withEmailTemplate(template, params);
  navigateTo(BLAST_CAMPAIGN_CREATE_PATH, { userState });
}
