import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { appointmentReviewSelectors } from '#src/clients/shared/AppointmentReview.ts';
import { readAppointmentReview } from '#src/clients/shared/legacyCustomersApi.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';

/** What the client said of an appointment. When that can't be read, there is what has been read before. */
export function useAppointmentReviews(appointmentId: string | null | undefined) {
  const all = useSelector(appointmentReviewSelectors.getAppointmentReviewDict);
  const { isLoading } = useNewestRead(appointmentId ?? undefined, readAppointmentReview);

  const reviews = useMemo(
    () => Object.values(all).filter(({ appointment }) => appointment === appointmentId),
    [all, appointmentId],
  );
  return { reviews, isFetching: isLoading };
}
