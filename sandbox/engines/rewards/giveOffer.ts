// A special offer is a reward for each client who is told about it, until its last day; it can be used at the checkout and
// in online booking.
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Reward, RewardTemplate } from '#sandbox/model/loyalty.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { OFFER_DAYS, type OfferConfiguration } from '#src/marketing/wire.ts';
import { giveReward } from './giveReward.ts';
import { endOfDay } from '#sandbox/engines/prices/sold.ts';
import { lastsFor, unsettledVisitsOf, rewardIdsIn, usesLeftOf } from '#sandbox/engines/prices/ledgers.ts';

/** The last day of an offer that is sent today. */
export const lastDayOf = (world: World, businessId: string, offer?: OfferConfiguration) =>
  offer?.lastDay ||
  todayIn(world, world.tables.businesses.need(businessId).timeZone).add({ days: OFFER_DAYS }).toString();

/** Gives the key that all its rewards have as their cause. */
export function giveOffer(
  world: World,
  businessId: string,
  offer: OfferConfiguration,
  clients: readonly Client[],
): string {
  const { tables, clock } = world;
  const offerKey = crypto.randomUUID();
  const expiresAt = endOfDay(tables, businessId, lastDayOf(world, businessId, offer));
  const template = tables.rewardTemplates.add({
    id: tables.rewardTemplates.newId(businessId),
    businessId,
    type: offer.discountType === 'percentage' ? 'PERCENTAGE_DISCOUNT' : 'AMOUNT_DISCOUNT',
    origin: 'MANUAL',
    name: 'Special offer',
    value: offer.discountValue,
    minOrderAmount: null,
    allowStacking: false,
    pricingLevelIds: offer.allServices ? null : [...offer.includedServicePricingLevelIds],
    bundleIds: offer.allServices ? null : [...offer.includedPackageIds],
    productIds: [],
    offerKey,
  });
  for (const client of clients)
    giveReward(tables, template, client.id, clock.now().toString(), { cause: offerKey, expiresAt });
  return offerKey;
}

export const describeOffer = (
  { type, value }: Pick<RewardTemplate, 'type' | 'value'>,
  { say, percent, price }: ClientWords,
) => say('$1 off', type === 'PERCENTAGE_DISCOUNT' ? percent(value) : price(value));

export interface Offer {
  template: RewardTemplate;
  /** Of whoever got the message. */
  reward: Reward;
}

/**
 * The key for a client's own link to an offer, which their message names: whoever opens it there has the reward,
 * whatever they type. Nothing if they have got none.
 */
export function linkToOffer(tables: Tables, clientId: string, offerKey: string | undefined, link: string) {
  if (tables.rewardsWithLink(link).length) return link;
  const own = tables.rewardsOfClient(clientId).find((one) => one.cause === offerKey && !one.link);
  return own && tables.rewards.change(own.id, { link }).link;
}

/** What a link leads to. An automated mail has an offer of its own, whose key is in its links. */
export function offerWith(
  tables: Tables,
  businessId: string,
  key: string | null | undefined,
): Offer | undefined {
  if (!key) return undefined;
  const [linked] = tables.rewardsWithLink(key);
  const given = linked ? [linked] : tables.rewards.where(({ cause }) => cause === key);
  const [reward] = given;
  if (!reward || given.length > 1 || reward.businessId !== businessId) return undefined;
  const template = tables.rewardTemplates.need(reward.templateId);
  return template.offerKey ? { template, reward } : undefined;
}

export const hasEnded = ({ clock }: World, { reward: { endedAt, expiresAt } }: Offer) =>
  Boolean(endedAt) || (expiresAt ? Date.parse(expiresAt) < clock.milliseconds : false);

/**
 * What the offer still gives to a client: the reward of whoever got the message, unless they have used their own. That one
 * is never taken for it, because anybody can type their name.
 */
export function offerLeft(tables: Tables, clientId: string | undefined, { reward }: Offer, date?: string) {
  const isTaken = ({ id, clientId: holderId }: Reward) =>
    tables.appointmentsOfClient(holderId).some(({ status, purchaseOrderId }) => {
      const order = tables.orders.get(purchaseOrderId);
      return status !== 'CANCELLED' && order && rewardIdsIn(order).includes(id);
    });
  const isLeft = (one: Reward) => usesLeftOf(one) > 0 && lastsFor(tables, one, date) && !isTaken(one);
  const own = tables.rewardsOfClient(clientId ?? '').find(({ cause }) => cause === reward.cause);
  return isLeft(reward) && (!own || isLeft(own)) ? reward : undefined;
}

/** For a client who books through the link: the reward is theirs from now on, and nobody else's. */
export function claimOffer(world: World, clientId: string, offer: Offer, date: string) {
  const { tables } = world;
  const left = offerLeft(tables, clientId, offer, date);
  if (!left || left.clientId === clientId) return left;
  const claimed = tables.rewards.change(left.id, { clientId });
  world.publish({ table: 'rewards', businessId: left.businessId, ids: [left.id] });
  return claimed;
}

/** Ends it for everybody who hasn't booked with it yet. */
export function endOffer(world: World, businessId: string, offerKey: string) {
  const { tables, clock } = world;
  const isCounted = ({ id, clientId }: Reward) =>
    unsettledVisitsOf(tables, clientId).some(({ purchaseOrderId }) => {
      const agreed = tables.orders.get(purchaseOrderId);
      return agreed && rewardIdsIn(agreed).includes(id);
    });
  const open = tables.rewards
    .where(({ cause, endedAt }) => cause === offerKey && !endedAt)
    .filter((reward) => usesLeftOf(reward) > 0 && !isCounted(reward));
  for (const { id } of open) tables.rewards.change(id, { endedAt: clock.now().toString() });
  world.publish({ table: 'rewards', businessId, ids: open.map(({ id }) => id) });
}
