// Behind the link in a campaign's text message.
import type { Campaign } from '#sandbox/model/campaigns.ts';
import { react } from '#sandbox/domains/marketing/campaigns/reactions.ts';
import { hasGoneOut } from '#sandbox/domains/marketing/campaigns/results.ts';
import { writeCampaignMail } from '#sandbox/domains/marketing/emails/rendering.ts';
import { linkToOffer } from '#sandbox/engines/rewards/giveOffer.ts';
import { bookingPath } from '#sandbox/engines/calendar/bookingPath.ts';
import { page } from '#sandbox/http/answers.ts';
import { clientPage } from '#sandbox/http/clientPage.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { World } from '#sandbox/world/World.ts';
import { unsubscribePath } from '#sandbox/engines/automatedMessages/write.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { LINK_GENERATOR_TYPES } from '#src/catalog/paths.ts';
import { CAMPAIGN_LINK_TYPE as LINK_TYPE, CAMPAIGN_TYPE as TYPE } from '#src/marketing/wire.ts';

/**
 * A recipient id that isn't found and a mail that can't be shown yet get this same answer. The
 * status stands after the spread, so 404 wins over a status in the page itself.
 */
const NOTHING_HERE = {
  ...clientPage('This link doesn’t work yet', '<p>Please try again later.</p>'),
  status: 404,
};

/**
 * Only a voucher campaign that has its voucher leads to the vouchers, with the template ids joined
 * by commas. A voucher campaign without one takes the second branch, where the offer stays
 * undefined and the path carries none. `link` is the recipient's id from the address.
 */
function whatItPromises(
  tables: Tables,
  { businessId, campaignType, voucher, offerKey }: Campaign,
  clientId: string,
  link: string,
) {
  const business = tables.businesses.need(businessId);
  return campaignType === TYPE.VOUCHER && voucher
    ? bookingPath(business, { vouchers: voucher.voucherTemplateIds.join() }, LINK_GENERATOR_TYPES.VOUCHERS)
    : bookingPath(business, {
        offer:
          campaignType === TYPE.SPECIAL_OFFER ? linkToOffer(tables, clientId, offerKey, link) : undefined,
      });
}

const leavingLink = ({ tables, addressOf }: World, { id, mobileNumber }: Client) =>
  addressOf(unsubscribePath(tables, id, mobileNumber ?? undefined));

export default restDomain(
  {
    'GET /:recipientId': ({ tables, world, params }) => {
      // This comes before the kind of link is looked at, so a visit that ends on the 404 page has
      // been passed on as a click too.
      const reached = react(world, params.recipientId, 'clicked');
      if (!reached) return NOTHING_HERE;
      const { campaign, client } = reached;
      if (campaign.smsLinkType === LINK_TYPE.CUSTOM_LINK)
        return { status: 302, headers: { Location: campaign.smsLink } };
      if (campaign.smsLinkType === LINK_TYPE.BOOK_NOW_LINK)
        return {
          status: 302,
          headers: { Location: whatItPromises(tables, campaign, client.id, params.recipientId!) },
        };
      // For the remaining kinds of link, `smsLink` holds the id of another campaign, and that
      // campaign's mail template is stored under the same id. Both have to exist, and the mail
      // must have gone out by the sandbox's clock, before its text is shown.
      const mail = tables.campaigns.get(campaign.smsLink);
      const template = tables.emailTemplates.get(mail?.id);
      return mail && template && hasGoneOut(mail, world.clock.milliseconds)
        ? page(
            writeCampaignMail(world, template, { client, unsubscribeUrl: leavingLink(world, client) }).html,
          )
        : NOTHING_HERE;
    },
  },
  '/c',
);
