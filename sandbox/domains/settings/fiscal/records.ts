import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { writeCsv } from '#src/core/files/csv.ts';
import type { FISCAL_EXPORT_TYPES } from '#src/settings/wire.ts';

type ExportType = (typeof FISCAL_EXPORT_TYPES)[number];

/** The sales of a location with the day on its clock, the oldest first. */
function salesAt({ tables, workspace }: Visit, locationId: string, from: string, to: string) {
  return tables
    .salesOf(workspace.id)
    .filter((sale) => sale.locationId === locationId)
    .map((sale) => ({
      sale,
      at: Temporal.Instant.from(sale.createdAt).toZonedDateTimeISO(workspace.timeZone),
    }))
    .map(({ sale, at }) => ({
      sale,
      day: at.toPlainDate().toString(),
      time: at.toPlainDateTime().toString(),
    }))
    .filter(({ day }) => from <= day && day <= to)
    .toSorted((a, b) => a.time.localeCompare(b.time));
}

const totalOf = ({ items, serviceCharges, places }: Sale, amount: 'net' | 'gross') =>
  sumOf(
    [...items, ...serviceCharges].map((part) => part[amount]),
    places,
  );

const TABLES: Record<ExportType, (visit: Visit, sales: ReturnType<typeof salesAt>) => string[][]> = {
  'jet-logs': ({ tables }, sales) => [
    ['Date', 'Event', 'Receipt'],
    ...sales.flatMap(({ sale, time }) => [
      [time, sale.originalSaleId ? 'Refund' : 'Sale', sale.receiptNumber],
      ...(sale.voidance ? [[sale.voidance.at, 'Voidance', sale.receiptNumber]] : []),
      ...tables.saleEvents
        .where(({ saleId }) => saleId === sale.id)
        .map((event) => [event.at, event.kind, sale.receiptNumber]),
    ]),
  ],
  'fiscal-entries': (_, sales) => [
    ['Date', 'Receipt', 'Net', 'Gross'],
    ...sales.map(({ sale, time }) => [
      time,
      sale.receiptNumber,
      totalOf(sale, 'net'),
      totalOf(sale, 'gross'),
    ]),
  ],
  'periodic-closures': (_, sales) => [
    ['Day', 'Sales', 'Net', 'Gross'],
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
  'print-entries': ({ tables }, sales) => [
    ['Date', 'Receipt', 'Copy'],
    ...sales.flatMap(({ sale, time }) => [
      [time, sale.receiptNumber, 'Original'],
      ...tables.saleEvents
        .where(({ saleId, kind }) => saleId === sale.id && kind === 'EMAIL_SENT')
        .map((event) => [event.at, sale.receiptNumber, 'Duplicate']),
    ]),
  ],
};

export const fiscalCsv = (visit: Visit, type: ExportType, locationId: string, from: string, to: string) =>
  writeCsv(TABLES[type](visit, salesAt(visit, locationId, from, to)));

/** One for each of the last six whole months, also for one without sales. */
export function taxArchivesOf(visit: Visit, { id }: Location) {
  const { world, workspace } = visit;
  const month = world.clock.now().toZonedDateTimeISO(workspace.timeZone).toPlainDate().with({ day: 1 });
  return Array.from({ length: 6 }, (_, index) => month.subtract({ months: index + 1 })).map((start) => ({
    id: `${id}-${start.toString().slice(0, 7)}`,
    locationId: id,
    cashRegisterCode: `CAISSE-${id}`,
    periodStart: start.toString(),
    periodEnd: start.add({ months: 1 }).subtract({ days: 1 }).toString(),
  }));
}
