/*
 * Reads a client's average rating and number of ratings from the `meta` of a reviews request, and
 * leaves the reviews themselves unused.
 */
import { useState } from 'react';
import { legacyCustomersApi } from '#src/clients/shared/legacyCustomersApi.ts';
import type { WireMeta } from '#src/core/wire.ts';
import { useDrawerDataLoad } from './useDrawerDataLoad.ts';

const EVERY_REVIEW = { limit: 20, offset: 0, locationId: '', rating: '', employeeId: '' };

export function useCustomerReviewsSummary(customerId: string) {
  const [ratings, setRatings] = useState<WireMeta['reviews']>();
  async function load(signal: AbortSignal) {
    const { body } = await legacyCustomersApi.readCustomerReviews(customerId, EVERY_REVIEW);
    // A slow answer for the previous client may arrive last. Its signal is aborted by then, so it
    // can't replace the newer ratings.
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
