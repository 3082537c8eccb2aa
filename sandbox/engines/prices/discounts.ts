// Which discounts an item can have, and giving them.
import type { Cart, Discount, Item, Portion } from '#sandbox/model/orders.ts';
import type { DiscountType } from '#src/appointments/wire.ts';
import { readPortion, refusedOrder, type SentPortion } from './amounts.ts';
import { beneficiaryOf } from './beneficiary.ts';
import { coversInCart } from './boughtTogether.ts';
import { manualDeals, withoutUsedDeals } from './deals.ts';
import { withTaxes } from './items.ts';
import { benefitsPaidAhead, itemsWith, rewardsFor } from './ledgers.ts';
import {
  discountOfReward,
  hindranceOfReward,
  isFreeItem,
  isRewardFor,
  withValidRewards,
  type Hindrance,
} from './rewards.ts';
import {
  coversOn,
  dayOfUse,
  isOpenToCover,
  isPrepaidBenefit,
  type Kept,
  keptFromItem,
  usesIn,
} from './setAside.ts';
import type { Till } from '#sandbox/world/author.ts';

/**
 * One discount that an item has or could have. Those that are `selected` are on the item already
 * and come with a null hindrance, so null means either taken or free to take.
 */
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

/**
 * All manual discounts share this id, and `isSame` compares them by type alone, so an item can't
 * get a second one through `chooseDiscounts`.
 */
export const manualDiscount = (portion: Portion): Discount => ({
  id: 'manual',
  type: 'MANUAL',
  name: 'Manual discount',
  ...portion,
});

const isSame = (a: Pick<Discount, 'id' | 'type'>, b: Pick<Discount, 'id' | 'type'>) =>
  a.type === b.type && (a.type === 'MANUAL' || a.id === b.id);

/**
 * Swaps in the line with the same id and keeps the order. If no line has that id, the items stay
 * as they were: this can't add one.
 */
export const withItem = <Given extends Cart>(cart: Given, item: Item): Given => ({
  ...cart,
  items: cart.items.map((other) => (other.id === item.id ? item : other)),
});

/** Nothing is left, or only what is kept for other visits. */
function hindranceOfCover(left: number, kept: readonly Kept[]): Hindrance | null {
  // `left` no longer includes what other lines of the cart use. With 3 left and 2 kept, one is
  // free for this item. With 2 left and 2 kept, the first of the kept dates is named; with 0 left,
  // no date is given.
  if (left > kept.length) return null;
  const kind = 'MembershipSessionsExhausted';
  const [visitDate] = kept.map(({ date }) => date).toSorted();
  return left > 0 && visitDate
    ? { kind, explanation: 'Kept for the visit on $1.', visitDate }
    : { kind, explanation: 'No sessions left.' };
}

/** What the client holds, and then what is bought with this item. */
function coversFor(till: Till, cart: Cart, item: Item) {
  const day = dayOfUse(till.tables, cart, item, till.today);
  // Covers are looked up for the beneficiary of this item, who takes the place of the cart's
  // client here. The order of the result matters, as `applyMemberships` takes the first that fits.
  const whose = { ...cart, clientId: beneficiaryOf(till.tables, cart, item) };
  return [...coversOn(till.tables, whose, day), ...coversInCart(till, whose, day)];
}

function offersFor({ tables, today }: Till, cart: Cart, item: Item): Omit<DiscountOption, 'selected'>[] {
  const others = cart.items.filter(({ id }) => id !== item.id);
  const covers = coversFor({ tables, today }, cart, item).filter((one) => one.isFor(item));
  const kept = covers.length ? keptFromItem(tables, cart, item) : [];
  const prepaid = covers.map(({ discount, left }) => {
    // Counts the other lines only. A membership that is already on this item would otherwise count
    // against itself.
    const used = itemsWith(others, discount.type, discount.id).length;
    return { discount, hindrance: hindranceOfCover(left - used, usesIn(kept, discount)) };
  });
  const rewards = rewardsFor(tables, cart).flatMap((reward) => {
    const template = tables.rewardTemplates.need(reward.templateId);
    if (!isFreeItem(template) || !isRewardFor(tables, template, item)) return [];
    // A reward goes on one line of a cart. The remaining checks see this line without its
    // discounts; clashes with those are left to `clashWith`.
    const hindrance = itemsWith(others, 'REWARD', reward.id).length
      ? { kind: 'DiscountAlreadyAppliedOnOtherItem', explanation: 'Already used on another item.' }
      : hindranceOfReward(tables, withItem(cart, { ...item, discounts: [] }), template, reward);
    return [{ discount: discountOfReward(tables, reward), hindrance }];
  });
  return [...prepaid, ...rewards, ...manualDeals(tables, cart, item, today)];
}

function clashWith({ discounts, quantity }: Item, { type }: Discount): Hindrance | null {
  // A free single piece makes the line free only if the quantity is 1. With a quantity of 2, the
  // other piece still costs something, so further discounts are possible.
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
    // What the item has is returned as it stands on the item, not as it would be offered now, and
    // is never reported as hindered.
    if (given) return { discount: given, selected: true, hindrance: null };
    // A clash with the item's own discounts is named before a lack of sessions or a reward that is
    // in use elsewhere.
    return { discount, selected: false, hindrance: clashWith(item, discount) ?? hindrance };
  });
  // Discounts on the item that aren't among the offers, so that they still show up as selected and
  // can be kept.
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
  // Starts from no discounts and adds one choice at a time, so each new offer is checked against
  // those chosen before it. If the first makes the item free, an offer that the item didn't have
  // before is refused after it.
  return choices.reduce<Item>(
    (soFar, choice) => {
      if (soFar.discounts.some((given) => isSame(given, choice))) return soFar;
      // Only called when the item didn't have the discount before. The cart gets the half-built
      // item too, so that both agree on what is chosen so far.
      const offered = () =>
        discountOptions(till, withItem(cart, soFar), soFar).find(
          ({ discount, hindrance }) => !hindrance && isSame(discount, choice),
        )?.discount;
      // A manual value that was sent wins. Next comes the discount that the item already had,
      // which is kept without checking its hindrance again, and then an offer without a hindrance.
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

/** Puts each of these items under a membership or package of the client, as far as one covers it and the sessions last. */
export function applyMemberships<Given extends Cart>(
  till: Till,
  cart: Given,
  itemIds: readonly string[],
): Given {
  return cart.items
    .filter((item) => itemIds.includes(item.id) && isOpenToCover(item))
    .reduce((soFar, item) => {
      // Looks at the cart as the earlier items left it. With 1 session left and two fitting lines,
      // the first takes it, and for the second 1 - 1 = 0 are left. Benefits that were declined for
      // this item are passed over.
      const covering = discountOptions(till, soFar, item).find(
        ({ discount, hindrance }) =>
          isPrepaidBenefit(discount) && !hindrance && !item.declined?.includes(discount.id),
      );
      return covering
        ? withItem(soFar, { ...item, discounts: [...item.discounts, covering.discount] })
        : soFar;
    }, cart);
}

/**
 * The cart without the memberships, packages, rewards and deals that its client doesn't have, or has used up. What belongs to a
 * visit that is paid ahead stays.
 */
export function withValidBenefits<Given extends Cart>(
  { tables, today }: Till,
  cart: Given,
  kept = benefitsPaidAhead(tables, cart.items),
): Given {
  // Shared by all lines, so earlier lines are served first. `pieces` below starts anew for each
  // line.
  const used = new Map<string, number>();
  const holds = (item: Item) => {
    let pieces = item.quantity;
    return (discount: Discount) => {
      const { id, type } = discount;
      if (!isPrepaidBenefit(discount) || kept.includes(`${type} ${id}`)) return true;
      // Each pays for one piece, and some may have been taken out of the cart.
      if (!pieces) return false;
      const cover = coversFor({ tables, today }, cart, item).find((one) => isSame(one.discount, discount));
      const uses = used.get(id) ?? 0;
      used.set(id, uses + 1);
      // With 2 left, nothing kept and the same membership on three lines, the checks are 0 < 2, 1
      // < 2 and 2 < 2: the third line loses it.
      const isLeft =
        cover !== undefined && uses + usesIn(keptFromItem(tables, cart, item), discount).length < cover.left;
      if (isLeft) pieces -= 1;
      return isLeft;
    };
  };
  const items = cart.items.map((item) => ({ ...item, discounts: item.discounts.filter(holds(item)) }));
  // Deals and rewards are checked on the lines that remain after the filter, so they no longer see
  // a membership that was just removed.
  return withValidRewards(tables, withoutUsedDeals(tables, { ...cart, items }), kept);
}

/** Brings a cart up to date. Called after every change. */
export const settle = <Given extends Cart>(till: Till, cart: Given): Given =>
  withValidBenefits(till, withTaxes(till.tables, cart));
