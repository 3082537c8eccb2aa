// Clients whom the marketplace brings and charges for, and clients who are merged or deleted.
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays, cents } from '#sandbox/laws/numbers.ts';
import { Refused, SALON } from '#sandbox/laws/requests.ts';
import { OWNER, PLACES } from '#sandbox/laws/Salon.ts';
import type { Storeroom } from './storeroom.ts';

/**
 * The actions share newcomers: the first one adds a client with the fee read at booking, the
 * payment takes the client out and hands that fee on with its step, and a merge drops whoever took
 * part in it. An action returns nothing when it finds nobody to act on or when chance holds it
 * back.
 */
export function meetingClients({ salon, random, desk, drawProduct }: Storeroom): Record<string, Action> {
  const { tables, today, send, write } = salon;
  const { below, pick, chance } = random;
  /** Those who haven't paid for a visit yet, and what their clients' page says that they will cost. */
  const newcomers: { clientId: string; fee: number }[] = [];
  // Works on the last 100 of the undeleted clients, in the order of the table.
  const present = () =>
    tables
      .clientsOf(SALON)
      .filter(({ deletedAt }) => !deletedAt)
      .slice(-100);

  return {
    async 'found on the marketplace'() {
      const level = pick(desk.menu.slice(0, 40));
      // The last name is cut from the address: new123456789 gives 123456.
      const email = `new${below(1e9)}@example.com`;
      const booked = await desk.bookOnline({
        place: PLACES[0],
        level,
        client: { firstName: 'New', lastName: email.slice(3, 9), email },
        from: addDays(today(), 1),
        more: '&channel=marketplace',
      });
      if (!booked) return;
      const clientId = booked.visit.clientId!;
      const { data } = await send('GET', `/api/customers/${clientId}/marketplace-customer-fee-value`);
      newcomers.push({ clientId, fee: cents(data.attributes['calculated-fee-value']) });
      return { did: 'found on the marketplace' };
    },
    async 'a new client pays'() {
      // A visit is due once its first booking is dated today or earlier, as long as the visit is
      // still open.
      const dueVisit = ({ clientId }: { clientId: string }) =>
        tables
          .appointmentsOfClient(clientId)
          .find((visit) => desk.isOpen(visit) && salon.bookings(visit.id)[0]!.date <= today());
      const at = newcomers.findIndex(dueVisit);
      if (at < 0) return;
      const visit = dueVisit(newcomers[at]!)!;
      // The newcomer leaves the list before the cart is made, so a refused payment isn't tried
      // again with the same client.
      const { clientId, fee } = newcomers.splice(at, 1)[0]!;
      let order = await salon.cart({ client: clientId, visits: [visit.id], place: visit.locationId });
      // The whole list is built before one entry is picked, so a product is drawn, and randomness
      // used up, even when nothing is added.
      const extra = pick([
        undefined,
        undefined,
        { itemType: 'PRODUCT', itemId: drawProduct().id, name: 'a product' },
        { itemType: 'GIFT_CARD', itemId: '50', name: 'a gift card' },
      ]);
      // The answer replaces order, because pay has to get the order with the extra item in it.
      if (extra)
        order = await write('addItemToOrder', {
          orderId: order.id,
          itemType: extra.itemType,
          itemId: extra.itemId,
          employeeId: OWNER,
        });
      const { saleId, status } = await salon.pay(order, 'CASH');
      if (!saleId) throw new Refused(`not sold: ${status}`);
      return { did: `a new client pays${extra ? `, with ${extra.name}` : ''}`, fee };
    },
    async 'two clients are one'() {
      const clients = present();
      const customerIds = [pick(clients).id, pick(clients).id];
      // The same client can be drawn twice, and one client can't be merged with itself.
      if (chance(0.7) || customerIds[0] === customerIds[1]) return;
      await send('POST', '/services/customers/customer-merge/manual', { customerIds });
      // Whoever turns out to have been here before may cost nothing.
      for (const one of newcomers.filter(({ clientId }) => customerIds.includes(clientId)))
        newcomers.splice(newcomers.indexOf(one), 1);
      return { did: 'two clients are one' };
    },
    async 'a client is deleted'() {
      if (chance(0.7)) return;
      const ids = [pick(present()).id];
      await send('POST', '/services/customers/bulk-delete-customers', { ids, isConfirmed: true });
      return { did: 'a client is deleted' };
    },
  };
}
