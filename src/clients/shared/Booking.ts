import type { appointments_appointmentQuery } from '#src/core/graphql/types.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';

type Delivered = NonNullable<appointments_appointmentQuery['appointment']>['bookings'][number];

/** One booked service. Its times and add-ons are part of its row. */
export interface Booking extends Pick<
  WireRow<'bookings'>,
  'id' | 'appointment' | 'status' | 'statusLabelId' | 'relatedBookings' | 'bookingTimeSegments'
> {
  /** The booking that represents the appointment; missing on that booking itself. */
  parent?: string | null;
  historyEntries?: readonly string[];
  bookingServiceAddOns?: Delivered['serviceAddOns'];
}

export const Booking = new ApiModel<Booking>({
  modelName: 'Booking',
  jsonApiType: 'bookings',
  fields: {
    appointment: relation('appointments'),
    parent: relation('bookings'),
    relatedBookings: relation('bookings'),
  },
});
