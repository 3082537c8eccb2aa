/*
 * Fills the main salon with terminals and cards on file for trying out charges. The terminals come
 * first and don't depend on the clients; the cards need the first and the third client. What the
 * cards are for is noted in cases, under a readable name with the client's id.
 */
import { addCardOnFile, TEST_CARDS } from '#sandbox/engines/payments/cards.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

/** Two terminals, a client with a good and an expired card, and one with every test card. */
export default {
  tables: ['cardsOnFile', 'terminals'],
  salons: ['main'],
  fill({ tables, business: { id: businessId }, cases, day }) {
    // A function rather than an object, so that each terminal gets an id of its own.
    const terminal = (serialNumber: string) => ({
      id: tables.terminals.newId(businessId),
      businessId,
      serialNumber,
      takesManualCharges: false,
    });
    tables.terminals.add({
      ...terminal('401-220-118'),
      label: 'Front desk',
      model: 'S1F2',
      locationId: tables.locationsOf(businessId)[0]!.id,
      stage: 'active',
      status: 'online',
    });
    tables.terminals.add({
      ...terminal('401-220-907'),
      label: 'Upstairs',
      model: 'AMS1',
      locationId: null,
      stage: 'ready_for_activation',
      status: 'offline',
    });

    // The second client is left out on purpose. With fewer than three clients the salon gets its
    // terminals but no cards.
    const [regular, , tester] = tables.clientsOf(businessId);
    if (!regular || !tester) return;
    const since = `${day(-20)}T10:00:00Z`;
    addCardOnFile(tables, regular, TEST_CARDS.succeeds, since);
    // A whole year back, so the card has expired in any month: a since of 2026-02-27 gives 2025.
    const lastYear = Number(since.slice(0, 4)) - 1;
    addCardOnFile(tables, regular, { brand: 'mastercard', last4: '4444', expYear: lastYear }, since);
    cases['two cards, one expired'] = { clientId: regular.id };

    const cards = Object.values(TEST_CARDS);
    for (const card of cards) addCardOnFile(tables, tester, card, since);
    // Maps the last four digits to what the card does.
    cases['test cards'] = {
      clientId: tester.id,
      cards: Object.fromEntries(cards.map(({ last4, does }) => [last4, does])),
    };
  },
} satisfies Filling;
