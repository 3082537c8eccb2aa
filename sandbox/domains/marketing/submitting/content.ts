// What a campaign must have before anybody gets it. A draft may lack all of it.
import { isWhole } from '#sandbox/domains/marketing/campaigns/firstWords.ts';
import type { Campaign } from '#sandbox/model/campaigns.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { CAMPAIGN_CHANNEL, CAMPAIGN_LINK_TYPE, CAMPAIGN_TYPE as TYPE } from '#src/marketing/wire.ts';
import { isEmail } from '#src/core/validators/isEmail.ts';
import { measure } from './message.ts';

/**
 * The link is checked only if the salon typed one itself, so a leftover smsLink doesn't matter
 * with another link type.
 */
function demandText(visit: Visit, { smsBody, smsLinkType, smsLink }: Campaign) {
  if (!smsBody.trim()) throw refusedForm([{ field: 'smsBody', code: 'blank' }]);
  if (!measure(visit, smsBody).valid) throw refusedForm([{ field: 'smsBody', code: 'too-long' }]);
  const isAddress = smsLinkType === CAMPAIGN_LINK_TYPE.CUSTOM_LINK;
  if (isAddress && !/^https?:\/\/[^\s/]/.test(smsLink))
    throw refusedForm([{ field: 'smsLink', code: 'invalid' }]);
}

/** Offers and vouchers lead clients to the online booking. */
function demandSubject({ tables, workspace }: Visit, { campaignType, offer, voucher }: Campaign) {
  if (campaignType !== TYPE.SPECIAL_OFFER && campaignType !== TYPE.VOUCHER) return;
  // One location that is online and not deleted is enough. The refusal names no field, as nothing
  // in the campaign itself could be corrected.
  if (!tables.locationsOf(workspace.id).some(({ isOnline, deletedAt }) => isOnline && !deletedAt))
    throw refusedForm([{ code: 'no-published-location' }]);
  if (campaignType === TYPE.SPECIAL_OFFER && !(offer && isWhole(offer)))
    throw refusedForm([{ field: 'offer', code: 'blank' }]);
  // Covers both a missing voucher and an empty list.
  if (campaignType === TYPE.VOUCHER && !voucher?.voucherTemplateIds.length)
    throw refusedForm([{ field: 'voucherTemplateIds', code: 'blank' }]);
}

function demandMail({ tables }: Visit, { id }: Campaign) {
  // The mail is stored under the campaign's own id.
  const mail = tables.emailTemplates.get(id);
  if (!mail?.document.blocks.length) throw refusedForm([{ field: 'document', code: 'blank' }]);
  if (!mail.emailSubject.trim()) throw refusedForm([{ field: 'emailSubject', code: 'blank' }]);
  // An empty reply address is fine, since only one that was filled in is checked.
  if (mail.emailReplyTo && !isEmail(mail.emailReplyTo))
    throw refusedForm([{ field: 'emailReplyTo', code: 'invalid' }]);
}

/**
 * Throws at the first thing that is lacking, and returns nothing if the campaign is complete. A
 * mail with the SMS boost has to pass the checks for its text as well.
 */
export function demandContent(visit: Visit, campaign: Campaign) {
  const isMail = campaign.channel === CAMPAIGN_CHANNEL.EMAIL;
  if (isMail) demandMail(visit, campaign);
  else demandSubject(visit, campaign);
  if (!isMail || campaign.smsBoostEnabled) demandText(visit, campaign);
}
