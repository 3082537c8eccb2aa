import type { Reward, RewardTemplate } from '#sandbox/model/loyalty.ts';
import type { Cart, Discount, Item } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { isPositive, refusedOrder, sumOf } from './amounts.ts';
import { beneficiaryOf, visitOf } from './beneficiary.ts';
import { bundleIdOf, isInScope, isSameItem } from './items.ts';
import { rewardIdsIn, rewardsFor } from './ledgers.ts';
import { priceCart } from './priceCart.ts';

/** Why something can't be chosen. `kind` ends the name of its type on the wire. */
export interface Hindrance {
  kind: string;
  /** The English text; `explain` translates it. `$1` is the minimum purchase, or the day of a visit. */
  explanation: string;
  minimumPurchase?: string;
  visitDate?: string;
}

export const isFreeItem = ({ type }: RewardTemplate) => type === 'FREE_SERVICE' || type === 'FREE_PRODUCT';

export const rewardValueTypeOf = ({ type }: RewardTemplate) =>
  type === 'AMOUNT_DISCOUNT' ? 'FIXED' : 'PERCENTAGE';

export function discountOfReward(tables: Tables, { id, templateId, value }: Reward): Discount {
  const template = tables.rewardTemplates.need(templateId);
  const valueType = rewardValueTypeOf(template);
  return { id, type: 'REWARD', name: template.name, valueType, value, isForOnePiece: isFreeItem(template) };
}

function withoutRewards<Given extends Cart>(cart: Given, kept: readonly string[] = []): Given {
  const others = (discounts: Discount[]) =>
    discounts.filter(({ type, id }) => type !== 'REWARD' || kept.includes(`${type} ${id}`));
  const items = cart.items.map((item) => ({ ...item, discounts: others(item.discounts) }));
  return { ...cart, items, discounts: others(cart.discounts) };
}

export function isRewardFor(tables: Tables, template: RewardTemplate, item: Item): boolean {
  const wanted = { FREE_SERVICE: 'SERVICE_PRICING_LEVEL', FREE_PRODUCT: 'PRODUCT' }[template.type as string];
  if ((wanted ?? item.type) !== item.type) return false;
  const { bundleIds, membershipIds = [], excludedProductIds = [] } = template;
  if (item.type === 'MEMBERSHIP') return membershipIds?.includes(item.catalogId) ?? true;
  if (item.bundleItemId && bundleIds !== undefined)
    return bundleIds?.includes(bundleIdOf(tables, template, item)) ?? true;
  const isExcluded = excludedProductIds.some((id) => isSameItem({ type: 'PRODUCT', catalogId: id }, item));
  return isInScope(template, item) && !isExcluded;
}

/**
 * The lines that it is for. It can't pay ahead for a visit that is after its end. A visit that was booked with it has it,
 * whoever has booked.
 */
function linesFor(
  tables: Tables,
  cart: Cart,
  template: RewardTemplate,
  reward?: Pick<Reward, 'id' | 'expiresAt'>,
) {
  const dayOf = dayOnClock(tables.businesses.need(cart.businessId));
  const lastDay = reward?.expiresAt && dayOf(reward.expiresAt);
  const isInTime = ({ booked }: Item) =>
    !lastDay || cart.visitDate || (tables.bookings.get(booked?.bookingId)?.date ?? lastDay) <= lastDay;
  const isAgreed = (item: Item) => {
    const agreed = tables.orders.get(visitOf(tables, cart, item)?.purchaseOrderId);
    return agreed !== undefined && reward !== undefined && rewardIdsIn(agreed).includes(reward.id);
  };
  const isOpen = (item: Item) => beneficiaryOf(tables, cart, item) === cart.clientId || isAgreed(item);
  return priceCart(cart).items.filter(
    (item) => isRewardFor(tables, template, item) && isInTime(item) && isOpen(item),
  );
}

/** Why one more reward of this kind can't be added to a cart, if it can't. */
export function hindranceOfReward(
  tables: Tables,
  cart: Cart,
  template: RewardTemplate,
  reward?: Pick<Reward, 'id' | 'expiresAt'>,
): Hindrance | null {
  const fitting = linesFor(tables, cart, template, reward);
  if (!fitting.length)
    return { kind: 'NoEligibleItemsInOrder', explanation: 'Nothing in this sale qualifies for this reward.' };

  const { minOrderAmount } = template;
  const bought = priceCart(withoutRewards(cart)).items.map(({ totalPrice }) => totalPrice);
  if (minOrderAmount && compareAmounts(sumOf(bought, cart.places), minOrderAmount) < 0)
    return {
      kind: 'RequiresMinimumPurchase',
      explanation: 'Requires a purchase of $1 or more.',
      minimumPurchase: minOrderAmount,
    };
  if (!fitting.some(({ totalPrice }) => isPositive(totalPrice)))
    return { kind: 'FreeEligibleItems', explanation: 'The items this reward applies to are already free.' };

  const others = rewardIdsIn(cart).map((id) =>
    tables.rewardTemplates.need(tables.rewards.need(id).templateId),
  );
  if (others.length && ![template, ...others].every(({ allowStacking }) => allowStacking))
    return { kind: 'NoApplicableWithOtherDiscounts', explanation: 'Can’t be combined with other rewards.' };
  return null;
}

/** The client's rewards, each with whether it is in the cart or what keeps it out. */
export function rewardOptions(tables: Tables, cart: Cart) {
  const chosen = rewardIdsIn(cart);
  const rewards = new Set([...chosen.map((id) => tables.rewards.need(id)), ...rewardsFor(tables, cart)]);
  return [...rewards]
    .toSorted((a, b) => a.id.localeCompare(b.id))
    .map((reward) => {
      const template = tables.rewardTemplates.need(reward.templateId);
      const selected = chosen.includes(reward.id);
      return {
        reward,
        template,
        selected,
        hindrance: selected ? null : hindranceOfReward(tables, cart, template, reward),
      };
    });
}

export interface RewardChoice {
  id: string;
  /** The items that a free-item reward is used for; by default, the most expensive one that qualifies. */
  orderItemsIds?: readonly string[] | null;
}

/** The cart with one more reward, or nothing when it can't have it. */
function withReward<Given extends Cart>(
  tables: Tables,
  cart: Given,
  choice: RewardChoice,
): Given | undefined {
  const reward = rewardsFor(tables, cart).find(({ id }) => id === choice.id);
  return reward && !rewardIdsIn(cart).includes(reward.id)
    ? addReward(tables, cart, reward, choice.orderItemsIds)
    : undefined;
}

/** Does the same with a reward that no client has yet. */
export function addReward<Given extends Cart>(
  tables: Tables,
  cart: Given,
  reward: Reward,
  itemIds?: RewardChoice['orderItemsIds'],
): Given | undefined {
  const template = tables.rewardTemplates.need(reward.templateId);
  if (hindranceOfReward(tables, cart, template, reward)) return undefined;

  const discount = discountOfReward(tables, reward);
  const fitting = linesFor(tables, cart, template, reward);
  if (!isFreeItem(template)) {
    const added = { ...discount, itemIds: fitting.map(({ id }) => id) };
    const isReward = ({ type }: Discount) => type === 'REWARD';
    const rest = cart.discounts.filter((other) => !isReward(other));
    return { ...cart, discounts: [...cart.discounts.filter(isReward), added, ...rest] };
  }
  const [free] = fitting
    .filter(({ id }) => !itemIds?.length || itemIds.includes(id))
    .filter(({ totalPrice }) => isPositive(totalPrice))
    .toSorted((a, b) => compareAmounts(b.basePrice, a.basePrice));
  if (!free) return undefined;
  const give = (item: Item) =>
    item.id === free.id ? { ...item, discounts: [...item.discounts, discount] } : item;
  return { ...cart, items: cart.items.map(give) };
}

/** The cart with exactly these rewards. */
export function chooseRewards<Given extends Cart>(
  tables: Tables,
  cart: Given,
  choices: readonly RewardChoice[],
) {
  return choices.reduce((soFar: Given, choice) => {
    const next = withReward(tables, soFar, choice);
    if (!next) throw refusedOrder('DISCOUNT_UNAVAILABLE', 'This reward can’t be used here.');
    return next;
  }, withoutRewards(cart));
}

/** After a change, keeps the rewards that are still valid, and applies them to the current items. */
export const withValidRewards = <Given extends Cart>(
  tables: Tables,
  cart: Given,
  kept: readonly string[],
): Given =>
  rewardIdsIn(cart).reduce(
    (soFar, id) => {
      const on = cart.items.filter(({ discounts }) =>
        discounts.some((one) => one.type === 'REWARD' && one.id === id),
      );
      return withReward(tables, soFar, { id, orderItemsIds: on.map((item) => item.id) }) ?? soFar;
    },
    withoutRewards(cart, kept),
  );
