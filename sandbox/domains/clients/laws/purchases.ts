// Regulars buy ahead, and pay for visits before, during or after them.
import { hiddenIn, linksIn } from '#sandbox/laws/desk.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { cents, pounds } from '#sandbox/laws/numbers.ts';
import { Refused, SALON } from '#sandbox/laws/requests.ts';
import { payingOf, WAYS } from './paying.ts';
import { MAIN, OTHER, type Regulars } from './regulars.ts';
import { cartWith } from './visitPrices.ts';

/** Pages on which clients buy ahead. */
const SOLD_ONLINE = ['gift-cards', 'vouchers', 'paid-plans', 'packages'];

/**
 * Each action gives nothing when it finds nothing to act on. A step names its sale, order and
 * visits by keysOf, and sales noted in the shared list are those that refunds can pick later.
 */
export function purchasesOf(regulars: Regulars): Record<string, Action> {
  const { salon, random, sales, regular, teamFor, toCome, due, hasDeposit, keysOf } = regulars;
  const { tables, today, cart, write, pay, page, mutate, graphql } = salon;
  const { below, pick, chance } = random;
  const { drafts, checkOut, addSomethingAhead } = payingOf(regulars);

  return {
    async 'something bought ahead'() {
      const { order, name } = await addSomethingAhead(await cart({ client: regular(), place: MAIN }));
      return checkOut(order, `${name} bought`);
    },
    async 'bought ahead online'() {
      const { firstName, lastName, email } = tables.clients.need(regular());
      const offers = linksIn((await page(`/book-now/fern-and-fold/${pick(SOLD_ONLINE)}`)).html);
      const address = pick(offers.filter((link) => link.startsWith('/buy/')));
      // A page without offers leaves nothing to pick, and the action ends before anything is sent.
      if (!address) return;
      // The base address is only there so that a relative link can be parsed. Its query gives the
      // first fields, hidden fields of the page replace those of the same name, and the guest's
      // details come last and win.
      const basket = Object.fromEntries(new URL(address, 'http://salon').searchParams);
      const guest = { firstName, lastName: lastName ?? '', email: email! };
      const { to } = await page(address, { ...basket, ...hiddenIn((await page(address)).html), ...guest });
      if (!to) throw new Refused('not sold online');
      // The page doesn't say which sale it made, so the number of sales is taken before paying.
      // With 40 sales before, a new one is at index 40, and if there is none, nothing was paid.
      // This needs the table to keep its sales in order of creation.
      const count = tables.sales.size;
      await page(to, { answer: chance(0.8) ? 'pay' : 'decline' });
      const sale = tables.sales.all()[count];
      if (!sale) return { did: 'ordered online, and not paid' };
      sales.push({ id: sale.id, date: today(), visits: [] });
      const order = { id: sale.orderId, appointmentIds: [] };
      return { did: `${sale.items[0]!.type} bought online`, of: keysOf(order, sale.id) };
    },
    async 'visit paid'() {
      const visit = pick(due());
      if (!visit) return;
      // A second due visit of the same client can always be chosen, one of another client only by
      // a chance of one in ten.
      const other = pick(
        due().filter(({ id, clientId }) => id !== visit.id && (clientId === visit.clientId || chance(0.1))),
      );
      // Prices are compared here, before a friend takes over or goods are added, so that they are
      // about the visits alone.
      const begun = await cartWith(salon, other ? [visit, other] : [visit]);
      let { order } = begun;
      let did = other ? 'two visits paid' : 'visit paid';
      if (chance(0.05)) {
        order = await write('updateOrder', { orderId: order.id, customerId: regular() });
        did += ' by a friend';
      }
      const buysAhead = chance(0.2);
      if (buysAhead) {
        // The answer replaces the order, because checking out needs the one that includes what was
        // added.
        const ahead = await addSomethingAhead(order);
        order = ahead.order;
        did += `, with a ${ahead.name}`;
      } else if (chance(0.2))
        order = await write('addItemToOrder', {
          orderId: order.id,
          itemType: 'PRODUCT',
          itemId: String(5000001 + below(15)),
          quantity: 1 + below(3),
        });
      return { ...(await checkOut(order, did)), prices: begun.prices };
    },
    async 'walked in'() {
      let order = await cart({ client: regular(), place: chance(0.2) ? OTHER : MAIN });
      const add = (itemType: string, itemId: string, employeeId?: string) =>
        write('addItemToOrder', { orderId: order.id, itemType, itemId, employeeId });
      for (const level of regulars.someServices(0.3))
        order = await add('SERVICE_PRICING_LEVEL', level, pick(teamFor(level)).id);
      // Either the chance fails or no bundle of this salon is in use. Both leave a value that is
      // skipped below.
      const bundle =
        chance(0.1) &&
        pick(tables.bundles.where(({ businessId, archived }) => businessId === SALON && !archived));
      if (bundle) order = await add('SERVICE_PACKAGE', bundle.id);
      return checkOut(order, 'walked in');
    },
    async 'paid ahead'() {
      const visit = toCome();
      if (!visit || hasDeposit(visit)) return;
      const { order, prices } = await cartWith(salon, [visit]);
      if (!cents(order.leftToPay)) return;
      return { ...(await checkOut(order, 'paid ahead', { isWhole: chance(0.8) })), prices };
    },
    async 'deposit taken'() {
      const visit = toCome();
      // A visit whose deposit hasn't been refunded is left alone, so that it isn't paid ahead
      // twice.
      if (!visit || hasDeposit(visit)) return;
      const query = 'query ($id: ID) { visit: Appointments_appointment(id: $id) { pricing { total } } }';
      const { pricing } = (await graphql(query, { id: visit.id })).visit;
      // A third of the total, rounded down to whole cents: 5000 gives 1666. Below 300 cents in
      // total, the third is under 100 and no deposit is asked for.
      const amount = Math.floor(cents(pricing.total) / 3);
      if (amount < 100) return;
      await mutate('Deposits_requestDeposit', {
        appointmentId: visit.id,
        amount: pounds(amount),
        paymentMethodId: tables.paymentTypesOf(SALON).find(({ kind }) => kind === 'cash')!.id,
      });
      return { did: 'deposit taken', of: [`visit ${visit.id}`] };
    },
    async 'draft paid'() {
      // The draft leaves the list whatever happens next, so each is tried once. Without drafts
      // there is no id, and the action ends below.
      const [id] = drafts.splice(below(drafts.length), 1);
      const order = id && (await salon.readOrder(id));
      // The draft may have been closed by another step since it was put aside.
      if (!order || order.status !== 'OPEN') return;
      if (chance(0.4)) {
        await write('cancelOrder', { orderId: id, isConfirmed: true });
        return { did: 'draft canceled', of: keysOf(order), undone: `order ${id}`, isVoid: true };
      }
      const { saleId } = await pay(order, pick(WAYS));
      // The visits are noted with the sale, so that a later refund can name them too. Without a
      // sale, only the order and its visits are named.
      if (saleId) sales.push({ id: saleId, date: today(), visits: order.appointmentIds });
      return { did: 'draft paid', of: keysOf(order, saleId) };
    },
  };
}
