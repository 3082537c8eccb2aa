/*
 * Lists the upcoming bookings of a location. The read answers with ids only, and the details come
 * from the booking entries in the store, so the two are joined while rendering. The ids decide the
 * order of the rows.
 */
import { useSelector } from 'react-redux';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { __ } from '#src/reports/texts.ts';
import { BookingRow, BookingRows } from './BookingRow.tsx';
import { bookingSummarySelectors } from './BookingSummaryEntry.ts';
import { HomeCard } from './HomeCard.tsx';
import { readNextBookings } from './homeDashboardApi.ts';

export function NextAppointments({ locationId }: { locationId: string }) {
  const answer = useNewestRead(locationId, readNextBookings);
  const entries = useSelector(bookingSummarySelectors.getBookingSummaryEntryDict);
  const { dayAndTime } = useBusinessFormats();
  return (
    <HomeCard
      title={__('Next appointments')}
      answer={answer}
      isEmpty={(ids) => !ids.length}
      whenEmpty={__('No upcoming appointments')}
    >
      {(ids) => (
        <BookingRows>
          {ids
            .flatMap((id) => entries[id] ?? [])
            .map(({ id, start, customerName, serviceName, employeeName }) => (
              <BookingRow
                key={id}
                bookingId={id}
                title={customerName ?? __('Walk-In')}
                description={[serviceName, employeeName].filter(Boolean).join(DotCharacter)}
                end={dayAndTime(start)}
              />
            ))}
        </BookingRows>
      )}
    </HomeCard>
  );
}
