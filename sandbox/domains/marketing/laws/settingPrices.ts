// Deals of each kind, and hours that cost more or less.
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES } from '#sandbox/laws/Salon.ts';
import { DEAL_RESOURCE } from '#src/marketing/wire.ts';
import type { Marketing } from './meetClients.ts';

/**
 * One value stands for a full choice and the next for an empty one; in both the list of ids is
 * empty, and `all` tells them apart.
 */
const everything = { all: true, ids: [] };
const nothing = { all: false, ids: [] };

export function settingPrices({ salon, random, desk, someOf }: Marketing): Record<string, Action> {
  const { tables, today, send } = salon;
  const { pick, chance, below } = random;
  // The menu and the team are read once, when the actions are made. The team is that of the first
  // place only.
  const levels = desk.menu.map(({ id }) => id);
  const team = desk.team(PLACES[0]).map(({ id }) => id);
  // The later bound is left out as long as below(n) stays under n: inDays(0, 3) is then at most
  // two days ahead and inDays(4, 12) at least four, so a deal that has an end ends after its
  // start.
  const inDays = (from: number, to: number) => addDays(today(), from + below(to - from));
  const allOrSome = (ids: readonly string[]) => (chance(0.6) ? everything : { all: false, ids: someOf(ids) });

  // The default is drawn anew at each call. A change passes the kind of the existing deal, so the
  // kind stays while all the rest is redrawn. Every kind gets the same set of fields, hours and
  // hours ahead included, and weekday 2 is always among the days, so that list is never empty.
  function newDeal(dealType = pick(['manual', 'off_peak', 'last_minute', 'flash_sale'])) {
    const isFixed = chance(0.4);
    // Draws of 7 here and 4 for the length give 14 to 14 + 2 + 4 = 20 o'clock, sent as 50400 to
    // 72000 seconds.
    const fromHour = 7 + below(8);
    // The first place is always in, so a deal has at least one location, and it's the one whose
    // team is chosen from.
    const places = [PLACES[0], ...PLACES.slice(1).filter(() => chance(0.8))];
    return {
      dealType,
      name: `${dealType} ${below(1e6)}`,
      code: dealType === 'manual' && chance(0.7) ? `C${below(1e5)}` : '',
      discountType: isFixed ? 'fixed' : 'percentage',
      discountValue: String(isFixed ? 3 + below(25) : 5 * (1 + below(12))),
      startDate: inDays(0, 3),
      endDate: chance(0.5) ? inDays(4, 12) : null,
      servicesByLocation: Object.fromEntries(
        places.map((place) => [place, { services: allOrSome(levels), packages: everything }]),
      ),
      products: { allSelected: false, ids: [] },
      memberships: nothing,
      vouchers: nothing,
      employees: allOrSome(team),
      appointmentDates: chance(0.3) ? { start: inDays(0, 5), end: chance(0.5) ? inDays(6, 14) : null } : null,
      oncePerClient: chance(0.4),
      hours: {
        weekdays: [2, ...[0, 1, 3, 4, 5, 6].filter(() => chance(0.6))],
        fromSeconds: fromHour * 3600,
        toSeconds: (fromHour + 2 + below(5)) * 3600,
      },
      hoursAhead: 24 + below(144),
    };
  }
  // Hours become seconds in text: range(8, 11) runs from "28800" to "39600". Direction and size
  // are drawn at each call, so neighbouring ranges can differ.
  const range = (from: number, to: number) => ({
    startTimeInSeconds: String(from * 3600),
    endTimeInSeconds: String(to * 3600),
    kind: pick(['smart_increase', 'smart_decrease']),
    value: { number: String(5 * (1 + below(8))), type: 'percentage' },
  });

  return {
    async 'a deal is made'() {
      await send('POST', `/api/${DEAL_RESOURCE.DEAL}`, newDeal());
      return { did: 'a deal is made' };
    },
    async 'a deal is changed'() {
      const deal = pick(tables.dealsOf(SALON));
      if (!deal) return;
      const address = `/api/${DEAL_RESOURCE.DEAL}/${deal.id}`;
      // Either only the status is switched, or the whole deal is replaced by a new one of the same
      // kind.
      if (chance(0.6)) await send('PATCH', address, { status: deal.active ? 'disabled' : 'enabled' });
      else await send('PUT', address, newDeal(deal.dealType));
      return { did: 'a deal is changed' };
    },
    async 'prices of hours are changed'() {
      const place = pick(PLACES);
      const pricing = tables.peakPricings.get(place);
      // Only a place that already has prices by hour can be paused or resumed, and that path
      // reports a name of its own. All other cases go on to replace the prices.
      if (pricing && chance(0.3)) {
        const command = pricing.active ? 'pause' : 'resumption';
        await send('POST', `/api/peak-pricing-${command}`, { locationIds: [place] });
        return { did: 'prices of hours are paused or resumed' };
      }
      // The callback runs once for each of the seven days, so each has its own three ranges. They
      // never overlap: the second ends at 14 or a little later, and the third begins at 16.
      await send('PUT', `/api/${DEAL_RESOURCE.PEAK_PRICING}`, {
        locationIds: [place],
        employees: chance(0.7) ? everything : { all: false, ids: [pick(team)] },
        services: allOrSome(levels),
        packages: everything,
        applyFor: pick(['all', 'online']),
        timeRanges: Array.from({ length: 7 }, () => ({
          enabled: true,
          ranges: [range(8, 11), range(11, 14 + below(2)), range(16, 22)],
        })),
      });
      return { did: 'prices of hours are changed' };
    },
  };
}
