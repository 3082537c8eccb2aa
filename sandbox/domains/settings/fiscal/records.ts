/*
 * Builds the rows of the French fiscal exports and lists the monthly archives. `fiscalCsv` takes
 * the sales of one location and period from `salesAt`, passes them to the builder for the export
 * type and writes the result as CSV. The builders share one local clock and the visit's words, so
 * times and headings agree between files. `taxArchivesOf` only names the periods; its start and
 * end dates are in the form that `fiscalCsv` expects.
 */
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { Sale, SaleEvent } from '#sandbox/model/sales.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import { writeCsv } from '#src/core/files/csv.ts';
import type { FISCAL_EXPORT_TYPES } from '#src/settings/wire.ts';

type ExportType = (typeof FISCAL_EXPORT_TYPES)[number];

/** All times in a file are in the salon's local time, to the second: "2026-03-19 14:30:05". */
const clockOf =
  ({ workspace }: Visit) =>
  (moment: string) =>
    Temporal.Instant.from(moment)
      .toZonedDateTimeISO(workspace.timeZone)
      .toPlainDateTime()
      .toString({ smallestUnit: 'second' })
      .replace('T', ' ');

const NAMES: Record<SaleEvent['kind'], string> = {
  NOTE: 'Note',
  EMAIL_SENT: 'Email sent',
  REASSIGNED: 'Team members changed',
};

/**
 * Compares rows by their first cell. Times written as year, month, day and clock sort correctly as
 * text. The sort is stable, so an event in the same second as its sale stays behind it.
 */
const byTime = ([one = '']: string[], [other = '']: string[]) => one.localeCompare(other);

/** The sales of a location with the day on its clock, the oldest first. */
function salesAt(visit: Visit, locationId: string, from: string, to: string) {
  const timeOf = clockOf(visit);
  // The day is cut from the local time, not from the stored instant: a sale at 23:30 UTC on 31
  // March is at 01:30 on 1 April in Paris and belongs to April. Both `from` and `to` are included.
  return visit.tables
    .salesOf(visit.workspace.id)
    .filter((sale) => sale.locationId === locationId)
    .map((sale) => ({ sale, time: timeOf(sale.createdAt) }))
    .map(({ sale, time }) => ({ sale, time, day: time.slice(0, 10) }))
    .filter(({ day }) => from <= day && day <= to)
    .toSorted((a, b) => a.time.localeCompare(b.time));
}

const totalOf = ({ items, serviceCharges, places }: Sale, amount: 'net' | 'gross') =>
  sumOf(
    [...items, ...serviceCharges].map((part) => part[amount]),
    places,
  );

const amountHeads = ({ words, workspace }: Visit) =>
  ['Net', 'Gross'].map((name) => `${words.say(name)} (${workspace.currencyCode})`);

/**
 * Each builder returns the heading first and then rows of text. The closures rely on the order
 * from `salesAt`: grouping keeps the order in which days first appear, so the days ascend. A day
 * without sales gets no row, which is why the first sale of a group exists and can supply the
 * decimal places.
 */
const TABLES: Record<ExportType, (visit: Visit, sales: ReturnType<typeof salesAt>) => string[][]> = {
  'jet-logs'(visit, sales) {
    const timeOf = clockOf(visit);
    const { say, sale: title } = visit.words;
    // The period selects sales, not events. A sale of 31 March that is voided on 2 April has both
    // rows in the March file, each with its own time.
    const events = sales.flatMap(({ sale, time }) => [
      [time, title(sale.originalSaleId ? 'Refund' : 'Sale'), sale.receiptNumber],
      ...(sale.voidance ? [[timeOf(sale.voidance.at), say('Sale voided'), sale.receiptNumber]] : []),
      ...visit.tables
        .eventsOfSale(sale.id)
        .map(({ at, kind }) => [timeOf(at), say(NAMES[kind]), sale.receiptNumber]),
    ]);
    // The heading is put in front after sorting, or it would be sorted among the times.
    return [[say('Date'), say('Event'), say('Receipt')], ...events.toSorted(byTime)];
  },
  'fiscal-entries': (visit, sales) => [
    [visit.words.say('Date'), visit.words.say('Receipt'), ...amountHeads(visit)],
    ...sales.map(({ sale, time }) => [
      time,
      sale.receiptNumber,
      totalOf(sale, 'net'),
      totalOf(sale, 'gross'),
    ]),
  ],
  'periodic-closures': (visit, sales) => [
    [visit.words.say('Day'), visit.words.say('Sales'), ...amountHeads(visit)],
    ...[...Map.groupBy(sales, ({ day }) => day)].map(([day, ofDay]) => [
      day,
      String(ofDay.length),
      ...(['net', 'gross'] as const).map((amount) =>
        sumOf(
          ofDay.map(({ sale }) => totalOf(sale, amount)),
          ofDay[0]!.sale.places,
        ),
      ),
    ]),
  ],
  'print-entries'(visit, sales) {
    const timeOf = clockOf(visit);
    const { say } = visit.words;
    // The sale itself stands for the original receipt, and each email sent for it counts as one
    // duplicate. Other events of the sale are left out.
    const prints = sales.flatMap(({ sale, time }) => [
      [time, sale.receiptNumber, say('Original')],
      ...visit.tables
        .eventsOfSale(sale.id)
        .filter(({ kind }) => kind === 'EMAIL_SENT')
        .map(({ at }) => [timeOf(at), sale.receiptNumber, say('Duplicate')]),
    ]);
    return [[say('Date'), say('Receipt'), say('Copy')], ...prints.toSorted(byTime)];
  },
};

export const fiscalCsv = (visit: Visit, type: ExportType, locationId: string, from: string, to: string) =>
  writeCsv(TABLES[type](visit, salesAt(visit, locationId, from, to)));

/** One for each of the last six whole months, also for one without sales. */
export function taxArchivesOf(visit: Visit, { id }: Location) {
  const { world, workspace } = visit;
  // The first day of the current month in the salon's time zone. On 19 March 2026 the archives go
  // from February 2026 back to September 2025; March is left out because it isn't over. The end is
  // the day before the next month starts, which gives 2026-02-28 without a table of month lengths.
  const month = todayIn(world, workspace.timeZone).with({ day: 1 });
  return Array.from({ length: 6 }, (_, index) => month.subtract({ months: index + 1 })).map((start) => ({
    id: `${id}-${start.toString().slice(0, 7)}`,
    locationId: id,
    cashRegisterCode: `CAISSE-${id}`,
    periodStart: start.toString(),
    periodEnd: start.add({ months: 1 }).subtract({ days: 1 }).toString(),
  }));
}
