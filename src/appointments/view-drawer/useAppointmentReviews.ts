import { useEffect, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { appointmentReviewSelectors } from '#src/clients/shared/AppointmentReview.ts';
import { readAppointmentReview } from '#src/clients/shared/legacyCustomersApi.ts';

/** What the client said of an appointment. When that can't be read, there is what has been read before. */
export function useAppointmentReviews(appointmentId: string | null | undefined) {
  const all = useSelector(appointmentReviewSelectors.getAppointmentReviewDict);
  const [settledId, setSettledId] = useState<string>();

  useEffect(() => {
    if (!appointmentId) return undefined;
    let isWanted = true;
    const settle = () => isWanted && setSettledId(appointmentId);
    readAppointmentReview(appointmentId).then(settle, settle);
    return () => {
      isWanted = false;
    };
  }, [appointmentId]);

  const reviews = useMemo(
    () => Object.values(all).filter(({ appointment }) => appointment === appointmentId),
    [all, appointmentId],
  );
  return { reviews, isFetching: Boolean(appointmentId) && settledId !== appointmentId };
}
