// Regulars book, move and cancel visits that their memberships, packages and rewards may cover.
import { modifierIdOf } from '#sandbox/domains/appointments/prices/priceModifiers.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Line } from '#sandbox/laws/desk.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays, cents } from '#sandbox/laws/numbers.ts';
import { priceOnPage } from '#sandbox/laws/prices.ts';
import { ifRefused } from '#sandbox/laws/requests.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { MAIN, MENU, type Regulars } from './regulars.ts';

/** Who has paid a deposit may lose it. Gives the sale of the fee, if there was one. */
async function chargeFee({ salon: { mutate }, sales, salon }: Regulars, visit: Appointment, feeType: string) {
  // The first call only tells what the fee is and how much of it would still have to be paid. The
  // second one takes it.
  const begun = await mutate(
    'AppointmentProtection_initializeAppointmentProtectionEnforcement',
    { appointmentId: visit.id, feeType },
    'fee: appointmentProtectionEnforcement { id feeAmount } leftToPay',
  );
  // Without a fee, or if something would be left to pay, nothing is charged, and the caller ends
  // the visit without a fee.
  if (!cents(begun.fee.feeAmount) || cents(begun.leftToPay)) return undefined;
  const { fee } = await mutate(
    'AppointmentProtection_chargeForAppointmentProtectionEnforcement',
    { enforcementId: begun.fee.id, revision: 0, leftToPay: begun.leftToPay, sendNotification: false },
    'fee: appointmentProtectionEnforcement { saleId }',
  );
  if (fee.saleId) sales.push({ id: fee.saleId, date: salon.today(), visits: [] });
  // An object even if there is no sale, so that the caller can tell a charged fee from none.
  return { saleId: fee.saleId as string | null };
}

export function visitsOf(regulars: Regulars): Record<string, Action> {
  const { salon, random, desk, levelOf, line, visits, regular, someServices, toCome, hasDeposit } = regulars;
  const { tables, today, bookings } = salon;
  const { below, pick, chance } = random;

  /** The keys of the pages on which clients see their visits. */
  const pages = new Map<string, string>();

  /** Sometimes with a reward that the client has. */
  async function book(client: string, date: string, levels: readonly string[]) {
    const lines: Line[] = [];
    for (const level of levels) {
      const last = lines.at(-1);
      // The first service starts on a full hour from 9 on, in seconds: 9 gives 32400. Each later
      // one starts when the one before it ends, so they don't overlap.
      lines.push(line(level, last ? desk.endOf(last) : (9 + below(9)) * 3600));
    }
    // A reward needs uses that are left: with 1 use and 1 sale it is spent. One without a number
    // of uses counts as 0 and is left out.
    const rewards = tables
      .rewardsOfClient(client)
      .filter(({ uses, saleIds, endedAt }) => !endedAt && (uses ?? 0) > saleIds.length);
    const reward = chance(0.5) && pick(rewards);
    const visit = { place: MAIN, client, date, lines };
    // Covers both a failed chance and a client without rewards.
    if (!reward) return (await desk.book(visit)).id;
    const prices = {
      lines: [],
      selectedPriceModifiers: [
        { id: modifierIdOf({ id: reward.id, type: 'REWARD' }, 'BASKET'), type: 'REWARD' },
      ],
      autoApplyPriceModifiers: [{ type: 'PAID_PLAN_INSTANCE' }],
    };
    // It may not be for these services.
    return (await ifRefused(desk.book({ ...visit, prices }), () => desk.book(visit))).id;
  }

  return {
    async 'booked by a regular'() {
      // About three in ten are for today, which makes them due at once. The others are from
      // tomorrow on.
      const id = await book(regular(), addDays(today(), chance(0.3) ? 0 : 1 + below(24)), someServices(0.4));
      return { did: 'booked', of: [`visit ${id}`] };
    },
    async 'booked online'() {
      const client = tables.clients.need(regular());
      const more = chance(0.5) ? '&code=ONCE' : '';
      const booked = await desk.bookOnline({
        place: MAIN,
        level: levelOf(pick(MENU)),
        client,
        from: addDays(today(), 1 + below(14)),
        more,
      });
      if (!booked) return;
      // Only this key opens the client's page, so visits booked at the desk can't be moved by the
      // client below.
      pages.set(booked.visit.id, booked.key);
      const visit = `visit ${booked.visit.id}`;
      // The page is read after booking, to compare the price named while booking with the one
      // shown afterwards.
      const { html } = await salon.page(`/booked/${booked.key}`);
      const shown = { named: booked.price, asked: priceOnPage(html), where: 'on the client’s page' };
      return { did: 'booked online', of: [visit], told: { visit, price: booked.price }, prices: [shown] };
    },
    async 'moved by the client'() {
      const own = pick(visits((date) => date > today()).filter(({ id }) => pages.has(id)));
      if (!own) return;
      // Read before the move, since it stands in as the price told to the client when moving names
      // none.
      const costs = cents(priceCart(cartOfAppointment(tables, own)).total);
      const moved = await desk.moveOnline(pages.get(own.id)!, addDays(today(), 1 + below(14)));
      if (!moved) return;
      const visit = `visit ${own.id}`;
      return { did: 'moved by the client', of: [visit], told: { visit, price: moved.price ?? costs } };
    },
    async 'changed in the drawer'() {
      // Visits with a deposit always stay in the choice, others only half of the time, so deposits
      // meet changes more often.
      const visit = pick(visits((date) => date > today()).filter((one) => hasDeposit(one) || chance(0.5)));
      if (!visit) return;
      const lines = desk.linesOf(visit.id);
      const [first, ...others] = lines as [Line, ...Line[]];
      // These are functions so that only the chosen change is worked out. Otherwise each step
      // would draw services and staff for changes that it doesn't make.
      const changes: Record<string, () => Line[]> = {
        later: () => lines.map((one) => ({ ...one, startInSeconds: one.startInSeconds + 1800 })),
        'a service more': () => [...lines, line(pick(MENU), Math.max(...lines.map(desk.endOf)))],
        'another service': () => [line(pick(MENU), first.startInSeconds), ...others],
      };
      const what = pick(Object.keys(changes));
      // The whole list is handed over, with the lines that stay as they are.
      await desk.change(visit, { items: changes[what]!(), notes: '' });
      return { did: `drawer: ${what}`, of: [`visit ${visit.id}`] };
    },
    async 'visit moved'() {
      const visit = toCome();
      if (!visit) return;
      const booking = pick(bookings(visit.id));
      const date = addDays(today(), 1 + below(24));
      // The hour needs two digits: 9 becomes 09:00.
      await desk.drop(booking, { start: `${date}T${String(9 + below(9)).padStart(2, '0')}:00` });
      // A service that goes to another day becomes a visit of its own.
      const { appointmentId } = tables.bookings.need(booking.id);
      // If the service left its visit, the booking now belongs to another one. Both visits are
      // named, and they are the same when nothing was split.
      return {
        did: appointmentId === visit.id ? 'visit moved' : 'visit split',
        of: [`visit ${visit.id}`, `visit ${appointmentId}`],
      };
    },
    async 'called off'() {
      const visit = chance(0.2) ? pick(regulars.due()) : toCome();
      if (!visit) return;
      // Due visits are from today or the six days before, so they count as missed, while those to
      // come are canceled.
      const isLate = bookings(visit.id)[0]!.date <= today();
      const did = isLate ? 'stayed away' : 'visit canceled';
      const key = `visit ${visit.id}`;
      // False without a deposit or by chance, undefined if nothing could be charged. All of these
      // lead to the plain ending below.
      const fee =
        hasDeposit(visit) &&
        chance(0.6) &&
        (await chargeFee(regulars, visit, isLate ? 'NO_SHOW' : 'CANCELLATION'));
      // The visit isn't reported as undone here, because the sale of the fee remains from it.
      if (fee) return { did: `${did}, with a fee`, of: [key, `sale ${fee.saleId}`], isVoid: true };
      // The chosen method is called apart from the desk, so neither of the two may rely on `this`.
      await (isLate ? desk.missed : desk.cancel)(visit.id);
      return { did, of: [key], undone: key, isVoid: true };
    },
  };
}
