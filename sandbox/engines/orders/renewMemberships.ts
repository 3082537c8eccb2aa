// What becomes of a recurring membership at the end of each period: the client is asked to pay for the next one, or has
// agreed to be charged, and without a payment it ends.
import { morningsIn } from '#sandbox/engines/automatedMessages/due.ts';
import { newOrder } from './orders.ts';
import { addItem } from './fillCart.ts';
import { payByCard } from './payByCard.ts';
import { describeCard } from '#sandbox/engines/payments/cards.ts';
import type { CardOnFile } from '#sandbox/model/cards.ts';
import type { MembershipEvent, MembershipRenewal } from '#sandbox/model/memberships.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { newTimesIn, type Span } from '#sandbox/world/everyMinute.ts';
import type { World } from '#sandbox/world/World.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { addDays, daysAfter, isDue, latestPeriodOf, type Period } from '#sandbox/engines/prices/periods.ts';
import { cardOf, isAsAgreed, nextOffer, type Offer, placeOf } from '#sandbox/engines/prepaid/renewals.ts';
import { tellMember } from '#sandbox/engines/prepaid/tellMember.ts';
import { takesCards } from '#sandbox/engines/payments/takesCards.ts';
import { type Author, authorFor } from '#sandbox/world/author.ts';

/** How long a membership can still be renewed after its end. */
const DAYS_TO_PAY = 7;

/** Makes the sale of the next period. Nothing happens if the bank declines. */
export function renewByCard(
  author: Author,
  period: Period,
  { template }: Offer,
  card: Pick<CardOnFile, 'id'>,
) {
  const order = newOrder(author, placeOf(author.tables, period), period.clientId);
  const filled = addItem(author, order, { itemType: 'MEMBERSHIP', itemId: template.id });
  // Each item carries the id of the period it renews. That has to be set before payByCard, because
  // payByCard saves the cart and takes the payment in one go.
  const items = filled.items.map((item) => ({ ...item, renewsId: period.id }));
  return payByCard(author, { ...filled, items }, card);
}

/**
 * The event is spread after the default note and status, so a caller can replace these two. The
 * id, the membership, the employee and the time come later and can't be replaced. Without a status
 * in the event, the period's own is recorded.
 */
function note({ tables, now, employeeId, publish }: Author, period: Period, event: Partial<MembershipEvent>) {
  const { id: membershipId, businessId, status } = period;
  const id = tables.membershipEvents.newId(businessId);
  tables.membershipEvents.add({
    note: '',
    status,
    ...event,
    id,
    businessId,
    membershipId,
    employeeId,
    at: now,
  });
  publish({ table: 'memberships', businessId, ids: [membershipId] });
}

/**
 * Does nothing for an author without tellTeam.
 */
const tellDesk = (
  { tellTeam }: Author,
  { businessId, locationId, clientId }: Period,
  type: 'membership_due' | 'membership_canceled' | 'payment_failed',
  amount?: string,
) => tellTeam?.({ type, businessId, locationId, clientId, amount, employeeIds: [] });

/** Ends it with the last day that is paid. */
export function cancelMembership(
  author: Author,
  renewal: MembershipRenewal,
  { reason, note: words = '' }: Pick<Partial<MembershipEvent>, 'reason' | 'note'> = {},
) {
  const { tables, now, today } = author;
  const period = latestPeriodOf(tables, renewal);
  // A renewal that has ended is left alone, so a second call neither records the end twice nor
  // writes to the client again.
  if (!period || renewal.endedAt) return;
  // The end date takes it out of renewalsToCome, and without a card nothing is left to charge.
  tables.membershipRenewals.change(renewal.id, { endedAt: now, card: null });
  note(author, period, { status: 'CANCELLED', reason, note: words });
  tellMember(author, renewal, period, ({ say, date }) => {
    if (reason === 'unpaid')
      return say(
        'your $1 membership has been canceled, because it wasn’t renewed. Nothing was charged.',
        period.name,
      );
    // The last day itself still counts as usable: with validUntil on 31 March, the client reads
    // "until 31 March" on that day, and the shorter text from 1 April.
    const told =
      period.validUntil < today
        ? say('your $1 membership has been canceled. You won’t be charged again.', period.name)
        : say(
            'your $1 membership has been canceled. You can use it until $2, and you won’t be charged again.',
            period.name,
            date(period.validUntil),
          );
    return [told, words].filter(Boolean).join(' ');
  });
  // The desk only hears of it when a reason was given.
  if (reason) tellDesk(author, period, 'membership_canceled');
}

/** The salon has taken it off its menu. */
function letEnd(author: Author, renewal: MembershipRenewal, period: Period) {
  // Unlike cancelMembership, this records no reason and doesn't tell the desk. The period keeps
  // its last day.
  author.tables.membershipRenewals.change(renewal.id, { endedAt: author.now, card: null });
  note(author, period, { status: 'CANCELLED' });
  tellMember(author, renewal, period, ({ say, date }) =>
    say(
      'your $1 membership ends on $2. We no longer offer it, so it won’t be renewed.',
      period.name,
      date(period.validUntil),
    ),
  );
}

/** Three days before the end. A card is charged on the last day, and never more than its client knows of. */
function ask(author: Author, renewal: MembershipRenewal, period: Period, offer: Offer) {
  const { tables, today } = author;
  const { template, price } = offer;
  const { name, validUntil, businessId } = period;
  const card = cardOf(author, renewal, period, offer);
  // Without an earlier agreement, today's price stands in for the agreed one, so nothing counts as
  // dearer. If 50 was agreed and the price is now 55, the card is dropped below until the client
  // agrees again. If it is now 45, the card stays and 45 becomes the agreed price.
  const { agreedPrice = price } = renewal.card ?? {};
  const isDearer = compareAmounts(price, agreedPrice) > 0;
  // With lastDay, seeTo knows that this period has been asked about and doesn't ask again the next
  // morning. The day in "on" holds back a charge on the same day and can move the deadline for
  // paying.
  tables.membershipRenewals.change(renewal.id, {
    asked: { lastDay: validUntil, on: today },
    card: card && !isDearer ? { id: card.id, agreedPrice: price } : null,
  });
  const isReached = tellMember(author, renewal, period, (words, link) => {
    const { say, price: money, date } = words;
    const end = date(validUntil);
    if (!takesCards(tables, businessId))
      return say(
        'your $1 membership ends on $2. You can renew it at the salon for $3.',
        name,
        end,
        money(price),
      );
    if (card && isDearer)
      return say(
        'your $1 membership ends on $2. It now costs $3 instead of $4, so we’ll only charge your card if you agree: $5',
        name,
        end,
        money(price),
        money(agreedPrice),
        link,
      );
    if (card)
      return say(
        'your $1 membership ends on $2. On that day, we’ll renew it and charge $3 to your $4. You can change this until then: $5',
        name,
        end,
        money(price),
        describeCard(card),
        link,
      );
    // This is the end of the period on offer, not the last day to pay for it.
    const next = daysAfter(author, period, template.expirationPeriod).validUntil!;
    return say(
      'your $1 membership ends on $2. Renew it until $3 for $4: $5',
      name,
      end,
      date(next),
      money(price),
      link,
    );
  });
  // The desk has to step in if the message didn't reach the client, or if the client can only pay
  // at the salon.
  if (!isReached || !takesCards(tables, businessId)) tellDesk(author, period, 'membership_due', price);
}

/** The client is asked anew if it isn't what they have agreed to, or if the salon takes no cards any more. */
function charge(author: Author, renewal: MembershipRenewal, period: Period, offer: Offer) {
  const { tables } = author;
  const card = cardOf(author, renewal, period, offer);
  // The card is set here because seeTo calls this only for a renewal that has one.
  const isDearer = compareAmounts(offer.price, renewal.card!.agreedPrice) > 0;
  if ((card && isDearer) || !isAsAgreed(tables, period, offer)) return ask(author, renewal, period, offer);
  // If cardOf finds no card, it goes on below just as if the bank had declined.
  if (card && renewByCard(author, period, offer, card)) return;
  // Without the card, seeTo turns to the deadline from the next morning on, so a declined card
  // isn't tried again.
  tables.membershipRenewals.change(renewal.id, { card: null });
  note(author, period, { reason: 'declined' });
  const isReached = tellMember(author, renewal, period, ({ say, price }, link) =>
    say(
      'we couldn’t charge your card, so your $1 membership hasn’t been renewed yet. Pay $2 here to keep it: $3',
      period.name,
      price(offer.price),
      link,
    ),
  );
  tellDesk(author, period, isReached ? 'payment_failed' : 'membership_due', offer.price);
}

function seeTo(author: Author, renewal: MembershipRenewal) {
  const { tables, today } = author;
  const period = latestPeriodOf(tables, renewal);
  // A client who isn't found gives undefined, which isn't null either, so the renewal is skipped
  // as for a deleted client.
  if (!period || !isDue(author, renewal) || tables.clients.get(period.clientId)?.deletedAt !== null) return;
  const { validUntil } = period;
  const { asked } = renewal;
  const offer = nextOffer(tables, period);
  if (!offer) return letEnd(author, renewal, period);
  if (asked?.lastDay !== validUntil) return ask(author, renewal, period, offer);
  if (renewal.card) {
    // Asked on 28 March for a period until 31 March, the client is charged on the 31st. Asked on
    // the 31st itself, they are charged on 1 April at the earliest.
    if (today >= validUntil && today > asked.on) charge(author, renewal, period, offer);
    return;
  }
  // Whoever was asked late has as much time as everybody else.
  const last = addDays(asked.on > validUntil ? asked.on : validUntil, DAYS_TO_PAY);
  // For a period until 31 March, asked about on 28 March, the last day to pay is 7 April and it is
  // canceled on the 8th. Asked only on 3 April, the client has until the 10th.
  if (today > last) cancelMembership(author, renewal, { reason: 'unpaid' });
}

const renewalsToCome = (tables: Tables, businessId: string) =>
  tables.membershipRenewalsOf(businessId).filter(({ endedAt }) => !endedAt);

/** Once a day, in the morning. */
export function seeToRenewals(world: World, span: Span) {
  const { tables } = world;
  for (const business of tables.businesses.all()) {
    // However many mornings a span holds, each business gets a single pass, and none without a
    // morning.
    if (!morningsIn(business, newTimesIn(business, span)).length) continue;
    // Each renewal is read again by its id once its turn comes, so seeTo works on the row as it is
    // then, not as it was when the list was made.
    for (const { id } of renewalsToCome(tables, business.id))
      world.alone(() => seeTo(authorFor(world, business.id, null), tables.membershipRenewals.need(id)));
  }
}
