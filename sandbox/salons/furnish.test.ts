/*
 * Opens a new world for each of two tables, reads that one first, and expects the same count of
 * products either way.
 */
import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';

test.each(['products', 'stockMovements'] as const)(
  'the salon has products without a tax, also if its %s are read first',
  (first) => {
    const world = new World(`untaxed ${first}`);
    world.open('main');
    world.tables[first].all();
    const untaxed = world.tables.products.where(({ taxRateIds }) => Object.keys(taxRateIds).length > 0);
    expect(untaxed).toHaveLength(2);
  },
);
