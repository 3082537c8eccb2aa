/*
 * Checks what a checkout may charge by calling the functions of methods.ts directly on the tables
 * of a fresh world. One test moves a terminal between two locations and compares what is offered
 * at both before and after; the other asks for a card on file around its last month. Today’s date
 * is handed in as text, so the results don’t depend on a clock.
 */
import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';
import { addCardOnFile } from './cards.ts';
import { electronicMethodsOf, instrumentFor } from './methods.ts';

test('a checkout offers and charges only the terminals of its own location', () => {
  const world = new World('terminals');
  const { id: businessId } = world.open('main');
  const { tables } = world;
  const day = { tables, today: '2026-03-19' };
  const [marylebone, shoreditch] = tables.locationsOf(businessId);
  const terminal = tables.terminalsOf(businessId).find(({ label }) => label === 'Front desk')!;
  const saleAt = (locationId: string) => ({ businessId, locationId, clientId: null });
  const offeredAt = (locationId: string) =>
    electronicMethodsOf(day, saleAt(locationId))
      .filter(({ type }) => type === 'TERMINAL')
      .flatMap(({ metadata }) => (metadata as { terminals: { id: string }[] }).terminals.map(({ id }) => id));

  expect([offeredAt(marylebone!.id), offeredAt(shoreditch!.id)]).toEqual([[terminal.id], []]);
  tables.terminals.change(terminal.id, { locationId: shoreditch!.id });
  expect([offeredAt(marylebone!.id), offeredAt(shoreditch!.id)]).toEqual([[], [terminal.id]]);
  // The terminal stands in Shoreditch by now, so Marylebone can’t charge it even when its id is
  // given outright.
  expect(() => instrumentFor(day, saleAt(marylebone!.id), 'TERMINAL', terminal.id)).toThrow(
    'This terminal can’t take payments.',
  );
});

test.each([
  ['pays in its last month', '2026-03-31', true],
  ['pays nothing from the next month on', '2026-04-01', false],
])('a client’s card %s', (_, today, pays) => {
  const { tables } = new World('cards');
  const client = tables.clients.find(({ businessId }) => businessId === '5')!;
  // Year and month are compared as text: "2026-03" isn’t less than "2026-03" on 31 March, but it
  // is less than "2026-04" a day later.
  const known = { brand: 'visa', last4: '4242', expMonth: 3, expYear: 2026 };
  const { id } = addCardOnFile(tables, client, known, '2026-03-19T12:00:00Z');
  const sold = { businessId: '5', locationId: '5000001', clientId: client.id };
  const charge = () => instrumentFor({ tables, today }, sold, 'QUORVEL_PAY', id).instrumentId;
  if (pays) expect(charge()).toBe(id);
  else expect(charge).toThrow('This card has expired');
});
