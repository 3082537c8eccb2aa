// Visits are booked, moved, canceled and missed, at the desk and by links.
import { protectionsWithLink } from '#sandbox/engines/automatedMessages/requestLinks.ts';
import { hiddenIn, linksIn, weekly } from '#sandbox/laws/desk.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import { type Crowd, keyOf } from './crowd.ts';

declare module '#sandbox/laws/Step.ts' {
  interface Step {
    /** The only visits that it may change. */
    only?: readonly string[];
  }
}

export function changeVisits(salon: Salon, crowd: Crowd): Record<string, Action> {
  const { tables, known, today, time, page, send, bookings } = salon;
  const { below, pick, chance, desk, day, somebody, someVisit, linkOf, clientOf } = crowd;
  const held: string[] = [];

  return {
    async 'a client books at the desk'() {
      const place = pick(PLACES);
      const who = pick(desk.team(place));
      const level = pick(desk.menuOf(who, place));
      if (!level) return;
      const isHeld = chance(0.15);
      const client = isHeld ? null : somebody().id;
      const recurrence = !isHeld && chance(0.12) ? weekly(3 + below(4)) : undefined;
      const line = desk.line(level, who.id, (10 + below(7)) * 3600 + below(4) * 900);
      const lines = [{ ...line, employeeRequested: chance(0.3) }];
      const { id } = await desk.book({ place, client, date: day(1 + below(9)), lines, recurrence });
      if (isHeld) held.push(id);
      if (isHeld) return { did: 'a time is held for somebody' };
      // The people at the till serve them, too.
      known.prices.set(id, 0);
      return { did: `a client books ${recurrence ? 'a series ' : ''}at the desk`, concerns: [client] };
    },
    async 'a held time gets its name'() {
      const visit = tables.appointments.get(held.shift());
      if (!visit || !desk.isOpen(visit) || bookings(visit.id)[0]!.date <= today()) return;
      const { id } = somebody();
      await desk.change(visit, { customerId: id });
      return { did: 'a held time gets its name', concerns: [id] };
    },
    async 'a client books online'() {
      const client = somebody(({ email }) => Boolean(email));
      const place = pick(PLACES);
      const who = pick(desk.team(place));
      const level = pick(desk.menuOf(who, place));
      if (!level) return;
      const booked = await desk.bookOnline({
        place,
        level,
        client,
        staff: chance(0.5) ? who.id : 'anybody',
        from: day(1 + below(9)),
        more: chance(0.15) ? '&people=2' : '',
      });
      return booked && { did: 'a client books online', concerns: [client.id] };
    },
    async 'a friend who comes along is moved or canceled'() {
      const friend = pick(
        tables.appointments.where(
          (one) =>
            one.clientId === null &&
            Boolean(one.channel && one.groupId) &&
            desk.isOpen(one) &&
            bookings(one.id)[0]!.date > today(),
        ),
      );
      if (!friend) return;
      if (chance(0.4)) {
        await desk.cancel(friend.id);
        return { did: 'a friend who comes along is canceled' };
      }
      const start = `${day(1 + below(9))}T${10 + below(7)}:00`;
      await desk.drop(bookings(friend.id)[0]!, { start });
      return { did: 'a friend who comes along is moved' };
    },
    async 'a client cancels by the link'() {
      const link = linkOf(somebody(), '/booked/');
      const cancel = link && linksIn((await page(link)).html).find((one) => one.startsWith('?cancel='));
      if (!cancel) return;
      const address = new URL(cancel, link).href;
      await page(address, hiddenIn((await page(address)).html));
      const visit = cancel.split('=')[1]!;
      return { did: 'a client cancels by the link', only: [visit], concerns: [clientOf(visit)] };
    },
    async 'a client moves by the link'() {
      const link = linkOf(somebody(), '/booked/');
      const move = link && linksIn((await page(link)).html).find((one) => one.startsWith('?move='));
      if (!move) return;
      const { html } = await page(`${new URL(move, link)}&from=${day(1 + below(9))}`);
      const times = linksIn(html).filter((one) => one.includes('time='));
      if (!times.length) return;
      const address = new URL(pick(times), link).href;
      if ((await page(address, hiddenIn((await page(address)).html))).status !== 303) return;
      const visit = move.split('=')[1]!;
      return { did: 'a client moves by the link', only: [visit], concerns: [clientOf(visit)] };
    },
    async 'a client pays the deposit they are asked for'() {
      const link = linkOf(somebody(), '/confirm/');
      if (!link) return;
      const { html } = await page(link);
      const card = /<option value="(\d+)">/.exec(html)?.[1];
      if (!card) return;
      await page(link, { terms: hiddenIn(html).terms!, card, answer: 'confirm' });
      return {
        did: 'a client pays the deposit they are asked for',
        concerns: [clientOf(protectionsWithLink(tables, keyOf(link))[0]?.id)],
      };
    },
    async 'a visit is given to the right client'() {
      const visit = someVisit();
      const heir = somebody(({ id }) => id !== visit?.clientId);
      if (!visit || !heir) return;
      const reach = visit.seriesId ? pick(['on_date', 'future', 'all']) : 'on_date';
      await desk.change(visit, { customerId: heir.id }, reach);
      return {
        did: `a ${visit.seriesId ? `series (${reach})` : 'visit'} is given to the right client`,
        concerns: [visit.clientId, heir.id],
      };
    },
    async 'a series is canceled from here on'() {
      const visit = someVisit(({ seriesId }) => seriesId);
      if (!visit) return;
      await desk.cancel(visit.id, { cancelFutureBookings: true });
      return { did: 'a series is canceled from here on', concerns: [visit.clientId] };
    },
    async 'nobody came'() {
      const hasBegun = (visitId: string) => {
        const [first] = bookings(visitId);
        return first?.date === today() && first.startInSeconds / 3600 < Number(time().slice(0, 2));
      };
      const visit = pick(
        tables.appointments.where(
          (one) => known.cast.includes(one.clientId ?? '') && desk.isOpen(one) && hasBegun(one.id),
        ),
      );
      if (!visit || chance(0.6)) return;
      await desk.missed(visit.id);
      return { did: 'nobody came', concerns: [visit.clientId] };
    },
    async 'who was missed has been here'() {
      const visit = tables.appointments
        .where(({ status, clientId }) => status === 'NO_SHOW' && known.cast.includes(clientId ?? ''))
        .at(-1);
      const [booking] = visit ? bookings(visit.id) : [];
      if (!visit || !booking || booking.date < day(-2)) return;
      await send(
        'POST',
        '/api/booking-status-create-requests',
        { status: 'CONFIRMED', skipNoShowNotification: false },
        { booking: { data: { type: 'bookings', id: booking.id } } },
      );
      return { did: 'who was missed has been here', concerns: [visit.clientId] };
    },
  };
}
