// Clients pay for their visits: ahead, in part, by a link or at the till.
import type { Action } from '#sandbox/laws/Field.ts';
import { hiddenIn } from '#sandbox/laws/desk.ts';
import { addDays, cents, pounds } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Way } from '#sandbox/laws/Salon.ts';
import type { Deposit } from '#sandbox/model/orders.ts';
import { isElectronic, isHeld, MAIN, type Till } from './till.ts';

/**
 * Each action gives up without a result if it finds no fitting visit or deposit. Otherwise moved
 * tells, in cents, what the payments should show.
 */
export function depositsAt({
  salon,
  random: { pick },
  prices,
  priced,
  placeOf,
}: Till): Record<string, Action> {
  const { tables, page, mutate } = salon;
  return {
    async 'deposit at the desk'() {
      const visit = pick(priced().filter(({ id }) => !tables.depositsOf(id).length));
      // A third of the named price, at most 2000 cents: 4500 gives 1500, and 9000 gives 2000. A
      // price of 299 gives 99, which is too little to ask for.
      const amount = visit && Math.min(2000, Math.floor(prices.get(visit.id)! / 3));
      if (!visit || amount < 100) return;
      const [way, paymentMethodId] = pick([
        ['OTHER', '5000003'],
        ['CASH', tables.paymentTypesOf(SALON).find(({ kind }) => kind === 'cash')!.id],
      ] as const);
      await mutate('Deposits_requestDeposit', {
        appointmentId: visit.id,
        amount: pounds(amount),
        paymentMethodId,
      });
      return { did: `deposit by ${way}`, moved: [[visit.locationId, way, amount]] };
    },
    async 'deposit by link'() {
      // Looks for visits that ask for a deposit, whose link has been sent and for which none was
      // ever taken. Visits without such a protection drop out through the empty list.
      const request = pick(
        priced()
          .flatMap(({ id }) => tables.appliedProtections.get(id) ?? [])
          .filter(
            ({ id, strategy, token }) =>
              strategy === 'DEPOSIT' && tables.requestLinksOf(token).length && !tables.depositsOf(id).length,
          ),
      );
      if (!request) return;
      // The page is opened first because the answer has to send back the terms and a card that are
      // found in it.
      const { html } = await page(`/confirm/${request.token}`);
      const { terms } = hiddenIn(html);
      if (!terms) return;
      // Counted before the answer is sent, so that a new deposit is found at this index. If none
      // was taken there is nothing at that place, and no step is returned.
      const count = tables.deposits.all().length;
      await page(`/confirm/${request.token}`, {
        terms,
        card: /<option value="(\d+)">/.exec(html)?.[1] ?? '',
        answer: 'confirm',
      });
      const deposit = tables.deposits.all()[count];
      return (
        deposit && {
          did: 'deposit by link',
          moved: [[placeOf(deposit), 'QUORVEL_PAY', cents(deposit.amount)]],
        }
      );
    },
    async 'deposit handed back'() {
      // Electronic deposits are left out because they go back by themselves. isHeld keeps out
      // those that are used or refunded, so none is handed back twice.
      const isLeft = (one: Deposit) =>
        isHeld(one) &&
        !isElectronic(one) &&
        tables.appointments.need(one.appointmentId).status === 'CANCELLED';
      const deposit = pick(tables.deposits.all().filter((one) => one.businessId === SALON && isLeft(one)));
      if (!deposit) return;
      await mutate('Deposits_refundDeposits', { depositIds: [deposit.id] });
      return {
        did: 'deposit handed back',
        moved: [[placeOf(deposit), deposit.paymentMethodType, -cents(deposit.amount)]],
      };
    },
  };
}

/**
 * Some payments are finished on a later day. Links wait in a list here, and orders paid in part
 * wait in the till's parts, which payPart fills.
 */
export function paymentsAt(till: Till): Record<string, Action> {
  const { salon, random, prices, priced, begun, parts, payPart, sell } = till;
  const { tables, today, page, write, cart, pay } = salon;
  const { below, pick, chance } = random;
  /** Payment links that are sent, and the day on which they are paid. */
  const links: { orderId: string; place: string; amount: number; due: string }[] = [];
  // Counts refunded and used deposits too, unlike till.depositsOf, which counts only those still
  // held.
  const isUnpaid = ({ id }: { id: string }) => !tables.depositsOf(id).length;
  /** Takes out of a list what is due. */
  const takeDue = <One extends { due: string }>(list: One[]) => {
    // Takes one entry at a time and removes it at once, so it is tried only once. Entries from
    // earlier days still count as due.
    const at = list.findIndex(({ due }) => due <= today());
    return at < 0 ? undefined : list.splice(at, 1)[0];
  };

  return {
    async 'checked out'() {
      const all = begun();
      // Visits with a named price are preferred, as only they can show whether the till asks the
      // same.
      const known = all.filter(({ id }) => prices.has(id));
      const visit = pick(known.length && chance(0.8) ? known : all);
      if (!visit) return;
      const { id, clientId, locationId: place } = visit;
      const hasDeposit = till.depositsOf(visit).length > 0;
      let order = await cart({ client: clientId, visits: [id], place });
      const price = prices.get(id);
      // Must be read before a tip is added, or the total would no longer compare with the named
      // price.
      const named =
        price === undefined ? [] : [{ named: price, asked: cents(order.totalAmount), where: 'at the till' }];
      if (chance(0.3))
        order = await write('setTipAmount', { orderId: order.id, amount: pounds(100 * (1 + below(10))) });
      // Read after the tip, so a link or a part payment covers it as well.
      const left = cents(order.leftToPay);
      if (!hasDeposit && chance(0.08)) {
        const { id: orderId } = await pay(order, 'PAY_BY_LINK');
        // No money has moved yet, so the step names none. The amount is kept for the day on which
        // the link is paid.
        links.push({ orderId, place, amount: left, due: addDays(today(), below(4)) });
        return { did: 'payment link sent', prices: named, isEnding: true };
      }
      if (!hasDeposit && chance(0.08)) {
        const due = addDays(today(), 1 + below(2));
        // Half is paid now, rounded down: of 4501 cents, 2250 now and 2251 later.
        const paid = await payPart(order, Math.floor(left / 2), { place, due });
        return { did: 'paid in part', prices: named, ...paid };
      }
      // A way that is listed twice is picked twice as often. The terminal is offered only at MAIN.
      const ways: Way[] =
        place === MAIN ? ['CASH', 'OTHER', 'TERMINAL', 'TERMINAL'] : ['CASH', 'CASH', 'OTHER'];
      const way = pick(ways);
      return sell(order, way, { place, did: `checked out by ${way}`, prices: named });
    },
    async 'paid in part ahead'() {
      const visit = pick(priced().filter((one) => isUnpaid(one) && prices.get(one.id)! > 1000));
      if (!visit) return;
      const { id, clientId, locationId: place } = visit;
      const order = await cart({ client: clientId, visits: [id], place });
      // The order may ask for less than the named price, so the 500 cents must still be a true
      // part of what is left.
      if (cents(order.leftToPay) < 1000) return;
      const paid = await payPart(order, 500, { place, due: addDays(today(), 1) });
      // The visit is still to come, so isEnding has to follow the spread and replace the true that
      // payPart returns.
      return { did: 'paid in part ahead', ...paid, isEnding: false };
    },
    async 'paid ahead by card'() {
      const visit = pick(priced().filter((one) => isUnpaid(one) && one.locationId === MAIN));
      if (!visit) return;
      const order = await cart({ client: visit.clientId, visits: [visit.id], place: MAIN });
      const left = cents(order.leftToPay);
      if (!left) return;
      await pay(order, 'TERMINAL');
      const named = { named: prices.get(visit.id)!, asked: cents(order.totalAmount), where: 'at the till' };
      return { did: 'paid ahead by card', moved: [[MAIN, 'TERMINAL', left]], prices: [named] };
    },
    async 'the rest is paid'() {
      // The entry is gone from the list even if its order turns out not to be open any more.
      const part = takeDue(parts);
      if (!part) return;
      const order = await salon.readOrder(part.id);
      if (order.status !== 'OPEN') return;
      const way = part.place === MAIN ? pick<Way>(['CASH', 'TERMINAL']) : 'CASH';
      return sell(order, way, { place: part.place, did: 'the rest is paid' });
    },
    async 'the link is paid'() {
      const link = takeDue(links);
      const payment =
        link && tables.paymentsOfOrder(link.orderId).find(({ status }) => status === 'PENDING_AUTHORIZATION');
      if (!payment) return;
      await page(`/pay/${tables.charges.need(payment.id).token}`, { answer: 'pay' });
      // The status is read again after the page has answered, so money is reported only if the
      // payment went through.
      if (tables.payments.need(payment.id).status !== 'COMPLETED') return;
      return {
        did: 'the link is paid',
        moved: [[link.place, 'PAY_BY_LINK', link.amount]],
        isEnding: true,
      };
    },
  };
}
