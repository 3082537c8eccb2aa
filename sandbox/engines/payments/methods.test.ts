import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';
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
  expect(() => instrumentFor(day, saleAt(marylebone!.id), 'TERMINAL', terminal.id)).toThrow(
    'This terminal can’t take payments.',
  );
});
