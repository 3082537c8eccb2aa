import { useState } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { currentHistory } from '#src/core/routing/history.ts';
import { readPageParams, readSelection } from '#src/calendar/state/calendarAddress.ts';

const GoToBooking = loadableWithRetry(() => import('./GoToBooking.tsx'));

/** Read before the calendar adds today's date to the address. */
function readLinkedBookingId() {
  const { pathname, search } = currentHistory().location;
  return readPageParams(search).calendarDate ? null : readSelection(pathname).selectedBookingId;
}

/** A link to a booking that names no day opens the calendar where the booking is. */
export function LinkedBooking() {
  const [bookingId, setBookingId] = useState(readLinkedBookingId);
  return (
    bookingId && (
      <AsideBoundary>
        <GoToBooking bookingId={bookingId} onDone={() => setBookingId(null)} />
      </AsideBoundary>
    )
  );
}
