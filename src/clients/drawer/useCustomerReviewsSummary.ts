import { useState } from 'react';
import { legacyCustomersApi } from '#src/clients/shared/legacyCustomersApi.ts';
import { useDrawerDataLoad } from './useDrawerDataLoad.ts';

interface Ratings {
  averageRating?: number | null;
  totalRatings?: number;
}

const EVERY_REVIEW = { limit: 20, offset: 0, locationId: '', rating: '', employeeId: '' };

export function useCustomerReviewsSummary(customerId: string) {
  const [ratings, setRatings] = useState<Ratings>();
  async function load(signal: AbortSignal) {
    const { body } = await legacyCustomersApi.readCustomerReviews<{ meta?: Ratings }>(
      customerId,
      EVERY_REVIEW,
    );
    if (!signal.aborted) setRatings(body.meta);
  }
  const { loading, error } = useDrawerDataLoad([load], [customerId]);
  return {
    loading,
    error,
    averageRating: ratings?.averageRating ?? 0,
    totalRating: ratings?.totalRatings ?? 0,
  };
}
