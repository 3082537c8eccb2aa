/*
 * Shows which rewards a client can use on an order, applies the chosen ones, and sells new rewards
 * for loyalty points. Queries put the cart, its reward options and any hindrance into wire form,
 * and the preview prices a choice without saving it. Updating an order's rewards runs the same
 * choice through saveCart. Redeeming checks permission, offer and points before it creates the
 * reward and then takes the points off the client.
 */
import { describePortion, explain, valueOnWire } from '#sandbox/engines/onWire/itemsOnWire.ts';
import type { OrderOnWire } from '#sandbox/engines/onWire/orderOnWire.ts';
import { workspaceSettingOnWire } from '#sandbox/engines/onWire/settingOnWire.ts';
import { templateOnWire } from '#sandbox/engines/onWire/templateOnWire.ts';
import { giveReward } from '#sandbox/engines/rewards/giveReward.ts';
import { orderAtCheckout, orderWithOpenCart, saveCart } from '#sandbox/engines/orders/orders.ts';
import { refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import { movePoints, spendablePointsOf } from '#sandbox/engines/loyalty/loyalty.ts';
import { pointsOffersOnSale } from '#sandbox/engines/menu/offMenu.ts';
import { itemsWith, pointsOf, usesLeftOf } from '#sandbox/engines/prices/ledgers.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import {
  chooseRewards,
  discountOfReward,
  hindranceOfReward,
  rewardOptions,
  rewardValueTypeOf,
  type Hindrance,
  type RewardChoice,
} from '#sandbox/engines/prices/rewards.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { PointsOffer } from '#sandbox/model/loyalty.ts';
import type { Cart } from '#sandbox/model/orders.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * As sent by the client app, so redeem checks the points against the offer before using them.
 */
interface Redemption {
  customerId: string;
  pointsStoreRewardTemplateId: string;
  pointsAmount: number;
}

/**
 * No hindrance stays null. Otherwise the type name is built from the hindrance's kind, so a new
 * kind needs a matching type in the schema.
 */
const reasonOnWire = (visit: Visit, hindrance: Hindrance | null) =>
  hindrance && {
    ...hindrance,
    explanation: explain(visit, hindrance),
    __typename: `Checkout_RewardNotApplicableReason${hindrance.kind}`,
  };

const rewardsOnWire = (visit: Visit, cart: Cart) =>
  rewardOptions(visit.tables, cart).map(({ reward, template, selected, hindrance }) => {
    const discount = discountOfReward(visit.tables, reward);
    // A reward on the whole sale keeps its item ids in the cart's discounts. Without such an
    // entry, the items that carry the reward themselves are counted.
    const onWhole = cart.discounts.find(({ type, id }) => type === 'REWARD' && id === reward.id);
    // The template is spread first so that the client's own reward id replaces the template's id.
    // A reward without a limit passes its empty uses on instead of a remaining count.
    return {
      ...template,
      id: reward.id,
      customName: null,
      value: valueOnWire(discount),
      b2bLabel: { title: template.name, description: describePortion(visit, discount) },
      usageRemaining: reward.uses && usesLeftOf(reward),
      usageQuantity: reward.uses,
      selected,
      selectable: !hindrance,
      unselectableReason: reasonOnWire(visit, hindrance),
      appliedToItemsCount: (onWhole?.itemIds ?? itemsWith(cart.items, 'REWARD', reward.id)).length,
    };
  });

/**
 * With 100 base points and a minimum of 250 this gives 250; with no minimum it gives 100.
 */
const leastPointsOf = ({ basePoints, minimumPointsAmount }: PointsOffer) =>
  Math.max(basePoints, minimumPointsAmount ?? 0);

/**
 * Lists offers the client has enough points for at the lowest price. An order without a client
 * gets none. Offers that do not suit the cart stay in the list, marked with the reason.
 */
function redeemableOnWire(visit: Visit, cart: Cart) {
  const { tables } = visit;
  return pointsOffersOnSale(tables, cart.businessId)
    .filter((offer) => cart.clientId && spendablePointsOf(tables, cart.clientId) >= leastPointsOf(offer))
    .map((offer) => {
      const template = tables.rewardTemplates.need(offer.rewardTemplateId);
      const hindrance = hindranceOfReward(tables, cart, template);
      // The offer is spread after the template, so its values win for fields that both have. The
      // untouched offer is passed along too, for the resolver that looks up its template.
      return {
        ...template,
        ...offer,
        value: { type: rewardValueTypeOf(template), value: template.value },
        applicable: !hindrance,
        inapplicableReason: reasonOnWire(visit, hindrance),
        pointsStoreRewardTemplateId: offer.id,
        pointsStoreRewardTemplate: offer,
      };
    });
}

function redeem(visit: Visit, { customerId, pointsStoreRewardTemplateId, pointsAmount }: Redemption) {
  const { world, tables, workspace, own } = visit;
  visit.demand('CAN_CHECKOUT_SALES', 'MANAGE_CLIENT_REWARDS');
  const { id: clientId, businessId } = own(tables.clients, customerId);
  const offer = own(tables.pointsOffers, pointsStoreRewardTemplateId);
  // Compares by identity, so it relies on both lookups handing out the same record object.
  if (!pointsOffersOnSale(tables, businessId).includes(offer))
    throw refusedOrder('INVALID_AMOUNT', 'This reward isn’t available any more.');
  // How many times the base price is paid. At 100 base points, 300 points make 3 steps and triple
  // the template's value, while 250 make 2.5 and are refused.
  const steps = pointsAmount / offer.basePoints;
  // An offer that is not incremental has its base price as the maximum, which leaves exactly one
  // step. An incremental one without a maximum is limited only by the client's points.
  const most =
    offer.redemptionMethod === 'INCREMENTAL' ? (offer.maximumPointsAmount ?? Infinity) : offer.basePoints;
  if (!Number.isInteger(steps) || pointsAmount < leastPointsOf(offer) || pointsAmount > most)
    throw refusedOrder('INVALID_AMOUNT', `This reward isn’t available for ${pointsAmount} points.`);
  if (pointsAmount > spendablePointsOf(tables, clientId))
    throw refusedOrder('NOT_ENOUGH_POINTS', 'The client doesn’t have enough points.');

  const template = tables.rewardTemplates.need(offer.rewardTemplateId);
  const value = multiplyAmount(template.value, steps);
  // Only an amount of money is rounded, to the places of the workspace's currency. Other values
  // keep the multiplied figure.
  const { id: rewardId } = giveReward(tables, template, clientId, authorOf(visit).now, {
    value: template.type === 'AMOUNT_DISCOUNT' ? roundAmount(value, placesOf(workspace.currencyCode)) : value,
  });
  // Comes after the reward is made, because the movement records its id as the source. The points
  // are negative as they leave the balance.
  movePoints(world, { businessId, clientId, points: -pointsAmount, reason: 'reward', sourceId: rewardId });
  // The client is read again so that the answer follows the movement of points.
  return { rewardId, customer: tables.clients.need(clientId) };
}

export default {
  Query: {
    Loyalty_loyaltyWorkspaceSetting: (_, _args, { tables, workspace }) => {
      const program = tables.loyaltySettings.get(workspace.id);
      return program && workspaceSettingOnWire(program);
    },
    Loyalty_loyaltyPointsStoreRewardTemplate: (_, { id }: { id: string }, { tables, own }) =>
      own(tables.pointsOffers, id),
    Checkout_orderWithDiscountsPreview: (
      _,
      { orderId, rewardIds }: { orderId: string; rewardIds: string[] },
      visit,
    ) => {
      // The chosen rewards live only in this returned cart, which is priced and then dropped.
      const cart = chooseRewards(
        visit.tables,
        orderAtCheckout(visit, orderId),
        rewardIds.map((id) => ({ id })),
      );
      return { order: { availableRewards: rewardsOnWire(visit, cart), totalAmount: priceCart(cart).total } };
    },
  },

  Mutation: {
    // Takes the order through orderWithOpenCart, unlike the preview, because the result is written
    // back.
    Checkout_updateOrderRewards: (
      _,
      { input }: { input: { orderId: string; rewards: RewardChoice[] } },
      visit,
    ) =>
      saveCart(
        authorOf(visit),
        chooseRewards(visit.tables, orderWithOpenCart(visit, input.orderId), input.rewards),
      ),
    Checkout_redeemCustomerReward: (_, { input }: { input: Redemption }, visit) => redeem(visit, input),
  },

  Customers_Customer: {
    // The balance comes from pointsOf, but redeeming is limited by spendablePointsOf, so the two
    // must not be swapped.
    loyaltyPointsBalance: ({ id }: Client, _args, { tables }) => ({ amount: pointsOf(tables, id) }),
  },

  Checkout_Order: {
    availableRewards: ({ record }: OrderOnWire, _args, visit) => rewardsOnWire(visit, record),
    rewardsAvailableToRedeem: ({ record }: OrderOnWire, _args, visit) => redeemableOnWire(visit, record),
  },

  Loyalty_PointsStoreRewardTemplate: {
    rewardTemplate: ({ rewardTemplateId }: PointsOffer, _args, { tables }) =>
      templateOnWire(tables.rewardTemplates.need(rewardTemplateId)),
  },
} satisfies Resolvers;
