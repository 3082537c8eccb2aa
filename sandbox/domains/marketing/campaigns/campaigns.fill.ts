/*
 * Fills the main salon with campaigns, the clients who received them and the charges for text
 * messages. One index, where 0 is the newest, picks the idea, the status, the dates and the mix of
 * reactions. Each turn adds the campaign first, because recipients and charges refer to its id;
 * drafts stop there, and only text messages go on to a charge. Clients, employees, services,
 * pricing levels and voucher templates are read from the tables, so they have to be filled before.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import {
  CAMPAIGN_AUDIENCE as AUDIENCE,
  CAMPAIGN_CHANNEL as CHANNEL,
  CAMPAIGN_LINK_TYPE as LINK_TYPE,
  CAMPAIGN_TYPE as TYPE,
} from '#src/marketing/wire.ts';
import { priceOfTexts, withTax } from '#sandbox/engines/platform/costsOfCampaigns.ts';
import type { Campaign, CampaignRecipient } from '#sandbox/model/campaigns.ts';

// What a salon writes in the course of a year: title | channel | type | audience | a text message's words
const IDEAS = `
  Spring colour week | sms | special-offer | all-clients | Spring colour week at Fern & Fold: 20% off every colour until Sunday. Book here:
  New: LED facials | email | email-composer | recent-clients |
  We’ve missed you | sms | special-offer | lapsed-clients | It’s been a while! Here’s 10% off your next visit. Book here:
  The March letter | email | email-composer | all-clients |
  Late opening on Thursdays | sms | quick-update | all-clients | From this week, we’re open until 8 PM on Thursdays. See you after work? Book here:
  Vouchers for Mother’s Day | both | voucher | loyal-clients |
  Welcome to Fern & Fold | email | email-composer | new-clients |
  Beard trims on Mondays | sms | special-offer | clients-with-appointments | Mondays are for beards: 15% off every trim. Book here:
  Care after colour | email | email-composer | clients-with-sales |
  We open in Hackney | both | email-composer | all-clients |
  A gift for someone special | sms | voucher | loyal-clients | One size fits all: our gift vouchers. Choose one here:
  Closed on Easter Monday | sms | quick-update | clients-with-appointments | We’re closed on Easter Monday and back on Tuesday at 9 AM. Book here:
  Last appointments before the holidays | email | email-composer | recent-clients |
  Meet Wren, our new stylist | both | email-composer | clients-by-channel |
  Half-price blow-dries on Tuesdays | sms | special-offer | new-clients | Blow-dries are 50% off on Tuesday mornings. Book here:`
  .trim()
  .split('\n')
  .map((line) => line.split('|').map((cell) => cell.trim()));

/**
 * Used when the site sets no count of its own. With 15 ideas, 45 campaigns use each one three
 * times. campaigns.test.ts expects this number.
 */
const USUAL_COUNT = 45;

/**
 * The other statuses are counted from here: 0 to 6 are drafts, 7 and 8 await approval, 9 to 11 are
 * scheduled, 12 is being sent and the rest lie in the past.
 */
const DRAFTS = 7;

/**
 * Applies to the largest campaign only, and is capped by the number of clients.
 */
const MOST_RECIPIENTS = 300;

/** The status of a campaign by its position in the list: the newest haven't been sent yet. */
function fateOf(index: number, { clock, day }: Site): Pick<Campaign, 'state' | 'scheduledAt'> {
  const inHours = (hours: number) => clock.now().add({ hours }).toString();
  if (index < DRAFTS) return { state: 'draft', scheduledAt: null };
  if (index < DRAFTS + 2) return { state: 'awaiting-approval', scheduledAt: inHours(40 + index) };
  // Indexes 9, 10 and 11 give 40, 60 and 80 hours from now. The state is the same as for campaigns
  // already sent; only the time tells them apart.
  if (index < DRAFTS + 5) return { state: 'submitted', scheduledAt: inHours(20 * (index - DRAFTS)) };
  // This one goes to so many people that it is still being sent.
  if (index === DRAFTS + 5)
    return { state: 'submitted', scheduledAt: clock.now().subtract({ minutes: 10 }).toString() };
  // One every four days: index 13 went out on day -4, index 14 on day -8.
  return { state: 'submitted', scheduledAt: `${day(-4 * (index - DRAFTS - 5))}T10:30:00Z` };
}

/**
 * Repeats set the proportions: of eight mails, one is clicked and three are opened; of eight
 * texts, two are clicked and none is opened. Both lists must keep eight entries, because fill
 * picks by a remainder of 8.
 */
const REACTIONS = {
  [CHANNEL.EMAIL]: ['sent', 'delivered', 'delivered', 'delivered', 'opened', 'opened', 'opened', 'clicked'],
  [CHANNEL.SMS]: [
    'delivered',
    'delivered',
    'delivered',
    'clicked',
    'delivered',
    'sent',
    'delivered',
    'clicked',
  ],
} as const satisfies Record<string, readonly CampaignRecipient['reaction'][]>;

export default {
  tables: ['campaigns', 'campaignRecipients', 'platformCharges'],
  salons: ['main'],
  isLarge: true,
  fill(site) {
    const { tables, business, counts, clock, random, day } = site;
    const businessId = business.id;
    const clients = tables.clientsOf(businessId);
    // The salon must have an owner, whose id is read for every campaign.
    const owner = tables.employeesOf(businessId).find(({ roleId }) => roleId === 'owner')!;
    const levels = tables.pricingLevels
      .where(({ serviceId }) => tables.services.get(serviceId)?.businessId === businessId)
      .slice(0, 4);
    const vouchers = tables.voucherTemplates.where(
      (voucher) => voucher.businessId === businessId && !voucher.deletedAt,
    );
    const count = counts.campaigns ?? USUAL_COUNT;

    // The oldest first, as they were written.
    for (let index = count - 1; index >= 0; index--) {
      const [title = '', way = '', kind, audience, smsBody = ''] = IDEAS[index % IDEAS.length]!;
      const isLargest = index === DRAFTS + 5;
      // A campaign for both channels is stored as an email with multichannelSupport set. The
      // largest one is an email whatever its idea says, so it never leads to a charge for texts.
      const channel = way === 'sms' && !isLargest ? CHANNEL.SMS : CHANNEL.EMAIL;
      const campaignType = Object.values(TYPE).find((type) => type === kind)!;
      const fate = fateOf(index, site);
      // Written the day before it goes out, or yesterday if it hasn't been sent or is being sent.
      // Taking off a minute per index keeps the times distinct and in order: index 0 is at 16:00
      // and index 12 at 15:48 on the same day.
      const writtenAt =
        Date.parse(`${day(-4 * Math.max(0, index - DRAFTS - 5) - 1)}T16:00:00Z`) - index * 60_000;
      // The discount is read from the message itself, so '20% off' gives '20'; a special offer
      // without a percentage in its text would throw here. Even indexes cover all services, odd
      // ones the first four pricing levels. The creation time is capped at now.
      const campaign = tables.campaigns.add({
        id: tables.campaigns.newId(businessId),
        businessId,
        title,
        channel,
        multichannelSupport: way === 'both',
        campaignType,
        ...fate,
        audience: Object.values(AUDIENCE).find((one) => one === audience)!,
        approvedAt: null,
        segmentId: null,
        selection: null,
        smsBoostEnabled: way === 'both',
        smsBody,
        smsLinkType: LINK_TYPE.BOOK_NOW_LINK,
        smsLink: '',
        offer:
          campaignType === TYPE.SPECIAL_OFFER
            ? {
                discountType: 'percentage',
                discountValue: /(\d+)%/.exec(smsBody)![1]!,
                allServices: index % 2 === 0,
                includedServicePricingLevelIds: index % 2 ? levels.map(({ id }) => id) : [],
                includedPackageIds: [],
              }
            : null,
        voucher:
          campaignType === TYPE.VOUCHER
            ? { voucherTemplateIds: vouchers.slice(0, 2).map(({ id }) => id) }
            : null,
        createdById: owner.id,
        createdAt: new Date(Math.min(writtenAt, clock.milliseconds)).toISOString(),
        creationSource: null,
        upselledFromCampaignId: null,
      });
      if (fate.state === 'draft') continue;

      const most = isLargest ? (counts.recipients ?? MOST_RECIPIENTS) : 20 + random.below(60);
      // Recipients are a run of neighbouring clients that wraps round at the end: with 100 clients
      // and a start at 90, turn 15 reaches client 5. As there are never more turns than clients,
      // nobody is added twice to a campaign.
      const first = isLargest ? 0 : random.below(clients.length);
      // Adding the index shifts the mix from one campaign to the next: index 13 starts at entry 5,
      // which for a mail is 'opened'.
      for (let turn = 0; turn < Math.min(most, clients.length); turn++)
        tables.campaignRecipients.add({
          id: crypto.randomUUID(),
          businessId,
          campaignId: campaign.id,
          clientId: clients[(first + turn) % clients.length]!.id,
          reaction: REACTIONS[channel][(turn + index) % 8]!,
          after: 2 + random.below(600),
        });
      if (channel !== CHANNEL.SMS) continue;
      // Takes the same minimum as the loop above, so the price covers exactly the recipients that
      // were added.
      const price = priceOfTexts(business, smsBody, Math.min(most, clients.length));
      const { subtotal, tax } = withTax(business, price);
      tables.platformCharges.add({
        id: tables.platformCharges.newId(businessId),
        businessId,
        purpose: 'campaign',
        subjectId: campaign.id,
        subtotal,
        tax,
        method: { variant: 'visa', label: '•••• 4242' },
        paidAt: campaign.createdAt,
        refundedAt: null,
      });
    }
  },
} satisfies Filling;
