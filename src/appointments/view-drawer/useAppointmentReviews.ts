/*
 * Picks one appointment's reviews out of the Redux store while a read for that appointment is
 * under way. The read's result isn't used directly: only its loading state is.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { appointmentReviewSelectors } from '#src/clients/shared/appointmentReviewSelectors.ts';
import { readAppointmentReview } from '#src/clients/shared/legacyCustomersApi.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';

/** The client's reviews of an appointment. If loading fails, the known ones are shown. */
export function useAppointmentReviews(appointmentId: string | null | undefined) {
  const all = useSelector(appointmentReviewSelectors.getAppointmentReviewDict);
  const { isLoading } = useNewestRead(appointmentId ?? undefined, readAppointmentReview);

  // Memoised so that the list stays the same array until the reviews or the appointment change.
  const reviews = useMemo(
    () => Object.values(all).filter(({ appointment }) => appointment === appointmentId),
    [all, appointmentId],
  );
  return { reviews, isFetching: isLoading };
}
