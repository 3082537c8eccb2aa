// All that clients hold has a key: "gift card 5000012". A package has one for each of its benefits.
import { membershipStatusOf } from '#sandbox/engines/prepaid/memberships.ts';
import { packageStateOf, usesLeftOf as benefitsLeftOf } from '#sandbox/engines/prices/packageState.ts';
import { creditLeftOf } from '#sandbox/engines/prepaid/paying.ts';
import { remainingValueOf, valuableStatusOf } from '#sandbox/engines/prepaid/valuables.ts';
import { pointsOf, sessionsOf, usesLeftOf } from '#sandbox/engines/prices/ledgers.ts';
import { cents, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Discount } from '#sandbox/model/orders.ts';
import type { DiscountType } from '#src/appointments/wire.ts';
import { authorFor } from '#sandbox/world/author.ts';

/**
 * The first words of cover keys, which have to be spelt as in readHoldings. A type that isn't here
 * passes through keyOf as it is, so a deal becomes "PREDEFINED 7" and matches nothing held.
 */
const COVERS: Partial<Record<string, string>> = {
  PAID_PLAN_INSTANCE: 'membership',
  PACKAGE_BENEFIT: 'package',
  REWARD: 'reward',
} satisfies Partial<Record<DiscountType, string>>;

export const isCover = ({ type }: { type: string }) => type in COVERS;

/**
 * A discount of type REWARD with id 12 gives "reward 12", the key under which readHoldings keeps
 * that reward.
 */
export const keyOf = ({ type, id }: { type: string; id: string }) => `${COVERS[type] ?? type} ${id}`;

/**
 * Cuts only the last space and what follows it, so the two words of "gift card 5000012" stay
 * together as "gift card".
 */
export const kindOf = (key: string) => key.replace(/ \S+$/, '');

/** The package of a benefit; anything else is whole. */
export const wholeOf = (key: string) => key.replace(/^(package \d+)-\d+$/, '$1');

export const isInSessions = (key: string) => /^(membership|package)/.test(key);

export const discountsIn = ({
  items,
  discounts = [],
}: {
  items: readonly { discounts: readonly Discount[] }[];
  discounts?: readonly Discount[];
}) => [...discounts, ...items.flatMap((item) => item.discounts)];

/** What was paid for something, and how much it was then: its value in cents, or its sessions. */
export interface Bought {
  saleId?: string;
  saleItemId?: string;
  price: string;
  /**
   * Null for a membership without a number of sessions, Infinity for a package with a benefit that
   * has no quantity.
   */
  of: number | null;
}

export interface Holding {
  client: string | null;
  /**
   * The unit depends on the kind: cents for gift cards, vouchers and credits, otherwise sessions,
   * uses or points.
   */
  left: number;
  state: string;
  until?: string | null;
  isUsable: boolean;
  sold?: Bought;
}

export type Holdings = ReadonlyMap<string, Holding>;

/** Whose each thing is, how much is left, until when, and whether it can be used. */
export function readHoldings({ world, tables }: Salon): Holdings {
  const till = authorFor(world, SALON, null);
  const held = new Map<string, Holding>();
  // Without a state a thing counts as active, so credits, rewards and points are usable as soon as
  // something is left. The test ignores case because states come in both spellings, such as
  // "paused" and "CANCELLED".
  const keep = (
    key: string,
    client: string | null,
    left: number,
    { state = 'active', ...more }: Partial<Pick<Holding, 'state' | 'until' | 'sold'>> = {},
  ) => held.set(key, { client, left, state, isUsable: /^active$/i.test(state) && left > 0, ...more });
  const bought = ({ saleId, saleItemId, price }: Omit<Bought, 'of'>, of: number | null): Bought => ({
    saleId,
    saleItemId,
    price,
    of,
  });

  for (const one of tables.giftCardsOf(SALON))
    keep(`gift card ${one.id}`, one.ownerId, cents(remainingValueOf(tables, one)), {
      state: valuableStatusOf(till, one),
      until: one.expiresOn,
      sold: bought(one, cents(one.value)),
    });
  for (const one of tables.soldVouchersOf(SALON))
    keep(`voucher ${one.id}`, one.clientId, cents(remainingValueOf(tables, one)), {
      state: valuableStatusOf(till, one),
      until: one.expiresOn,
      sold: bought(one, cents(one.value)),
    });
  for (const one of tables.membershipsOf(SALON)) {
    const state = membershipStatusOf(till, one);
    // A state that ends in "_sale" leaves no sessions, whatever the ledgers say.
    keep(`membership ${one.id}`, one.clientId, state.endsWith('_sale') ? 0 : sessionsOf(tables, one), {
      state,
      until: one.validUntil,
      sold: bought(one, one.sessions),
    });
  }
  for (const one of tables.packageInstancesOf(SALON)) {
    const state = packageStateOf(till, one);
    // The price is for the whole package, so each benefit carries the uses of all of them:
    // quantities of 2 and 3 give 5 under both keys.
    const of = total(one.benefits, ({ quantity }) => quantity ?? Infinity);
    for (const benefit of one.benefits)
      keep(
        `package ${benefit.id}`,
        one.clientId,
        state === 'CANCELLED' ? 0 : benefitsLeftOf(tables, one, benefit),
        { state, until: one.expiresAt, sold: bought(one, of) },
      );
  }
  // There is no sale behind a credit, so its `sold` has no saleId and the laws can't count on a
  // refund for it.
  for (const one of tables.platformCreditsOf(SALON))
    keep(`credit ${one.id}`, one.clientId, cents(creditLeftOf(tables, one)), {
      sold: { price: one.value, of: cents(one.value) },
    });
  for (const one of tables.rewards.all())
    keep(`reward ${one.id}`, one.clientId, usesLeftOf(one), { until: one.expiresAt });
  // Clients without points get a key too, with 0 left and not usable.
  for (const { id } of tables.clientsOf(SALON)) keep(`points ${id}`, id, pointsOf(tables, id));
  return held;
}
