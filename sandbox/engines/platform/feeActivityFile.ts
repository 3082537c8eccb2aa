/*
 * Builds the Excel sheet of what one merchant was charged in a month. The statements of that month
 * become rows of a date and two fees: from their recorded days where they have them, otherwise by
 * spreading the monthly amounts over the working days. The totals are added up from these rows, so
 * they agree with what the sheet lists. Amounts stay decimal strings with the places of the
 * currency.
 */
import { statementsOfMerchant } from './merchantStatements.ts';
import { writeExcel } from '#sandbox/documents/writeExcel.ts';
import { ownAgreements } from '#sandbox/engines/wallets/merchants.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { MonthlyStatement } from '#sandbox/model/monthlyStatements.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';

/**
 * Temporal counts the days of the week from Monday as 1 to Sunday as 7, so these are Sunday and
 * Monday.
 */
const DAYS_OFF = [1, 7];

/** The salon's working days, over which the statement's amounts are spread. */
function workingDaysOf({ year, month }: MonthlyStatement) {
  const first = new Temporal.PlainDate(year, month, 1);
  return Array.from({ length: first.daysInMonth }, (_, days) => first.add({ days })).filter(
    ({ dayOfWeek }) => !DAYS_OFF.includes(dayOfWeek),
  );
}

/** Parts of an amount that add up to it. */
function inParts(amount: string, count: number, places: number) {
  // Counted in the smallest unit of the currency, so that the parts are whole numbers until they
  // are formatted.
  const whole = Math.round(Number(amount) * 10 ** places);
  // Rounds the running total, not the part. Each part is the difference between two neighbouring
  // totals, so nothing is lost: 1.00 in three parts has the totals 0, 33, 67 and 100, which gives
  // 0.33, 0.34 and 0.33.
  const upTo = (part: number) => Math.round((whole * part) / count);
  return Array.from({ length: count }, (_, part) =>
    ((upTo(part + 1) - upTo(part)) / 10 ** places).toFixed(places),
  );
}

type Row = readonly [date: string, paymentFees: string, newClientFees: string];

/**
 * Several entries of one date become a single row, in the order in which the dates first appear.
 */
const addedUp = (days: NonNullable<MonthlyStatement['days']>, places: number): Row[] =>
  [...Map.groupBy(days, ({ date }) => date)].map(([date, all]) => {
    const [payment, client] = [all.map((one) => one.paymentFees), all.map((one) => one.newClientFees)];
    return [date, sumOf(payment, places), sumOf(client, places)];
  });

/** What a merchant was charged in a month, day by day. */
export async function feeActivityFile(visit: Visit, year: number, month: number) {
  const { world, tables, words } = visit;
  const { merchantProviderId, businessId } = ownAgreements(visit)[0]!;
  const statements = statementsOfMerchant(
    world,
    tables.businesses.need(businessId),
    merchantProviderId,
  ).filter((statement) => statement.year === year && statement.month === month);
  // Has to come before the currency is read, which relies on a first statement.
  if (!statements.length) throw new Refusal(404, 'Nothing was charged in that month.');
  const places = placesOf(statements[0]!.currencyCode);
  const rows = statements.flatMap((statement) => {
    if (statement.days) return addedUp(statement.days, places);
    const days = workingDaysOf(statement);
    const [payment, client] = [statement.paymentFees, statement.newClientFees].map((amount) =>
      inParts(amount, days.length, places),
    );
    // Days on which both parts are zero get no row: 0.02 over 22 days leaves two.
    return days
      .map((day, index) => [String(day), payment![index]!, client![index]!] as const)
      .filter(([, ...fees]) => fees.some(Number));
  });
  const total = (column: 1 | 2) =>
    sumOf(
      rows.map((row) => row[column]),
      places,
    );
  const bytes = await writeExcel([
    {
      title: words.say('Fees'),
      currencyCode: statements[0]!.currencyCode,
      columns: [
        { title: words.say('Date'), kind: 'day' },
        { title: words.say('Payment fees'), kind: 'money' },
        { title: words.say('New client fees'), kind: 'money' },
      ],
      rows: rows.map((row) => [...row]),
      totals: [words.say('Total'), total(1), total(2)],
    },
  ]);
  return {
    businessId: merchantProviderId,
    name: `fees-${year}-${month}.xlsx`,
    type: 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
    bytes,
  };
}
