/*
 * Checks the points of the filled world against its sales, for each client who isn't excluded from
 * loyalty. Points earned and spent are worked out again from items and discounts, then the entries
 * are replayed in order of time to test the balance.
 */
import { expect, test } from 'vitest';
import { pointsOf } from '#sandbox/engines/prices/ledgers.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { World } from '#sandbox/world/World.ts';

const VALUABLES = ['GIFT_CARD', 'VOUCHER'];

test('members have a point for each pound they paid, less what they spent on products', () => {
  const { tables } = new World('points');
  const clients = tables.clientsOf('5').filter(({ id }) => !tables.loyaltyExclusionsOf(id).length);
  const sum = (numbers: number[]) => numbers.reduce((all, one) => all + one, 0);
  // Counts in pence, with the items of refunds included. Gift cards and vouchers earn nothing when
  // they are bought.
  const paidIn = (sale: Sale) =>
    sum(
      [sale, ...tables.refundsOf(sale.id)]
        .flatMap(({ items }) => items)
        .filter(({ type }) => !VALUABLES.includes(type))
        .map(({ gross }) => Math.round(Number(gross) * 100)),
    );
  let spent = 0;

  for (const { id: clientId } of clients) {
    const entries = tables.pointsEntriesOf(clientId).toSorted((a, b) => (a.at < b.at ? -1 : 1));
    const pointsFor = (...reasons: string[]) =>
      sum(entries.filter(({ reason }) => reasons.includes(reason)).map(({ points }) => points));
    const sales = tables
      .salesOfClient(clientId)
      .filter(({ originalSaleId, voidance }) => !originalSaleId && !voidance);
    // Rounded down for each sale, not for the total: two sales of £10.60 give 20 points, not 21.
    expect(pointsFor('sale')).toBe(sum(sales.map((sale) => Math.floor(paidIn(sale) / 100))));

    // Spent points are negative entries. `0 - …` gives 0 when there are none, where a plain minus
    // would give -0, which `toBe` tells apart from 0.
    const rewards = sales.flatMap(({ discounts }) => discounts.filter(({ type }) => type === 'REWARD'));
    // 100 points are £5 off.
    expect(0 - pointsFor('reward')).toBe(sum(rewards.map(({ amount }) => Number(amount) * 20)));
    spent -= pointsFor('reward');

    let balance = 0;
    for (const { points } of entries) expect((balance += points)).toBeGreaterThanOrEqual(0);
    expect(pointsOf(tables, clientId)).toBe(balance);
  }
  // Without this, the test would also pass in a world where nobody redeems a reward.
  expect(spent).toBeGreaterThan(10_000);
});
