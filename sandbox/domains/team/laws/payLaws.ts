// What is earned, agreed, paid and told is the same.
import type { Laws } from '#sandbox/laws/Field.ts';
import { add, cents, dateOf, pounds, sumOf } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import { agreedCommission, agreedWages } from './agreedPay.ts';
import type { Earnings } from './earnings.ts';
import type { Sheets } from './hourLaws.ts';
import type { Day } from './roster.ts';

/** Those over which sales may add up to a tier. */
const PERIODS = [
  (date: string) => date,
  (date: string) => {
    // The year must be that of the week, not of the calendar: 2024-12-30 lies in week 1 of 2025
    // and gives "2025 1". With the calendar year it would share a key with the first week of 2024.
    const { yearOfWeek, weekOfYear } = Temporal.PlainDate.from(date);
    return `${yearOfWeek} ${weekOfYear}`;
  },
  (date: string) => date.slice(0, 7),
];

export function payLaws(
  salon: Salon,
  { payments, soldLines, offered, paidOut }: Earnings,
  { finishedSheetsOf }: Sheets,
): NonNullable<Laws<unknown, object, Day>['evenings']> {
  const { tables, known, nameOf, graphql } = salon;
  // The laws on commission and tips leave these people out.
  const isSelfEmployed = (id: string) =>
    tables.merchantAgreementsOf(SALON).some(({ employeeId }) => employeeId === id);
  const hasRule = (rule: string) => tables.commissionRules.need(SALON).rules.some((one) => one === rule);

  // The amount in cents on which commission is due. Unless discounts are to be deducted, the known
  // percentage is undone: 90.00 after 10 % off is 9000 / 0.9 = 10000. Product costs come off after
  // that, once per piece, and a product that cost more than it brought counts as 0, not as a loss.
  function baseOf(sale: Sale, { net, gross, type, catalogId, quantity }: SaleItem) {
    const share = 1 - (hasRule('deductDiscounts') ? 0 : (known.discounts.get(sale.id) ?? 0)) / 100;
    const isLessCost = hasRule('deductProductCost') && type === 'PRODUCT';
    const cost = isLessCost ? cents(tables.products.need(catalogId!).costPrice ?? 0) * quantity : 0;
    return Math.max(0, cents(hasRule('deductTaxes') ? net : gross) / share - cost);
  }
  /** Yesterday's gap is not broken again today. */
  const gaps = new Map<string, number>();

  return {
    // For each person, what they earned by sales, adjustments and hours must equal what was paid
    // plus what is offered. Only what changed since the last evening is told, and differences that
    // come from a recount of tiers are let pass.
    async *'what is earned is paid or still offered'() {
      // This is a copy, since the sales are added to it below and the shared sums of adjustments
      // must stay as they are.
      const sales = new Map(known.adjusted);
      // A rule that changes at noon holds from this morning, except for what has been paid since.
      const done = new Map(
        payments().flatMap(({ lines }) =>
          lines.map(({ employeeId, key, amount }) => [`${employeeId} ${key}`, amount] as const),
        ),
      );
      const sold = soldLines();
      // When paid work is undone or credited to somebody else, the rest of its period may reach another tier.
      const standing = new Set(sold.map(({ employeeId, key }) => `${employeeId} ${key}`));
      const paidLines = payments().flatMap(({ lines }) => lines.filter(({ kind }) => kind !== 'HOURS'));
      const paidKeys = new Set(paidLines.map(({ key }) => key));
      // Two sorts of lines have moved: paid ones that no longer stand for that person, and unpaid
      // ones whose key has been paid to somebody else.
      const moved = [
        ...paidLines.filter(({ employeeId, key }) => !standing.has(`${employeeId} ${key}`)),
        ...sold.filter(({ employeeId, key }) => !done.has(`${employeeId} ${key}`) && paidKeys.has(key)),
      ];
      // One set each for days, weeks and months, in the order of PERIODS, with the people and
      // periods that a moved line touches.
      const recounted = PERIODS.map(
        (periodOf) => new Set(moved.map(({ employeeId, date }) => `${employeeId} ${periodOf(date)}`)),
      );
      const otherTiers = PERIODS.map(() => new Map<string, number>());
      for (const { employeeId, key, amount, date } of sold) {
        // What has been paid stays as it was paid. If a line was paid at 10.00 and would now be
        // 12.00, 1000 is held; should its period be recounted, 1000 - 1200 = -200 is noted as a
        // gap that may be explained.
        const held = cents(done.get(`${employeeId} ${key}`) ?? amount);
        add(sales, employeeId, held);
        for (const [at, periodOf] of PERIODS.entries())
          if (recounted[at]!.has(`${employeeId} ${periodOf(date)}`))
            add(otherTiers[at]!, employeeId, held - cents(amount));
      }
      const [paid, open] = [paidOut(), await offered()];
      for (const { id } of tables.employeesOf(SALON)) {
        const colleague = known.staff.get(id);
        const wages = colleague ? agreedWages(colleague.wages, finishedSheetsOf(id)) : 0;
        // Without a figure for the wages there is nothing to compare, and the gap remembered from
        // before is left as it is. Somebody who isn't among the known staff gets 0 instead and is
        // still checked.
        if (wages === undefined) continue;
        const [earned, was, is] = [sales, paid, open].map((sums) => sums.get(id) ?? 0) as [
          number,
          number,
          number,
        ];
        // With 50.00 from sales, 80.00 for hours, 100.00 paid and 30.00 offered, the gap is 0.
        // With only 25.00 offered it is 500 and is told as "too little"; if it is still 500 on the
        // next evening, by is 0 and nothing is said.
        const gap = earned + wages - was - is;
        const by = gap - (gaps.get(id) ?? 0);
        // Up to 3 cents pass as rounding. The gap is also let pass if it fits the recount of days,
        // weeks or months. A missing sum counts as 0, so a gap that closes again isn't told,
        // although by is large then.
        if (Math.abs(by) > 3 && otherTiers.every((sums) => Math.abs(gap - (sums.get(id) ?? 0)) > 3))
          yield [
            `${nameOf(id)} gets too ${by > 0 ? 'little' : 'much'}`,
            `${pounds(by)}: hours ${pounds(wages)}, sales ${pounds(earned)}, paid ${pounds(was)}, offered ${pounds(is)}`,
          ];
        // The gap is kept even when it was excused, so that the next evening starts from there.
        gaps.set(id, gap);
      }
    },
    *'commission is what was agreed of what was sold'({ date }) {
      const lines = soldLines().filter(
        (one) => one.date === date && one.type === 'COMMISSIONS' && one.kind !== 'PLATFORM_FEE',
      );
      // Sales voided on this day are taken in, too, so that isPlain below sees them and skips
      // whoever sold them.
      const sales = tables
        .salesOf(SALON)
        .filter(({ createdAt, voidance }) =>
          [createdAt, voidance?.at].some((at) => at && dateOf(at) === date),
        );
      for (const [id, { commissions }] of known.staff) {
        const own = sales.filter(({ items }) => items.some(({ employeeId }) => employeeId === id));
        // The latest terms that had begun by this date hold; of two that begin on the same day,
        // the later in the list wins. If none had begun, no commission is expected.
        const terms = commissions
          .filter(({ from }) => from <= date)
          .toSorted((a, b) => a.from.localeCompare(b.from))
          .at(-1)?.terms;
        // Corrections, tiers of longer periods and bonuses for weekends are left to the other laws.
        const isPlain =
          !['WEEKLY', 'MONTHLY'].includes(terms?.salesPeriod ?? '') &&
          !commissions.some(({ isForSomeDays }) => isForSomeDays) &&
          !own.some(({ originalSaleId, voidance }) => originalSaleId || voidance);
        if (!isPlain || isSelfEmployed(id)) continue;
        // The base is worked out per item while its sale is at hand, because the discount is known
        // by sale and not by item.
        const items = own.flatMap((sale) =>
          sale.items
            .filter(({ employeeId, type }) => employeeId === id && /SERVICE|PRODUCT/.test(type))
            .map((item) => ({ ...item, base: baseOf(sale, item) })),
        );
        const should = terms ? agreedCommission(terms, items, hasRule('allowFlatCommissionExceedsBase')) : 0;
        const real = sumOf(lines.filter(({ employeeId }) => employeeId === id));
        if (Math.abs(should - real) > 2)
          yield [
            terms?.commissionType ?? 'none',
            `${date} ${nameOf(id)}: ${pounds(should)}, pay run ${pounds(real)}`,
          ];
      }
    },
    // Both sums run over everything so far, not just this day; the date only labels the message.
    // Money sent is booked as negative, hence the minus sign. Offline payments never touch a
    // wallet, and those without a method are not counted.
    *'what left the wallets is what pay runs say'({ date }) {
      const sent = -sumOf(
        tables.walletEntries.where(
          ({ sourceId, type }) => sourceId.startsWith('pay-') && type === 'transfer_sent',
        ),
      );
      const said = sumOf(
        payments().filter(({ paymentMethod }) => paymentMethod && paymentMethod !== 'offline'),
      );
      if (sent !== said) yield ['the wallets', `${date} ${pounds(sent)}, pay runs ${pounds(said)}`];
    },
    async *'the activity adds up to what was paid'({ date }) {
      const { payRunActivity } = await graphql(
        'query ($input: PayRunActivityInput!) { payRunActivity(input: $input) { paid } }',
        { input: { sortBy: 'TIMESTAMP', sortOrder: 'DESC', page: 1 } },
      );
      // Only payments with a method count here, offline ones included, unlike in the law on
      // wallets.
      const paid = sumOf(payments().filter(({ paymentMethod }) => paymentMethod));
      if (cents(payRunActivity.paid) !== paid)
        yield ['the activity', `${date} ${payRunActivity.paid}, paid ${pounds(paid)}`];
    },
    async *'reports and pay runs tell the same tips'({ date }) {
      const [{ columns, rows }] = await salon.report('sales_summary', 'employee_name', date);
      const column = columns.findIndex(({ id }: { id: string }) => id === 'tips');
      const tips = new Map<string, number>();
      // Tips of sales that have since been voided are left out, whatever day the voiding was.
      for (const { saleId, employeeId, type, date: day, amount } of soldLines())
        if (
          type === 'TIPS' &&
          day === date &&
          !tables.sales.need(saleId!).voidance &&
          !isSelfEmployed(employeeId)
        )
          add(tips, employeeId, cents(amount));
      for (const [id, amount] of tips) {
        // A row is found by its linked id or else by a first value that starts with the name.
        // Without a row, the report is taken to tell 0.
        const row = rows.find(
          ({ interlink, values }: any) => interlink?.id === id || values[0].startsWith(nameOf(id)),
        );
        const told = cents(row?.values[column] ?? 0);
        if (told !== amount)
          yield ['the sales summary', `${date} ${nameOf(id)}: ${pounds(amount)}, report ${pounds(told)}`];
      }
    },
  };
}
