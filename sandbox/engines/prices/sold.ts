// What everything paid ahead has in common: it is only valid as long as its sale is.
import { isPositive, sumOf } from './amounts.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import type { Sold } from '#sandbox/model/soldPrepaid.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';

/** One piece of a sale's item. */
export interface Purchase {
  sale: Sale;
  item: SaleItem;
  unit?: number;
}

export const soldIn = ({ sale, item, unit = 0 }: Purchase): Omit<Sold, 'id'> => ({
  businessId: sale.businessId,
  locationId: sale.locationId,
  clientId: sale.clientId,
  saleId: sale.id,
  saleItemId: item.id,
  unit,
  price: shareOut(item.gross, Array(item.quantity).fill(1), sale.places)[unit]!,
  soldAt: sale.createdAt,
});

/** The last day of a period such as "months_3" that starts on this day; null for "never". */
export function lastDayOf(day: string, period: string): string | null {
  const [, unit, count] = /^(days|weeks|months|years)_(\d+)$/.exec(period) ?? [];
  if (!unit) return null;
  return Temporal.PlainDate.from(day)
    .add({ [unit]: Number(count) })
    .toString();
}

/** The moment at which a day is over for the business. */
export const endOfDay = (tables: Tables, businessId: string, day: string) =>
  Temporal.PlainDate.from(day)
    .add({ days: 1 })
    .toZonedDateTime(tables.businesses.need(businessId).timeZone)
    .toInstant()
    .subtract({ seconds: 1 })
    .toString();

interface Withdrawal {
  reason: 'voided' | 'refunded';
  at: string;
  saleId: string;
  employeeId: string | null;
}

/** Whether its sale was voided, or the piece or its full price refunded. Voiding that refund makes it valid again. */
export function withdrawalOf(tables: Tables, { saleId, saleItemId, unit }: Sold): Withdrawal | null {
  const { voidance, items, places } = tables.sales.need(saleId);
  if (voidance) return { reason: 'voided', saleId, ...voidance };
  let left = items.find(({ id }) => id === saleItemId)!.gross;
  for (const refund of tables.refundsOf(saleId)) {
    const back = refund.voidance ? undefined : refund.items.find(({ id }) => id === saleItemId);
    if (!back) continue;
    left = sumOf([left, back.gross], places);
    if (back.units?.includes(unit) || (Number(back.gross) && !isPositive(left)))
      return { reason: 'refunded', at: refund.createdAt, saleId: refund.id, employeeId: refund.employeeId };
  }
  return null;
}

/** Of those at the same moment, the one that was listed last comes first. */
export const latestFirst = <Entry extends { createdAt: string }>(entries: readonly Entry[]) =>
  entries.toReversed().toSorted((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt));
