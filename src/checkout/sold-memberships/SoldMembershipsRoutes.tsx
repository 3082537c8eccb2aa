/*
 * Routes between the list of sold memberships and the page of a single one. The filters provider
 * wraps both, so opening a membership and coming back doesn't unmount it and the list finds its
 * filters as they were.
 */
import { POINT_OF_SALE_PATHS } from '#src/checkout/paths.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { SoldMembershipPage } from './SoldMembershipPage.tsx';
import { SoldMembershipsFiltersProvider } from './soldMembershipsFilters.tsx';
import { SoldMembershipsPage } from './SoldMembershipsPage.tsx';

const ROUTES = [
  { key: 'memberships-details', path: POINT_OF_SALE_PATHS.MEMBERSHIP_DETAILS, Component: SoldMembershipPage },
  {
    key: 'memberships-overview',
    path: POINT_OF_SALE_PATHS.MEMBERSHIPS_OVERVIEW,
    Component: SoldMembershipsPage,
  },
];

export default function SoldMembershipsRoutes() {
  return (
    <SoldMembershipsFiltersProvider>
      <SubRoutes routes={ROUTES} />
    </SoldMembershipsFiltersProvider>
  );
}
