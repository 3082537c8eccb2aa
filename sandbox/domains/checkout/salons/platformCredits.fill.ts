/*
 * Gives one client of the main salon a platform credit of 30.00 and files its code under a named
 * case. Without clients it adds nothing.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';

export default {
  tables: ['platformCredits'],
  salons: ['main'],
  fill({ tables, business: { id: businessId }, cases }) {
    const clients = tables.clientsOf(businessId);
    // Picks someone a little past the middle: of 10 clients, the one at index 5.
    const client = clients[Math.floor(clients.length * 0.55)];
    if (!client) return;
    const id = tables.platformCredits.newId(businessId);
    const code = 'QRVL-3N8W';
    tables.platformCredits.add({ id, businessId, clientId: client.id, code, value: '30.00' });
    cases['a Quorvel gift card'] = { clientId: client.id, code };
  },
} satisfies Filling;
