// Which discounts an item can have, and giving them.
import type { Membership } from '#sandbox/model/memberships.ts';
import type { Cart, Discount, Item, Portion } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { DiscountType } from '#src/appointments/wire.ts';
import { readPortion, refusedOrder, type SentPortion } from './amounts.ts';
import { manualDeals } from './deals.ts';
import { isInScope, withTaxes } from './items.ts';
import { benefitsPaidAhead, itemsWith, membershipsFor, rewardsFor, sessionsFor } from './ledgers.ts';
import { benefitsFor, discountOfBenefit, isBenefitFor } from './packageBenefits.ts';
import {
  discountOfReward,
  hindranceOfReward,
  isFreeItem,
  isRewardFor,
  withValidRewards,
  type Hindrance,
} from './rewards.ts';

/** The tables and today's date, which decides whether memberships are still valid. */
export interface Till {
  tables: Tables;
  today: string;
}

export interface DiscountOption {
  discount: Discount;
  selected: boolean;
  hindrance: Hindrance | null;
}

export interface DiscountChoice {
  id: string;
  type: DiscountType;
  /** For a manual discount. Without it, the item keeps its current one. */
  value?: SentPortion | null;
}

export const manualDiscount = (portion: Portion): Discount => ({
  id: 'manual',
  type: 'MANUAL',
  name: 'Manual discount',
  ...portion,
});

const discountOfMembership = ({ id, name }: Membership): Discount => ({
  id,
  type: 'PAID_PLAN_INSTANCE',
  name,
  valueType: 'PERCENTAGE',
  value: '100',
});

const isSame = (a: Pick<Discount, 'id' | 'type'>, b: Pick<Discount, 'id' | 'type'>) =>
  a.type === b.type && (a.type === 'MANUAL' || a.id === b.id);

export const withItem = <Given extends Cart>(cart: Given, item: Item): Given => ({
  ...cart,
  items: cart.items.map((other) => (other.id === item.id ? item : other)),
});

const NO_SESSIONS = { kind: 'MembershipSessionsExhausted', explanation: 'No sessions left.' };

function offersFor({ tables, today }: Till, cart: Cart, item: Item): Omit<DiscountOption, 'selected'>[] {
  const others = cart.items.filter(({ id }) => id !== item.id);
  const memberships = membershipsFor(tables, cart, today)
    .filter(({ pricingLevelIds }) => !item.parent && isInScope({ pricingLevelIds, productIds: [] }, item))
    .map((membership) => ({
      discount: discountOfMembership(membership),
      hindrance:
        itemsWith(others, 'PAID_PLAN_INSTANCE', membership.id).length < sessionsFor(tables, cart, membership)
          ? null
          : NO_SESSIONS,
    }));
  const benefits = benefitsFor(tables, cart, today)
    .filter(({ benefit }) => isBenefitFor(benefit, item))
    .map((held) => ({
      discount: discountOfBenefit(held),
      hindrance:
        itemsWith(others, 'PACKAGE_BENEFIT', held.benefit.id).length < held.left ? null : NO_SESSIONS,
    }));
  const rewards = rewardsFor(tables, cart).flatMap((reward) => {
    const template = tables.rewardTemplates.need(reward.templateId);
    if (!isFreeItem(template) || !isRewardFor(tables, template, item)) return [];
    const hindrance = itemsWith(others, 'REWARD', reward.id).length
      ? { kind: 'DiscountAlreadyAppliedOnOtherItem', explanation: 'Already used on another item.' }
      : hindranceOfReward(tables, withItem(cart, { ...item, discounts: [] }), template);
    return [{ discount: discountOfReward(tables, reward), hindrance }];
  });
  return [...memberships, ...benefits, ...rewards, ...manualDeals(tables, cart, item, today)];
}

function clashWith({ discounts, quantity }: Item, { type }: Discount): Hindrance | null {
  const isFull = ({ valueType, value, isForOnePiece }: Discount) =>
    valueType === 'PERCENTAGE' && Number(value) === 100 && (!isForOnePiece || quantity === 1);
  if (discounts.some(isFull))
    return { kind: 'FullDiscountAlreadyApplied', explanation: 'This item is already free.' };
  if (type === 'PREDEFINED' && discounts.some((other) => other.type === type))
    return {
      kind: 'NoApplicableWithOtherDiscounts',
      explanation: 'Can’t be combined with another discount.',
    };
  return null;
}

/** Those that the item has, then the client's memberships and free items, then the business's discounts. */
export function discountOptions(till: Till, cart: Cart, item: Item): DiscountOption[] {
  const offers = offersFor(till, cart, item).map(({ discount, hindrance }) => {
    const given = item.discounts.find((other) => isSame(other, discount));
    if (given) return { discount: given, selected: true, hindrance: null };
    return { discount, selected: false, hindrance: clashWith(item, discount) ?? hindrance };
  });
  const own = item.discounts.filter((given) => !offers.some(({ discount }) => isSame(given, discount)));
  return [...own.map((discount) => ({ discount, selected: true, hindrance: null })), ...offers];
}

/** The item with exactly these discounts, in this order. */
export function chooseDiscounts(
  till: Till,
  cart: Cart,
  item: Item,
  choices: readonly DiscountChoice[],
): Item {
  return choices.reduce<Item>(
    (soFar, choice) => {
      if (soFar.discounts.some((given) => isSame(given, choice))) return soFar;
      const offered = () =>
        discountOptions(till, withItem(cart, soFar), soFar).find(
          ({ discount, hindrance }) => !hindrance && isSame(discount, choice),
        )?.discount;
      const discount =
        choice.type === 'MANUAL' && choice.value
          ? manualDiscount(readPortion(choice.value, cart.places))
          : (item.discounts.find((given) => isSame(given, choice)) ?? offered());
      if (!discount)
        throw refusedOrder('DISCOUNT_UNAVAILABLE', `This discount can’t be used on ${item.name}.`);
      return { ...soFar, discounts: [...soFar.discounts, discount] };
    },
    { ...item, discounts: [] },
  );
}

const isPrepaidBenefit = ({ type }: Discount) => type === 'PAID_PLAN_INSTANCE' || type === 'PACKAGE_BENEFIT';

/** Puts each of these items under a membership or package of the client, as far as one covers it and the sessions last. */
export function applyMemberships<Given extends Cart>(
  till: Till,
  cart: Given,
  itemIds: readonly string[],
): Given {
  return cart.items
    .filter(
      ({ id, discounts }) => itemIds.includes(id) && discounts.every(({ type }) => type === 'SMART_DECREASE'),
    )
    .reduce((soFar, item) => {
      const covering = discountOptions(till, soFar, item).find(
        ({ discount, hindrance }) => isPrepaidBenefit(discount) && !hindrance,
      );
      return covering
        ? withItem(soFar, { ...item, discounts: [...item.discounts, covering.discount] })
        : soFar;
    }, cart);
}

/**
 * The cart without the memberships, packages and rewards that its client doesn't have, or has used up. What belongs to a
 * visit that is paid ahead stays.
 */
export function withValidBenefits<Given extends Cart>(
  { tables, today }: Till,
  cart: Given,
  kept = benefitsPaidAhead(tables, cart.items),
): Given {
  const left = new Map([
    ...membershipsFor(tables, cart, today).map((one) => [one.id, sessionsFor(tables, cart, one)] as const),
    ...benefitsFor(tables, cart, today).map((held) => [held.benefit.id, held.left] as const),
  ]);
  const holds = (discount: Discount) => {
    const { id, type } = discount;
    if (!isPrepaidBenefit(discount) || kept.includes(`${type} ${id}`)) return true;
    const sessions = left.get(id) ?? 0;
    left.set(id, sessions - 1);
    return sessions > 0;
  };
  const items = cart.items.map((item) => ({ ...item, discounts: item.discounts.filter(holds) }));
  return withValidRewards(tables, { ...cart, items }, kept);
}

/** Brings a cart up to date. Called after every change. */
export const settle = <Given extends Cart>(till: Till, cart: Given): Given =>
  withValidBenefits(till, withTaxes(till.tables, cart));
