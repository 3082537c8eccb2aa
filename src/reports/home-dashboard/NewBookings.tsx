/*
 * Reads the latest booking activity for a location and shows it in a HomeCard. The read maps the
 * raw records to items before the component sees them, so the rendering part deals only with
 * finished items and their formatting. A new locationId is passed on to useNewestRead, which
 * supplies the answer.
 */
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { __ } from '#src/reports/texts.ts';
import { mapAppointmentActivityItem, mapAppointmentsActivityPage } from './appointmentsActivity.ts';
import { BookingRow, BookingRows } from './BookingRow.tsx';
import { HomeCard } from './HomeCard.tsx';
import { readAppointmentsActivityOnce } from './homeDashboardApi.ts';

/**
 * Sent as the limit of the request; the list isn't cut again afterwards.
 */
const SHOWN = 5;

async function readNewBookings(locationId: string) {
  const { body } = await readAppointmentsActivityOnce({ locationId, limit: SHOWN });
  // The records are indexed by id because the order of the rows comes from itemIds in the mapped
  // page, not from the records. Each of those ids needs a record in the same body, or the list
  // would contain undefined and drawing its row would throw.
  const items = new Map(body.data.map((record) => [record.id, mapAppointmentActivityItem(record)]));
  return mapAppointmentsActivityPage(body).itemIds.map((id) => items.get(id)!);
}

/** The latest bookings. */
export function NewBookings({ locationId }: { locationId: string }) {
  const answer = useNewestRead(locationId, readNewBookings);
  // Parts of the description that are false or empty are filtered out before joining, so a booking
  // that isn't cancelled starts with its service and has no stray separator.
  const { dayCommaTime, money } = useBusinessFormats();
  return (
    <HomeCard
      title={__('New bookings')}
      answer={answer}
      isEmpty={(items) => !items.length}
      whenEmpty={__('No one has booked yet')}
    >
      {(items) => (
        <BookingRows>
          {items.map(({ id, start, price, customer, service, status }) => (
            <BookingRow
              key={id}
              bookingId={id}
              title={customer.name}
              description={[
                status === 'CANCELLED' && __('Canceled'),
                service.name,
                dayCommaTime(start, 'auto'),
              ]
                .filter(Boolean)
                .join(DotCharacter)}
              end={money(String(price))}
            />
          ))}
        </BookingRows>
      )}
    </HomeCard>
  );
}
