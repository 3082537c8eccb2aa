/*
 * Gives the type of the answer with the latest bookings and two pure mappings of it. One turns a
 * single record into a flat item with nested names, the other reduces a page to its ids and a
 * total.
 */
import type { JsonApiDocument } from '#src/core/json-api/jsonApiDocument.ts';
import { __ } from '#src/reports/texts.ts';

/** A booking as the list of the latest has it. */
interface ActivityRecord {
  start: string;
  end: string;
  /** Decimal text. */
  price: string;
  priceType: string;
  employeeName: string;
  employeeIsRequested: boolean;
  customerName?: string | null;
  serviceName?: string | null;
  status: string;
  statusLabelId?: string | null;
  notes: string;
}

export type ActivityResponse = JsonApiDocument<
  { id: string; type: string; attributes: ActivityRecord }[],
  { bookingsCount: number }
>;

/**
 * A null, missing or empty customer name becomes the walk-in label. The price "12.50" becomes the
 * number 12.5.
 */
export const mapAppointmentActivityItem = ({ id, attributes }: ActivityResponse['data'][number]) => {
  const { start, end, priceType, employeeIsRequested, status, notes } = attributes;
  return {
    id,
    start,
    end,
    priceType,
    employeeIsRequested,
    status,
    notes,
    price: Number(attributes.price),
    employee: { name: attributes.employeeName },
    customer: { name: attributes.customerName || __('Walk-In') },
    service: { name: attributes.serviceName ?? '' },
    statusLabelId: attributes.statusLabelId ?? '',
  };
};

/**
 * The total comes from the meta, not from the length of data, and is 0 when there is no meta.
 */
export const mapAppointmentsActivityPage = ({ data, meta }: ActivityResponse) => ({
  itemIds: data.map(({ id }) => id),
  totalItemCount: meta?.bookingsCount ?? 0,
});
