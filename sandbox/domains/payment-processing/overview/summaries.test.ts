/*
 * Checks the monthly card sums against the transactions report, which is fetched over another
 * route. Both are read from the same opened world.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import type { ReportAnswer } from '#src/reports/wire.ts';

test('the card payments of each month are those of the list of transactions', async () => {
  const { ask, query } = await openWorld();
  const { data } = await query(`{
    months: Payments_walletPaymentsSummaries(dateFrom: "2025-10-19", dateTo: "2026-03-19") {
      month
      cardTerminalPayments
      onlinePayments
    }
  }`);
  const months = data.months as { month: string; cardTerminalPayments: string; onlinePayments: string }[];
  // The range starts and ends in the middle of a month, and both of those months must be there.
  expect(months.map(({ month }) => month)).toEqual([
    ...['2025-10', '2025-11', '2025-12'],
    ...['2026-01', '2026-02', '2026-03'],
  ]);

  const address = '/services/reports/api/reports/payment_transactions/all';
  const { rows } = (await (await ask(address)).json()) as ReportAnswer;
  // A card shows as an asterisk and its last four digits at the end of the method, which tells
  // card rows from the others.
  const byCard = rows.filter(({ cells }) => /\*\d{4}$/.test(String(cells.method?.value)));
  // Without any card rows the loop could compare zeros with zeros and still pass.
  expect(byCard.length).toBeGreaterThan(0);
  for (const { month, cardTerminalPayments, onlinePayments } of months) {
    const listed = byCard.filter(({ cells }) => String(cells.date?.value).startsWith(month));
    // The month is part of the comparison so that a failure names it. Number makes 0 and 0.00
    // equal.
    expect([month, Number(addAmounts(cardTerminalPayments, onlinePayments))]).toEqual([
      month,
      Number(addAmounts('0', ...listed.map(({ cells }) => String(cells.total?.value)))),
    ]);
  }
});
