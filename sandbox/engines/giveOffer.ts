/*
 * Turns a marketing offer into one manual reward template and gives each listed client a reward
 * from it. The template is added even if the list is empty.
 */
import type { Client } from '#sandbox/model/clients.ts';
import type { World } from '#sandbox/world/World.ts';
import type { OfferConfiguration } from '#src/marketing/wire.ts';
import { giveReward } from './giveReward.ts';

/** A special offer is a reward of each client who hears of it; the checkout takes it. */
export function giveOffer(
  { tables, clock }: World,
  businessId: string,
  offer: OfferConfiguration,
  clients: readonly Client[],
) {
  // Null in `pricingLevelIds` stands for all services. Otherwise the ids are copied, so the
  // template doesn't share the offer's list.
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
    productIds: [],
  });
  for (const client of clients) giveReward(tables, template, client.id, clock.now().toString());
}
