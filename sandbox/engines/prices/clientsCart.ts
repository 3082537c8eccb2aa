// What a client pays for what they book without the team.
import type { Placed } from '#sandbox/engines/calendar/conflicts.ts';
import type { BookedAddOn, Booking } from '#sandbox/model/appointments.ts';
import type { PricingLevel } from '#sandbox/model/catalog.ts';
import type { Reward } from '#sandbox/model/loyalty.ts';
import type { Cart, Discount, Item } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { isPartOfPrice } from '#src/appointments/wire.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { type BundlePart, costsTheSame, previewAppointment } from './appointmentCart.ts';
import {
  atPriceOfHour,
  dealsFor,
  dealsForClient,
  discountOfDeal,
  isOfQuietHour,
  withoutMissedDeals,
} from './deals.ts';
import { manualDiscount, withItem } from './discounts.ts';
import { serviceItem } from './items.ts';
import { priceCart } from './priceCart.ts';
import { addReward } from './rewards.ts';
import type { Till } from '#sandbox/world/author.ts';

export interface ClientsChoice {
  locationId: string;
  date: string;
  levels: readonly PricingLevel[];
  /** The bundle that each of the levels is taken with, if any. */
  bundles?: readonly (BundlePart | undefined)[];
  /** What is added to each of the levels. */
  addOns?: readonly (readonly BookedAddOn[] | undefined)[];
  /** What is taken off each of the levels because they are booked together. No deal is added to it. */
  percentsOff?: readonly (number | undefined)[];
  /** The code of a promotion, as the client has typed it. */
  code?: string | null;
}

interface ClientsVisit extends ClientsChoice {
  /** Null for somebody unknown, or a friend who comes along. */
  clientId: string | null;
  isOnline: boolean;
  /** Somebody only says that they are the client, so it costs what everybody pays. */
  isClaimed?: boolean;
  /** What the client was offered. */
  reward?: Reward;
}

/** A service's line has the place of its level as its id. */
export function cartForClient(
  till: Till & { now: string },
  { levels, bundles, addOns, percentsOff, code, reward, isClaimed, ...visit }: ClientsVisit,
  placed: readonly Placed[],
): Cart {
  const named = (priced: Cart): Cart => ({ ...priced, clientId: visit.clientId });
  const cart = previewAppointment(till, {
    ...visit,
    clientId: isClaimed ? null : visit.clientId,
    services: placed.map(({ employeeId, startInSeconds }, index) => ({
      ref: String(index),
      employeeId,
      startInSeconds,
      pricingLevelId: levels[index]!.id,
      bundle: bundles?.[index],
      addOns: addOns?.[index]?.map(({ id, quantity }) => ({ ref: `${index}-${id}`, id, quantity })),
    })),
  });
  if (!visit.isOnline) return named(cart);

  const moment = { today: till.today, now: Date.parse(till.now), code: code?.trim().toUpperCase() ?? '' };
  const atBestPrice = cart.items.reduce((soFar, item) => {
    // A membership already covers it, so no deals are added.
    if (item.parent || item.discounts.some(({ type }) => !isPartOfPrice(type))) return soFar;
    const { startInSeconds } = placed[Number(item.id)]!;
    const costOf = (one: Item) => priceCart({ ...soFar, items: [one] }).items[0]!.totalPrice;
    const percent = percentsOff?.[Number(item.id)];
    const together = percent ? [manualDiscount({ valueType: 'PERCENTAGE', value: String(percent) })] : [];
    const deals = dealsForClient(till.tables, soFar, item, { date: visit.date, startInSeconds }, moment);
    const [best] = [...deals.map((deal) => discountOfDeal(till.tables, soFar, deal)), ...together]
      .map((discount) => ({ ...item, discounts: [...item.discounts, discount] }))
      .toSorted((a, b) => compareAmounts(costOf(a), costOf(b)));
    return best && compareAmounts(costOf(best), costOf(item)) < 0 ? withItem(soFar, best) : soFar;
  }, cart);
  return named((reward && addReward(till.tables, atBestPrice, reward)) ?? atBestPrice);
}

/**
 * An agreed service that its client moves without the team: at the price of its new hour, and of whoever does it then. The
 * deals that are for it stay.
 */
export function movedByClient(
  tables: Tables,
  cart: Cart,
  agreed: Item,
  to: Pick<Booking, 'date' | 'startInSeconds' | 'locationId' | 'employeeId'>,
  now: number,
): Item {
  const kept = withoutMissedDeals(tables, cart, agreed, to, now);
  if (agreed.parent) return kept;
  const atHour = (item: Item): Item => {
    const usual = { ...item, increase: null, discounts: [] };
    const anew = atPriceOfHour(tables, cart, usual, { ...to, isOnline: true });
    const others = item.discounts.filter((one) => !isOfQuietHour(tables, one));
    return { ...anew, discounts: [...anew.discounts, ...others] };
  };
  if (agreed.bundleItemId) return atHour(kept);
  const { id, catalogId } = agreed;
  const { employeeId } = to;
  const usual = serviceItem(tables, cart, { id, catalogId, employeeId });
  const deals = employeeId === agreed.employeeId ? kept.discounts : dealsFor(tables, cart, kept, usual);
  const isDeal = ({ type }: Discount) => type === 'PREDEFINED' || type === 'SMART_DECREASE';
  return atHour({
    ...kept,
    employeeId,
    ...(!costsTheSame(tables, agreed, usual, to.locationId) && { listPrice: usual.listPrice }),
    discounts: kept.discounts.filter((one) => !isDeal(one) || deals.includes(one)),
  });
}
