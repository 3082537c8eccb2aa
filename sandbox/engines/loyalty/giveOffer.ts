// A special offer is a reward for each client who is told about it; it can be used at the checkout and in online
// booking.
import type { Client } from '#sandbox/model/clients.ts';
import type { Reward, RewardTemplate } from '#sandbox/model/loyalty.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import type { OfferConfiguration } from '#src/marketing/wire.ts';
import { giveReward, giveRewardOnce } from './giveReward.ts';
import { ledgerOf } from './ledger.ts';
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import { rewardIdsIn, usesLeftOf } from '#sandbox/engines/prices/ledgers.ts';

/** Gives the key for the link that leads to it. */
export function giveOffer(
  { tables, clock }: World,
  businessId: string,
  offer: OfferConfiguration,
  clients: readonly Client[],
): string {
  const offerKey = crypto.randomUUID();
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
    giveReward(tables, template, client.id, clock.now().toString(), { cause: offerKey });
  return offerKey;
}

export const describeOffer = (
  { type, value }: Pick<RewardTemplate, 'type' | 'value'>,
  { say, percent, price }: ClientWords,
) => say('$1 off', type === 'PERCENTAGE_DISCOUNT' ? percent(value) : price(value));

export const offerWith = (
  { rewardTemplates }: Tables,
  businessId: string,
  key: string | null | undefined,
): RewardTemplate | undefined =>
  key ? rewardTemplates.find((one) => one.offerKey === key && one.businessId === businessId) : undefined;

/** Used for prices that are shown before somebody has the reward. */
const sampleReward = ({ id: templateId, businessId, value }: RewardTemplate): Reward => ({
  id: '',
  businessId,
  clientId: '',
  templateId,
  value,
  saleIds: [],
  uses: 1,
});

/** What the offer still gives to a client. Who doesn't have it yet can claim it, so it gives them everything. */
export function offerLeft(tables: Tables, clientId: string | undefined, template: RewardTemplate) {
  const held = tables.rewardsOfClient(clientId ?? '').find(({ cause }) => cause === template.offerKey);
  if (!held) return sampleReward(template);
  const isTaken = tables.appointmentsOfClient(held.clientId).some(({ status, purchaseOrderId }) => {
    const order = tables.orders.get(purchaseOrderId);
    return status !== 'CANCELLED' && order && rewardIdsIn(order).includes(held.id);
  });
  return usesLeftOf(held) > 0 && !isTaken ? held : undefined;
}

/** Gives the reward to a client who books through the link, once. */
export function claimOffer(world: World, clientId: string, template: RewardTemplate) {
  giveRewardOnce(ledgerOf(world), clientId, template.id, template.offerKey!);
  return offerLeft(world.tables, clientId, template);
}
