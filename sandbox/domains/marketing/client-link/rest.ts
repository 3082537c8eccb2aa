// Behind the link in a campaign's text message.
import { hasGoneOut } from '#sandbox/domains/marketing/campaigns/results.ts';
import { clientPage, escapeHtml } from '#sandbox/http/clientPage.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { CAMPAIGN_LINK_TYPE as LINK_TYPE } from '#src/marketing/wire.ts';

const MINUTE = 60_000;
const NOTHING_HERE = { ...clientPage('Nothing here', '<p>This link leads nowhere yet.</p>'), status: 404 };

export default restDomain(
  {
    'GET /:recipientId': ({ tables, world, params }) => {
      const recipient = tables.campaignRecipients.get(params.recipientId);
      const campaign = tables.campaigns.get(recipient?.campaignId);
      if (!recipient || !campaign || !hasGoneOut(campaign, world.clock.milliseconds)) return NOTHING_HERE;
      if (recipient.reaction !== 'clicked') {
        const after = Math.floor((world.clock.milliseconds - Date.parse(campaign.scheduledAt!)) / MINUTE);
        tables.campaignRecipients.change(recipient.id, { reaction: 'clicked', after });
        world.publish({ table: 'campaigns', businessId: campaign.businessId, ids: [campaign.id] });
      }
      if (campaign.smsLinkType === LINK_TYPE.CUSTOM_LINK)
        return { status: 302, headers: { Location: campaign.smsLink } };
      const { name } = tables.businesses.need(campaign.businessId);
      if (campaign.smsLinkType === LINK_TYPE.BOOK_NOW_LINK)
        return clientPage(name, '<p>Here clients book online.</p>');
      const mail = tables.campaigns.get(campaign.smsLink);
      return mail && hasGoneOut(mail, world.clock.milliseconds)
        ? clientPage(mail.title, `<p>A mail from ${escapeHtml(name)}</p>`)
        : NOTHING_HERE;
    },
  },
  '/c',
);
