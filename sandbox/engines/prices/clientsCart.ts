// What a client pays for what they book without the team.
import type { Placed } from '#sandbox/engines/conflicts.ts';
import type { PricingLevel } from '#sandbox/model/catalog.ts';
import type { Reward } from '#sandbox/model/loyalty.ts';
import type { Cart, Item } from '#sandbox/model/orders.ts';
import { isPartOfPrice } from '#src/appointments/wire.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { type BundlePart, previewAppointment } from './appointmentCart.ts';
import { dealsForClient, discountOfDeal } from './deals.ts';
import { type Till, withItem } from './discounts.ts';
import { priceCart } from './priceCart.ts';
import { addReward } from './rewards.ts';

export interface ClientsChoice {
  locationId: string;
  date: string;
  levels: readonly PricingLevel[];
  /** The bundle that each of the levels is taken with, if any. */
  bundles?: readonly (BundlePart | undefined)[];
  /** The code of a promotion, as the client has typed it. */
  code?: string | null;
}

interface ClientsVisit extends ClientsChoice {
  /** Null for somebody unknown, or a friend who comes along. */
  clientId: string | null;
  isOnline: boolean;
  /** What the client was offered. */
  reward?: Reward;
}

/** The lines are in the order of `levels`. */
export function cartForClient(
  till: Till & { now: string },
  { levels, bundles, code, reward, ...visit }: ClientsVisit,
  placed: readonly Placed[],
): Cart {
  const cart = previewAppointment(till, {
    ...visit,
    services: placed.map(({ employeeId, startInSeconds }, index) => ({
      ref: String(index),
      employeeId,
      startInSeconds,
      pricingLevelId: levels[index]!.id,
      bundle: bundles?.[index],
    })),
  });
  if (!visit.isOnline) return cart;

  const moment = { today: till.today, now: Date.parse(till.now), code: code?.trim().toUpperCase() ?? '' };
  const atBestPrice = cart.items.reduce((soFar, item, index) => {
    // A membership already covers it, so no deals are added.
    if (item.discounts.some(({ type }) => !isPartOfPrice(type))) return soFar;
    const { startInSeconds } = placed[index]!;
    const costOf = (one: Item) => priceCart({ ...soFar, items: [one] }).items[0]!.totalPrice;
    const [best] = dealsForClient(till.tables, soFar, item, { date: visit.date, startInSeconds }, moment)
      .map((deal) => ({ ...item, discounts: [...item.discounts, discountOfDeal(deal)] }))
      .toSorted((a, b) => compareAmounts(costOf(a), costOf(b)));
    return best && compareAmounts(costOf(best), costOf(item)) < 0 ? withItem(soFar, best) : soFar;
  }, cart);
  return (reward && addReward(till.tables, atBestPrice, reward)) ?? atBestPrice;
}
