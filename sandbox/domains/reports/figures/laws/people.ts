// A salon with somebody who works on their own account, tips that come later, refunds in another way than paid, and a
// location that closes.
import { prepare as prepareCheckout } from '#sandbox/domains/checkout/laws/people.ts';
import { deskOf } from '#sandbox/laws/desk.ts';
import type { People } from '#sandbox/laws/Field.ts';
import { addDays, cents, dateOf, pounds } from '#sandbox/laws/numbers.ts';
import { Refused, SALON } from '#sandbox/laws/requests.ts';
import { type Order, PLACES, type Salon, type Way } from '#sandbox/laws/Salon.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Random } from '#sandbox/world/Random.ts';

/** The second one closes after a week, and the first one takes over. */
export const [STAYS, CLOSES] = PLACES;
/**
 * Counted from the day on which `people` is called: with a start on 1 March, the location can
 * close from 8 March on.
 */
const DAYS_OPEN = 7;
const AT_BOTH = ['Jun', 'Amara', 'Callum'];

/**
 * The checkout's own preparation comes first, as the changes here build on the employees that it
 * leaves. The set keeps the locations somebody already has and prevents duplicates.
 */
export async function prepare(salon: Salon) {
  await prepareCheckout(salon);
  const { employees, employeesOf } = salon.tables;
  for (const { id, firstName, locationIds } of employeesOf(SALON))
    if (AT_BOTH.includes(firstName))
      employees.change(id, { locationIds: [...new Set([STAYS, CLOSES, ...locationIds])] });
}

export function people(salon: Salon, random: Random): People {
  const { tables, today, write, cart, pay, page, member } = salon;
  const { pick, chance, below } = random;
  const desk = deskOf(salon, random);
  // Read once and kept, whereas `today()` is asked again in each action and moves on with the
  // clock.
  const firstDay = today();
  const jun = tables.employees.need(member('Jun'));
  // The slice is taken after the filter: positions 70 to 109 of the clients who can be used, so
  // forty at most. The choice is made once and stays the same for all actions.
  const clients = tables
    .clientsOf(SALON)
    .filter(({ email, blocked, deletedAt }) => email && !blocked && !deletedAt)
    .slice(70, 110);
  // Looks at the table each time, so the answer changes as soon as the location has been deleted.
  const isOpen = () => !tables.locations.need(CLOSES).deletedAt;

  /** Only the location that stays has a terminal. */
  async function sellWork(team: readonly Employee[]) {
    // While both are open, about four sales in ten are made at the one that closes. Afterwards the
    // check for being open fails first and everything is sold where the salon stays.
    const place = isOpen() && chance(0.4) ? CLOSES : STAYS;
    // CASH is listed twice to take up two of the three entries to pick from.
    const way = place === STAYS ? pick<Way>(['CASH', 'CASH', 'TERMINAL']) : 'CASH';
    const { id: orderId } = await cart({ client: pick(clients).id, place });
    let order: Order | undefined;
    for (const who of team) {
      const level = pick(desk.menuOf(who, place));
      if (!level) throw new Refused('nothing to sell');
      const item = { itemType: 'SERVICE_PRICING_LEVEL', itemId: level.id, employeeId: who.id };
      // Each write returns the order as it then is, so the last one kept here includes every item.
      // The team must not be empty, or there would be no order to pay.
      order = await write('addItemToOrder', { orderId, ...item });
    }
    if (chance(0.25)) order = await write('setTipAmount', { orderId, amount: '5.00' });
    // Read after the tip and before the payment: it has to include the tip, and it is the amount
    // that the payment is expected to move.
    const left = cents(order!.leftToPay);
    const { saleId, status } = await pay(order!, way);
    if (!saleId) throw new Refused(`not sold: ${status}`);
    return {
      did: `${team.map(({ firstName }) => firstName)} sold by ${way}`,
      moved: [[place, way, left]] as const,
    };
  }

  // Leaves out voided sales, refunds, and whatever was sold before the first day. With 6 days on
  // 10 March, sales from 4 March up to and including today qualify.
  const salesSince = (days: number) =>
    tables
      .salesOf(SALON)
      .filter(({ voidance, originalSaleId }) => !voidance && !originalSaleId)
      .filter(({ createdAt }) => {
        const day = dateOf(createdAt);
        return day >= firstDay && day >= addDays(today(), -days);
      });
  // Refunds part of a sale in a way that passes, or returns undefined if there is no sale, no such
  // way or nothing left to give back.
  async function giveBack(sale: Sale | undefined, isWanted: (type: string) => boolean) {
    if (!sale) return undefined;
    const left = await salon.refundable(sale.id);
    const way = pick<any>(left.paymentMethods.filter(({ type }: any) => isWanted(type)));
    // In pence: at least 500 plus a random part, but never more than what is left. With £8.00 left
    // and 900 drawn, the smaller of 800 and 1400 is 800.
    const amount = Math.min(cents(left.amount), 500 + below(1500));
    if (!way || amount <= 0) return undefined;
    await salon.refund(sale.id, left.amount, way.paymentMethodId, pounds(amount));
    // Negative, because the money leaves the till, and always booked at the location that stays.
    return { did: `refunded by ${way.type}`, moved: [[STAYS, way.type, -amount]] as const };
  }

  return {
    actions: {
      'Jun sells': () => sellWork([jun]),
      async 'Jun and a colleague sell'() {
        const others = desk.team(STAYS).filter(({ id }) => id !== jun.id);
        // While the second location is open, the colleague must work there too, because `sellWork`
        // may choose either place for the whole team.
        return sellWork([
          jun,
          pick(others.filter(({ locationIds }) => locationIds.includes(CLOSES) || !isOpen())),
        ]);
      },
      async 'a tip is left later'() {
        // The sale needs a service with somebody to tip, no tip so far, and a day before today,
        // which is what makes the tip a late one.
        const sale = pick(
          salesSince(9).filter(
            ({ tips, items, createdAt }) =>
              !tips.length &&
              dateOf(createdAt) < today() &&
              items.some(({ type, employeeId }) => type === 'SERVICE_PRICING_LEVEL' && employeeId),
          ),
        );
        if (!sale) return undefined;
        const id = crypto.randomUUID();
        tables.tipInvitations.add({ id, saleId: sale.id, appointmentId: sale.appointmentIds[0] });
        // Opens the tip page as a client would and takes the first percentage that its form
        // offers, which is then sent back to the same page.
        const percent = /name="percent" value="([^"]+)"/.exec((await page(`/tip/${id}`)).html)?.[1];
        if (!percent) return undefined;
        await page(`/tip/${id}`, { percent });
        // Read again after the form was sent, since the row added above had no amount; without
        // one, no money has moved.
        const { amount } = tables.tipInvitations.need(id);
        return amount ? { did: 'a late tip', moved: [[STAYS, 'PAY_BY_LINK', cents(amount)]] } : undefined;
      },
      async 'a card payment is refunded in cash'() {
        // One payment by terminal or link is enough, even if the rest was paid otherwise.
        const isByCard = ({ id }: Sale) =>
          tables
            .paymentsOfSale(id)
            .some(({ paymentMethodType }) => ['TERMINAL', 'PAY_BY_LINK'].includes(paymentMethodType));
        return giveBack(pick(salesSince(6).filter(isByCard)), (type) => type === 'CASH');
      },
      async 'a client of the closed location gets money back'() {
        const sales = salesSince(14).filter(({ locationId }) => locationId === CLOSES);
        // Waits until the location has closed. The fourteen days reach back to sales made while it
        // was open, and any way of refunding will do.
        return isOpen() ? undefined : giveBack(pick(sales), () => true);
      },
      async 'a deposit is refunded by a colleague'() {
        const deposit = pick(
          tables.deposits.where(
            ({ businessId, used, refundedAt, paymentMethodType }) =>
              businessId === SALON && !used && !refundedAt && paymentMethodType === 'CASH',
          ),
        );
        if (!deposit) return undefined;
        await salon.as('manager', () =>
          salon.mutate('Deposits_refundDeposits', { depositIds: [deposit.id] }),
        );
        // A deposit goes back whole, unlike the partial refunds of `giveBack`.
        return { did: 'a deposit refunded', moved: [[STAYS, 'CASH', -cents(deposit.amount)]] };
      },
      async 'a location closes'() {
        if (!isOpen() || today() < addDays(firstDay, DAYS_OPEN)) return undefined;
        // The team gets the remaining location before the other is deleted, so nobody is left with
        // only a closed one. Their old location stays in the list.
        for (const { id, locationIds } of desk.team(CLOSES))
          tables.employees.change(id, { locationIds: [...new Set([STAYS, ...locationIds])] });
        await salon.send('DELETE', `/api/locations/${CLOSES}?isConfirmed=true&successorId=${STAYS}`);
        return { did: 'a location closed' };
      },
    },
    often: {
      'Jun sells': 3,
      'Jun and a colleague sell': 2,
      'a tip is left later': 2,
      'a card payment is refunded in cash': 2,
      'a client of the closed location gets money back': 2,
    },
    daily: { 'a location closes': '20:40' },
  };
}
