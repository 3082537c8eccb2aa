// What came of a campaign. All of it is worked out from who got the message and what they did afterwards.
import { priceOfBooking } from '#sandbox/engines/prices/visitPrices.ts';
import { amountsIn } from '#sandbox/engines/sales/clientSales.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { CAMPAIGN_STATUS as STATUS, type CampaignStatus, RECIPIENT_STATUS } from '#src/marketing/wire.ts';
import type { Campaign, CampaignRecipient } from '#sandbox/model/campaigns.ts';

const MINUTE = 60_000;
/** How many messages can be sent in a minute. */
const SENT_IN_A_MINUTE = 10;
/** So long after a click a visit or a purchase counts for the campaign. */
const COUNTS_FOR = 30 * 24 * 60 * MINUTE;

/**
 * Only meaningful once a time is set: a draft without one must not get this far, which is why
 * callers look at the state first.
 */
const sentAt = ({ scheduledAt }: Campaign) => Date.parse(scheduledAt!);

/**
 * Each minute begun counts in full: 25 recipients take 3 minutes. Without recipients, sending ends
 * the moment it begins.
 */
export const completedAt = (tables: Tables, campaign: Campaign) =>
  sentAt(campaign) + Math.ceil(tables.recipientsOfCampaign(campaign.id).length / SENT_IN_A_MINUTE) * MINUTE;

/**
 * The checks follow the order of events, and each moment already belongs to the next status: at
 * exactly the time of sending a campaign is no longer scheduled.
 */
export function statusAt(tables: Tables, campaign: Campaign, now: number): CampaignStatus {
  if (campaign.state !== 'submitted') return campaign.state;
  if (campaign.approvedAt && now < Date.parse(campaign.approvedAt)) return STATUS.AWAITING_APPROVAL;
  if (now < sentAt(campaign)) return STATUS.SCHEDULED;
  return now < completedAt(tables, campaign) ? STATUS.PENDING : STATUS.COMPLETED;
}

export const hasGoneOut = (campaign: Campaign, now: number) =>
  campaign.state === 'submitted' && now >= sentAt(campaign);

const priceOf = (tables: Tables, { id }: Appointment) =>
  addAmounts(...tables.bookingsOf(id).map((booking) => priceOfBooking(tables, booking)));

/** A visit counts as a booking, and as a sale once it is paid. */
function broughtBy(tables: Tables, clientId: string, clickedAt: number) {
  const isInTime = ({ createdAt }: { createdAt: string }) => {
    const after = Date.parse(createdAt) - clickedAt;
    // Both ends count: something made at the moment of the click, or exactly 30 days after it, is
    // in time.
    return after >= 0 && after <= COUNTS_FOR;
  };
  const visits = tables
    .appointmentsOfClient(clientId)
    .filter((visit) => isInTime(visit) && visit.status !== 'CANCELLED' && visit.status !== 'NO_SHOW');
  const booked = new Set(visits.map(({ id }) => id));
  // A sale counts if it was made in time or if it pays for a visit that was booked in time,
  // however late the payment comes.
  const sales = tables
    .salesOfClient(clientId)
    .filter(
      (sale) =>
        !sale.voidance &&
        !sale.originalSaleId &&
        (isInTime(sale) || sale.appointmentIds.some((id) => booked.has(id))),
    );
  // A paid visit moves from the bookings to the sales, so its value is not counted twice. Of two
  // visits at 40 each, one of them paid, 40 remains in bookings while the count of appointments
  // stays 2.
  const paid = new Set(sales.flatMap(({ appointmentIds }) => appointmentIds));
  const open = visits.filter(({ id }) => !paid.has(id));
  const refunds = sales.flatMap(({ id }) => tables.refundsOf(id)).filter(({ voidance }) => !voidance);
  return {
    appointmentsCount: booked.size,
    bookingsValue: addAmounts(...open.map((visit) => priceOf(tables, visit))),
    salesValue: addAmounts(...[...sales, ...refunds].flatMap(amountsIn)),
    hasBought: sales.length > 0,
    hasBooked: open.length > 0,
  };
}

const NOTHING = {
  appointmentsCount: 0,
  bookingsValue: '0',
  salesValue: '0',
  hasBought: false,
  hasBooked: false,
};

export function outcomeOf(
  tables: Tables,
  campaign: Campaign,
  { clientId, reaction, after }: CampaignRecipient,
  now: number,
) {
  if (!hasGoneOut(campaign, now)) return { reaction: null, status: null, activeAt: null, ...NOTHING };
  const reactedAt = sentAt(campaign) + after * MINUTE;
  const isThere = reactedAt <= now;
  // The stored reaction only shows once its minute has come. With 'opened' after 20 minutes and
  // sending at 12:00, the recipient stands at 'sent' at 12:10 and at 'opened' from 12:20.
  const reached = isThere ? reaction : 'sent';
  // Only a click ties later visits and sales to the campaign; a client who merely opened the
  // message brings nothing.
  const brought = reached === 'clicked' ? broughtBy(tables, clientId, reactedAt) : NOTHING;
  const status = brought.hasBought
    ? RECIPIENT_STATUS.PURCHASED
    : brought.hasBooked
      ? RECIPIENT_STATUS.BOOKED
      : reached;
  return { reaction: reached, status, activeAt: isThere ? reactedAt : sentAt(campaign), ...brought };
}

export function figuresOf(tables: Tables, campaign: Campaign, now: number) {
  const recipients = tables.recipientsOfCampaign(campaign.id);
  const outcomes = recipients.map((recipient) => outcomeOf(tables, campaign, recipient, now));
  // Each step includes the later ones, so a click also counts as opened and delivered. Before
  // sending, reactions are null and every count is 0.
  const count = (...reactions: string[]) =>
    outcomes.filter(({ reaction }) => reaction && reactions.includes(reaction)).length;
  const bringing = outcomes.filter(({ hasBought, hasBooked }) => hasBought || hasBooked);
  return {
    sentTo: recipients.length,
    delivered: count('delivered', 'opened', 'clicked'),
    opened: count('opened', 'clicked'),
    clicked: count('clicked'),
    appointmentsCount: bringing.reduce((sum, one) => sum + one.appointmentsCount, 0),
    bookingsValue: addAmounts(...bringing.map((one) => one.bookingsValue)),
    salesValue: addAmounts(...bringing.map((one) => one.salesValue)),
  };
}
