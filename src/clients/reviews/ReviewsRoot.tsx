/*
 * Routes the reviews address, and sends other addresses under the marketing root there.
 */
import { useEffect } from 'react';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { MARKETING_PATHS } from '#src/marketing/paths.ts';
import { ReviewsPage } from './ReviewsPage.tsx';

const ROUTES = [{ path: MARKETING_PATHS.REVIEWS, Component: ReviewsPage }];

function ToReviews() {
  useEffect(() => {
    // The fallback can also render at addresses outside the marketing root, and those must not be
    // redirected.
    if (location.pathname.startsWith(MARKETING_PATHS.ROOT)) redirectTo(MARKETING_PATHS.REVIEWS);
  }, []);
  return null;
}

export default function ReviewsRoot() {
  return <SubRoutes routes={ROUTES} fallback={<ToReviews />} />;
}
