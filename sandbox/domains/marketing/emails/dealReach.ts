/*
 * Decides whether a changed deal still covers all that it covered before. `reachOf` picks the
 * fields that matter from a deal, and `coversLess` compares two such sets field by field, stopping
 * at the first loss. Gains are ignored and never offset a loss.
 */
import type { DealConfiguration, DealHours, Selection } from '#src/marketing/wire.ts';

const REACH = [
  ...(['servicesByLocation', 'products', 'memberships', 'vouchers', 'employees'] as const),
  ...(['oncePerClient', 'appointmentDates', 'hours', 'hoursAhead'] as const),
] as const;

/** What a deal is good for: where, with whom, how often and when. */
export type DealReach = Pick<DealConfiguration, (typeof REACH)[number]>;

export const reachOf = (deal: DealReach) =>
  Object.fromEntries(REACH.map((name) => [name, deal[name]])) as unknown as DealReach;

const NOTHING: Selection = { all: false, ids: [] };

/**
 * Going from all to a list counts as a loss, however long the list is. A missing selection counts
 * as empty.
 */
const hasLost = (before: Selection = NOTHING, now: Selection = NOTHING) =>
  !now.all && (before.all || before.ids.some((id) => !now.ids.includes(id)));

function hasLostProducts(before: DealReach['products'], now: DealReach['products']) {
  // With `allSelected` the ids are exceptions, so the two flags must differ. If all but 'comb'
  // were covered and now all but 'comb' and 'oil' are, 'oil' was covered (true against false) and
  // is lost.
  const wasCovered = (id: string) => before.allSelected !== before.ids.includes(id);
  if (now.allSelected) return now.ids.some(wasCovered);
  return before.allSelected || before.ids.some((id) => !now.ids.includes(id));
}

/**
 * No end is the latest end, and an equal day counts as late enough.
 */
const isLater = (now: string | null, before: string | null) =>
  now === null || (before !== null && now >= before);

const includesHours = (now: DealHours, before: DealHours) =>
  before.weekdays.every((day) => now.weekdays.includes(day)) &&
  now.fromSeconds <= before.fromSeconds &&
  now.toSeconds >= before.toSeconds;

/** Whether a deal is no longer good for everything, everywhere and everybody that it was good for. */
export const coversLess = (before: DealReach, now: DealReach): boolean =>
  Object.entries(before.servicesByLocation).some(([locationId, { services, packages }]) => {
    // A location that is gone is a loss, even if nothing was chosen there.
    const here = now.servicesByLocation[locationId];
    return !here || hasLost(services, here.services) || hasLost(packages, here.packages);
  }) ||
  hasLostProducts(before.products, now.products) ||
  hasLost(before.memberships, now.memberships) ||
  hasLost(before.vouchers, now.vouchers) ||
  hasLost(before.employees, now.employees) ||
  (now.oncePerClient && !before.oncePerClient) ||
  (now.appointmentDates !== null &&
    !(
      before.appointmentDates &&
      now.appointmentDates.start <= before.appointmentDates.start &&
      isLater(now.appointmentDates.end, before.appointmentDates.end)
    )) ||
  (now.hours !== null && !(before.hours && includesHours(now.hours, before.hours))) ||
  (now.hoursAhead !== null && !(before.hoursAhead && now.hoursAhead >= before.hoursAhead));
