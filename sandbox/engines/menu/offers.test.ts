/*
 * Checks what services and bundles cost and how long services take in a newly built sandbox world,
 * then how an amount is split. Rows are looked up by name, so renaming one in that world's data
 * breaks these tests.
 */
import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';
import { offerOf, offersOfBundle } from './offers.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';

const { tables } = new World('offers');

const idOf = (name: string) =>
  (
    tables.employees.find((row) => row.firstName === name) ??
    tables.locations.find((row) => row.name === name)
  )?.id;

test.each([
  ['Amara', 'Marylebone', '140.00', 90],
  ['Amara', 'Shoreditch', '125.00', 90],
  ['Priya', 'Shoreditch', '165.00', 75],
])('keratin with %s in %s costs %s and takes %i minutes', (person, place, price, minutes) => {
  const level = tables.pricingLevels.find(({ name }) => name === 'Keratin smoothing')!;
  const offer = offerOf(level, { employeeId: idOf(person), locationId: idOf(place) });
  expect(offer).toMatchObject({ price, durationInSeconds: minutes * 60 });
});

test('the items of a bundle share its price', () => {
  const bundle = tables.bundles.find(({ name }) => name === 'Colour and cut')!;
  expect(offersOfBundle(tables, bundle).map(({ price }) => price)).toEqual(['85.50', '52.20']);
});

// Rounding each third of 20 by itself would make 3 × 6.67 = 20.01, so one share is a cent lower. A
// weight of 0 gets nothing, unless all are 0: then the shares are equal.
test.each([
  ['20', [10, 10, 10], 2, ['6.67', '6.66', '6.67']],
  ['100', [1, 0, 2], 0, ['33', '0', '67']],
  ['1', [0, 0], 2, ['0.50', '0.50']],
])('%s shared out by %j loses nothing', (amount, weights, places, shares) =>
  expect(shareOut(amount, weights, places)).toEqual(shares),
);
