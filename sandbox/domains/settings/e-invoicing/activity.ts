/*
 * Builds the e-invoicing activity of a salon. Connection events are read from their table, whereas
 * the row of a sale is worked out at each reading from the sale, the connection and the clock, so
 * its status can change without a write. `everythingOf` yields both kinds, and `activityOf`
 * filters them and puts the newest first.
 */
import { joined } from '#sandbox/engines/messages/addressLine.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { cityLine } from '#src/localisation/places/cityLine.ts';
import type { EInvoicingActivityStatus, EInvoicingActivityType } from '#src/settings/wire.ts';
import type { EInvoicingConnection } from './model.ts';

/**
 * Both days count in full, by the workspace's time zone. A type or status that is null or left out
 * doesn't narrow the list.
 */
export interface ActivityFilter {
  fromDate: string;
  toDate: string;
  type?: EInvoicingActivityType | null;
  status?: EInvoicingActivityStatus | null;
  query?: string | null;
}

/** How long the tax office takes for one invoice. */
const INVOICE_TAKES = 5_000;

/** An invoice that failed is sent again once the connection is back. */
function statusOf({ status, endedAt }: EInvoicingConnection, at: number, now: number) {
  // If a connection was revoked at 10:00, a sale from 09:59 keeps its usual status and one from
  // 10:00 has failed. Once the connection is ENABLED again, this line no longer applies and the
  // same sale counts as generated.
  if (status !== 'ENABLED' && endedAt && at >= Date.parse(endedAt)) return 'FAILED';
  // After 4,999 milliseconds a sale is still pending, after 5,000 it is generated.
  return now - at < INVOICE_TAKES ? 'PENDING' : 'GENERATED';
}

function addressOf({ tables, workspace }: Visit, { clientId }: Sale) {
  // Only the first address is used. A client who isn't found or has none gives null.
  const [address] = tables.clients.get(clientId)?.addresses ?? [];
  if (!address) return null;
  const { street, city, postcode: postalCode, countryCode } = address;
  return joined([street, cityLine({ city, postalCode }, countryCode || workspace.countryCode)]);
}

function* everythingOf(visit: Visit, connection: EInvoicingConnection) {
  const { tables, workspace, world } = visit;
  for (const { id, at, status } of tables.eInvoicingEventsOf(workspace.id))
    yield {
      __typename: 'AccountingDocuments_EInvoiceIntegrationActivity',
      id: `connection-${id}`,
      createdDate: at,
      type: 'CONNECTION',
      status,
      integrationType: status,
    };
  // Without an activation every sale is earlier than `Infinity`, so none is listed.
  const since = connection.activatedAt ? Date.parse(connection.activatedAt) : Infinity;
  for (const sale of tables.salesOf(workspace.id)) {
    const at = Date.parse(sale.createdAt);
    // A sale can only be voided before the tax office has it, and is never sent afterwards.
    if (at < since || sale.voidance) continue;
    const status = statusOf(connection, at, world.clock.milliseconds);
    const type = sale.originalSaleId ? 'REFUND' : 'SALE';
    yield {
      __typename: 'AccountingDocuments_EInvoiceSaleActivity',
      id: `sale-${sale.id}`,
      createdDate: sale.createdAt,
      type,
      status,
      saleType: type,
      saleStatus: status,
      saleId: sale.id,
      receiptNumber: sale.receiptNumber,
      billingAddress: addressOf(visit, sale),
    };
  }
}

export function activityOf(visit: Visit, { fromDate, toDate, type, status, query }: ActivityFilter) {
  const { tables, workspace } = visit;
  const connection = tables.eInvoicingConnections.get(workspace.id);
  if (!connection) return [];
  const startOf = (day: Temporal.PlainDate) => day.toZonedDateTime(workspace.timeZone).epochMilliseconds;
  // The end is the start of the day after `toDate` and is itself excluded. Adding a calendar day,
  // not 24 hours, keeps this right when the clocks change and a day has 23 or 25 hours.
  const [from, until] = [startOf(readDay(fromDate)), startOf(readDay(toDate).add({ days: 1 }))];
  const matches = matcherOf(query ?? '');

  return [...everythingOf(visit, connection)]
    .filter((row) => {
      const at = Date.parse(row.createdDate);
      // Sales are searched by receipt number and address; a connection event only has an empty
      // text to match.
      const words = 'saleId' in row ? `${row.receiptNumber} ${row.billingAddress ?? ''}` : '';
      return (
        at >= from &&
        at < until &&
        (!type || row.type === type) &&
        (!status || row.status === status) &&
        matches(words)
      );
    })
    .toSorted((a, b) => Date.parse(b.createdDate) - Date.parse(a.createdDate));
}
