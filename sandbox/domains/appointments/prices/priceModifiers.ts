// A cart's discounts, and those that it could have, as one list with the items that each may touch.
import { explain } from '#sandbox/engines/onWire/itemsOnWire.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { discountOptions, withItem, type DiscountChoice } from '#sandbox/engines/prices/discounts.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { discountOfReward, isFreeItem, rewardOptions } from '#sandbox/engines/prices/rewards.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Cart, Discount, Item } from '#sandbox/model/orders.ts';
import type { TakenDiscount } from '#sandbox/model/sales.ts';
import type { DiscountType } from '#src/appointments/wire.ts';
import { authorOf, type Till } from '#sandbox/world/author.ts';

export interface SelectedModifier {
  id: string;
  type: DiscountType;
  /**
   * Left out or null, it makes choicesOf aim the modifier at the whole cart. An empty list aims it
   * at nothing.
   */
  itemRefs?: string[] | null;
  fixed?: number | null;
  percent?: number | null;
}

type Level = 'ITEM' | 'BASKET';

const PREFIX = 'pm_';

/**
 * Only the type is lowercased, as ids may depend on case. A reward with the id 7 is encoded from
 * “reward:7”. For a manual discount the level stands in for the id, so all of them on items share
 * “manual:item”.
 */
export const modifierIdOf = ({ id, type }: Pick<Discount, 'id' | 'type'>, level: Level) =>
  PREFIX +
  Buffer.from(`${type}:`.toLowerCase() + (type === 'MANUAL' ? level.toLowerCase() : id)).toString(
    'base64url',
  );

/**
 * Undoes modifierIdOf: the prefix is cut off, the rest decoded, and what follows the first colon
 * is the id, so an id may itself contain colons. The type comes from the sent field, not from the
 * decoded text.
 */
export function choiceOfModifier({ id, type, fixed, percent }: SelectedModifier): DiscountChoice {
  const named = Buffer.from(id.slice(PREFIX.length), 'base64url').toString();
  // A fixed value of 0 still counts, and fixed wins if both are sent. With only percent 15.5, the
  // value differs from `fixed`, which makes it a PERCENTAGE.
  const value = fixed ?? percent ?? null;
  return {
    id: named.slice(named.indexOf(':') + 1),
    type,
    value: value === null ? null : { type: value === fixed ? 'FIXED' : 'PERCENTAGE', value },
  };
}

function describe(
  { tables }: Till,
  discount: Discount,
  level: Level,
  taken: TakenDiscount[],
  places: number,
) {
  const { id, type, name, valueType, value } = discount;
  // Callers pass everything taken from their lines or from the whole, so type and id must both
  // match. Amounts of 5.00 and 2.50 then give a delta of -7.50.
  const own = taken.filter((one) => one.type === type && one.id === id);
  const reward = type === 'REWARD' ? tables.rewards.get(id) : undefined;
  return {
    id: modifierIdOf(discount, level),
    type,
    level,
    name,
    kind:
      valueType === 'FIXED'
        ? { __typename: 'Checkout_PriceModifierFixed', fixed: value }
        : { __typename: 'Checkout_PriceModifierPercentage', percent: value },
    metadata:
      type === 'PAID_PLAN_INSTANCE'
        ? { __typename: 'Checkout_PriceModifierPaidPlanInstanceMetadata', id }
        : null,
    rewardType: tables.rewardTemplates.get(reward?.templateId)?.type ?? null,
    delta: sumOf(
      own.map(({ amount }) => `-${amount}`),
      places,
    ),
  };
}

/** Discounts whose amount differs from item to item. */
const isPerItem = ({ type }: Discount) => type === 'MANUAL' || type === 'BUNDLE';

export function priceModifiersOf(visit: Visit, cart: Cart, refOf: (item: Item) => string) {
  const till = authorOf(visit);
  const priced = priceCart(cart);
  const options = priced.items.flatMap((line) => {
    // Options are worked out as if the line had no discount yet; otherwise those it already has
    // could influence what else is offered.
    const bare = { ...line, discounts: [] };
    const offers = discountOptions(till, withItem(cart, bare), bare).filter(
      ({ discount }) => !line.discounts.some(({ id, type }) => id === discount.id && type === discount.type),
    );
    // What is already on the line goes first and counts as selected, without a hindrance. The
    // filter above keeps it from appearing a second time as an offer.
    const given = line.discounts.map((discount) => ({ discount, selected: true, hindrance: null }));
    return [...given, ...offers].map((option) => ({ ...option, line }));
  });
  // A membership on three lines becomes one entry with three items, since its key ends in “false”
  // for each. A manual discount on three lines stays three entries, because the line’s id is part
  // of the key.
  const alike = Map.groupBy(options, ({ discount, line }) =>
    [discount.type, discount.id, isPerItem(discount) && line.id].join(),
  );
  const onItems = [...alike.values()].map((group) => {
    // A selected discount speaks for its group, so that name and value are those in use and not
    // those of a mere offer.
    const { discount } = group.find(({ selected }) => selected) ?? group[0]!;
    const taken = group.flatMap(({ line }) => line.takenDiscounts);
    return {
      ...describe(till, discount, 'ITEM', taken, cart.places),
      groupingKey: isPerItem(discount) ? `${discount.type}-${discount.id}` : null,
      selected: group.some(({ selected }) => selected),
      items: group.map(({ line, selected, hindrance }) => ({
        ref: refOf(line),
        selected,
        unselectableReason: hindrance && explain(visit, hindrance),
      })),
    };
  });

  // Selected rewards are dropped here because the cart’s own discounts are listed beside these,
  // and would otherwise show twice.
  const rewards = rewardOptions(till.tables, cart)
    .filter(({ template, selected, hindrance }) => !isFreeItem(template) && !selected && !hindrance)
    .map(({ reward }) => discountOfReward(till.tables, reward));
  // `selected` compares by identity, so the cart’s own discount objects have to be passed on here:
  // a copy would read as not selected.
  const onWhole = [...cart.discounts, ...rewards].map((discount) => ({
    ...describe(till, discount, 'BASKET', priced.discounts, cart.places),
    selected: cart.discounts.includes(discount),
    groupingKey: null,
    items: [],
  }));
  return [...onItems, ...onWhole];
}
